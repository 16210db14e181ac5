/*
 * Drives a player through the prison scene for the tests that derive from it, with taps, keys and
 * walking as a player would use them. Entering sets the catalogue id and then loads the scene;
 * after that the helpers read the ground and his position afresh at each call and keep nothing
 * themselves. Swings go through DigAt, which aims, taps and waits out the shovel's cooldown.
 * DigOut strings such swings, walks and climbs together until he is up in the meadow or the count
 * of tries runs out.
 */
#pragma once

#include "gameplay/escapes/EscapePlay.h"
#include "games/prison_dig/Dig_BaseInteract.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/screen/Dig_UIGame.h"
#include "ui/UIController.h"
#include "ui/popups/BasePopup.h"

#include <optional>

// Somebody in the prison: he walks, looks about with a finger, and taps.
class PrisonPlay : public EscapePlay {
 protected:
  using Data = Dig_DataController;
  static constexpr int kCatalogueId = 24;

  static DiggableGround& Earth() { return *Dig_DigController::Instance->ground; }
  static Dig_Player& Prisoner() { return *Dig_Player::Instance; }
  static Dig_UIGame& Buttons() { return *UIController::GetElement<Dig_UIGame>(); }

  void EnterPrison() {
    GamePrefs::CurrentMinigame = kCatalogueId;
    Enter("prison_dig");
  }
  void EnterTaught() {
    // Set here as well as in EnterPrison, so that the id already holds when the step is stored.
    GamePrefs::CurrentMinigame = kCatalogueId;
    GamePrefs::SetTutorialStep(4);
    EnterPrison();
  }
  // Looks there, and uses what he sees or holds.
  void UseAt(Vec3 at, float within = 3) {
    EXPECT_TRUE(Aim(at, within));
    scene.Frames();
    Do("key e");
  }
  // Into the hole, where the earth is in reach.
  void BeginToDig() {
    UseAt(prison::kHole + Vec3(0, 0, -1));
    Go(prison::kHole - Vec3(0, 0, 1.5f));
    DigAt(prison::kHole + Vec3(0, -0.5f, -0.4f));
    Go(prison::kHole, 5, 0.4f);
  }
  void DigAt(Vec3 at) {
    Aim(at, 5);
    scene.Frames();
    Do("tap Use");
    // Without this wait the next tap would come too soon and dig nothing.
    scene.Run(Data::GetCurrentShovel().upgradeInfoData.cooldown);
  }

  // The earth before his head, body or feet.
  static std::optional<Vec3> InTheWay() {
    // The nearest earth wins, and at each distance the highest: 0.6, 0.9 and 1.2 ahead, at heights
    // from 1.5 down to 0.3.
    for (float far = 0.6f; far < 1.3f; far += 0.3f)
      for (float high = 1.5f; high >= 0.2f; high -= 0.3f)
        for (const float aside : {0.0f, -0.3f, 0.3f})
          if (const Vec3 point = Me().Position() + Vec3(aside, high, far); Earth().IsSolid(point)) return point;
    return std::nullopt;
  }
  static bool IsFree(float far, float from, float to) {
    for (float high = from; high < to; high += 0.2f)
      for (const float aside : {0.0f, -0.3f, 0.3f})
        if (Earth().IsSolid(Me().Position() + Vec3(aside, high, far))) return false;
    return true;
  }
  bool Forward(float seconds, bool jumps, const std::function<bool()>& holds) {
    return Until(seconds, holds, [&] {
      Walk(Me().Position() + kForward * 3.0f);
      if (jumps) Hold(Key::Space, Me().StableOnGround());
    });
  }
  // Up a step, if there is one that he can jump onto; else he makes one.
  void ClimbOn() {
    constexpr float kHighest = 1.7f, kTall = 1.5f;
    const float feet = Me().Position().y;
    // Under a low ceiling no jump can succeed, so he first digs upwards, both above his head and a
    // little behind it.
    if (!IsFree(0, kTall, kHighest + kTall) || !IsFree(-0.3f, kTall, kHighest + kTall))
      return DigAt(Me().Position() + Vec3(0, 3, 0.2f));
    if (IsFree(0.7f, 0.1f, kTall)) {
      const float from = Me().Position().z;
      Forward(0.5f, false, [&] { return Me().Position().z > from + 0.4f; });
    } else if (IsFree(0.7f, kHighest, kHighest + kTall)) {
      Forward(1.5f, true, [&] { return Me().Position().y > feet + 0.3f && Me().StableOnGround(); });
    } else {
      DigAt(Me().Position() + Vec3(0, 2.4f, 1.1f));
    }
  }
  // Digs down, below the wall, and up to the meadow; whether he got there.
  bool DigOut() {
    constexpr float kDeep = 5.4f;
    for (int i = 0; i < 60 && Me().Position().y > -kDeep; ++i) DigAt(Me().Position() + Vec3(0, -0.3f, 0.3f));
    for (int i = 0; i < 2500 && Me().Position().y < -0.6f; ++i) {
      // Filled up in each round, so that a lack of energy can't end the way out, just the count of
      // rounds.
      Data::SetEnergy(Data::MaxEnergy());
      // Beyond the wall he climbs; before it he tunnels ahead at the same depth.
      if (Me().Position().z > prison::kWall + 1.2f) {
        ClimbOn();
      } else if (const auto earth = InTheWay()) {
        DigAt(*earth);
      } else {
        const float from = Me().Position().z;
        Forward(1, false, [&] { return InTheWay() || Me().Position().z > from + 1; });
      }
    }
    return Me().Position().y > -0.6f;
  }
};
