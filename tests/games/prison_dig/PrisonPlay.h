#pragma once

#include "core/AudioManager.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_DigController.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"

// Somebody in the prison: he walks, looks about with a finger, and taps.
class PrisonPlay : public EscapePlay {
 protected:
  using Data = Dig_DataController;

  static DiggableGround& Earth() { return *Dig_DigController::Instance->ground; }
  static Dig_Player& Prisoner() { return *Dig_Player::Instance; }
  static Vec3 Eyes() { return Camera::Main()->Position(); }

  void EnterPrison() {
    GamePrefs::CurrentMinigame = 24;
    Enter("prison_dig");
  }
  // Looks there, and uses what he sees or holds.
  void UseAt(Vec3 at, float within = 3) {
    EXPECT_TRUE(Aim(at, within));
    Do("tap Use");
  }
  void Swing() {
    Do("tap Use");
    scene.Run(Data::GetCurrentShovel().upgradeInfoData.cooldown);
  }
};
