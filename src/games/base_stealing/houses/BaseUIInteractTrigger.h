#pragma once

#include "gameplay/machines/MotorTriggerZone.h"
#include "games/base_stealing/UIGamePlay.h"

// The player's house: inside he can paint it, outside there is a quick way home.
class BaseUIInteractTrigger : public MotorTriggerZone {
 protected:
  void OnMotorEnter(CharacterMotor&) override { Show(true); }
  void OnMotorExit(CharacterMotor&) override { Show(false); }

 private:
  static void Show(bool atHome) {
    if (!UIGamePlay::Instance) return;
    UIGamePlay::Instance->SetBaseSkinsButtonVisible(atHome);
    UIGamePlay::Instance->SetTeleportHomeButtonVisible(!atHome);
  }
};
