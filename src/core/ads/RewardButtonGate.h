#pragma once

#include "core/Utils_UIController.h"

// On whatever the player gets for watching advertisements: it isn't offered where they aren't.
class RewardButtonGate : public Component {
 protected:
  void Begin() override {
    if (Utils_UIController::Instance) object().SetActive(Utils_UIController::on_off_reward_button());
  }
};
