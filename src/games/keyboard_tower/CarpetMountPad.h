/*
 * A ring pad that brings up the rewarded carpet offer once its ring has run out, after a duration
 * of 2.
 */
#pragma once

#include "core/ads/RewardButtonGate.h"
#include "gameplay/machines/RingPad.h"
#include "games/keyboard_tower/KeyboardTower_UIManager.h"

// Whoever stands on it for a while is offered a carpet.
class CarpetMountPad : public RingPad {
 public:
  struct Settings {
    Vec3 at{0};
  };
  void Build(const Settings& settings) {
    RingPad::Build({.at = settings.at});
    m_duration = 2;
    m_adText->SetText("");
    With<RewardButtonGate>();
  }

 protected:
  // Keeps the ring from filling under an open popup, which would ask a second time.
  bool CanFill() override { return !KeyboardTower_UIManager::Instance->carpetPopup->isShow; }
  void OnRingEmpty() override { KeyboardTower_UIManager::Instance->ShowCarpetRewardedAd(); }
};
