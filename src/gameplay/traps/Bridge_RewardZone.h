#pragma once

#include "core/MoneyGainEffect.h"
#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "gameplay/traps/ComesBack.h"

// A pad that pays whoever steps on it, and then says when it will again.
class Bridge_RewardZone : public ComesBack {
 public:
  struct Settings {
    Vec3 at{0};
    Ref<MoneyGainEffect> pays;
    std::string name;  // for analytics
    double amount = 100;
  };
  Bridge_RewardZone() { RespawnDelay = 180; }
  void Build(const Settings& settings);

  double m_amount = 100;
  std::string reward_zone;
  Ref<MoneyGainEffect> m_pays;
  Ref<Text> m_label;

  void Reappear() { ComeBack(); }
  void SetVisible(bool visible) override;

 protected:
  void Begin() override { ShowAmount(); }
  void Frame() override;
  void Came(Collider& who) override;
  void ComeBack() override;

 private:
  void ShowAmount();
  int m_shown = 0;  // seconds
};
