/*
 * Gives the base button its placement, its event name and a length of 60 seconds, and switches the
 * doubled cash on and off.
 */
#pragma once

#include "gameplay/screen/AdSpeedBoostButton.h"
#include "games/money_run/G67_DollarsManager.h"

// Each run pays twice as much for a minute.
class G67_BoostAdButton : public AdSpeedBoostButton {
 public:
  G67_BoostAdButton() {
    m_placement = where::rw_double_reward;
    m_event = "rw_double_reward";
    _timeDoubleSpeed = 60;
  }

 protected:
  void ApplyBonus() override {
    // Without a manager there is nothing to double, and the bonus passes without effect.
    if (G67_DollarsManager::Instance) G67_DollarsManager::Instance->ActivateDoubleCash();
  }
  void RemoveBonus() override {
    if (G67_DollarsManager::Instance) G67_DollarsManager::Instance->EndDoubleCash();
  }
};
