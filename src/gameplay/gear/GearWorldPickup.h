#pragma once

#include "engine/models/Figure.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/using/AdUnlockZone.h"

// A tool that stands in the world until the player has unlocked it with advertisements.
class GearWorldPickup : public AdUnlockZone {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    Ref<PlinthToolBar> toolbar;
    int tool = 0;  // of the toolbar's templates
  };
  void Build(const Settings& settings);

  int Index() const override { return m_id; }

 protected:
  void Begin() override;
  void TryUnlock() override;

 private:
  const GearToolData& Tool() const;

  int m_id = 0;
  Ref<PlinthToolBar> m_toolBar;
  Ref<Figure> m_figure;
};
