#pragma once

#include "core/lessons/TutorialStep.h"
#include "gameplay/gear/GearShopPopup.h"

// Lessons about gear, each about one of the gear table.

// Buy it: leads to the stand of the shop, and there points at what to tap.
class BuyGearStep : public TutorialStep {
 public:
  std::string m_gearId;
  Ref<EventInteract> m_stand;
  Ref<GearShopPopup> m_shop;

  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override;
};

// Put it on, with its button on the toolbar.
class WearGearStep : public TutorialStep {
 public:
  std::string m_gearId;
  Ref<PlinthToolBar> m_toolbar;
  Ref<GearShopPopup> m_shop;  // has to be closed first, if it is open

  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override;

 private:
  GearBase* FindGear() const;
};
