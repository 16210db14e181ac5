#pragma once

#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/TutorialProgress.h"
#include "gameplay/bots/CheckpointBotBrain.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_BrainrotController.h"
#include "games/rising_lava/Lava_LavaController.h"
#include "games/rising_lava/Lava_UIGame.h"

// The canyon, with somebody who runs through it.
class CanyonVisit : public VisitTest {
 protected:
  static constexpr int kMiniGame = 3;

  void Enter() {
    GamePrefs::CurrentMinigame = kMiniGame;
    VisitTest::Enter("rising_lava");
  }
  // Nobody else plays, and no lessons are taught.
  void EnterAlone() {
    GamePrefs::CurrentMinigame = kMiniGame;
    GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
    Enter();
    for (const CheckpointBotBrain* bot : FindAllInScene<CheckpointBotBrain>()) bot->object().SetActive(false);
  }

  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static MoneyController& Money() { return *FindInScene<Wallet>()->coins; }
  static G67_CharacterSpeed& Speed() { return *G67_CharacterSpeed::Instance; }
  static Lava_LavaController& Tides() { return *Lava_LavaController::Instance; }
  static Lava_BrainrotController& Fields() { return static_cast<Lava_BrainrotController&>(*StockedField::Instance); }
  static Lava_SpawnZone& Zone(int field) { return Lava_BrainrotController::Zone(field); }
  static std::size_t OnHead() { return Player().m_stackedCarrierGear->m_brainrots.size(); }
  static bool IsDead() { return Player().Get<KillableFlag>().IsDead; }
  static void Put(Vec3 at) { Player().Get<CharacterMotor>().SetPosition(at); }

  // Looks there and runs, up rocks and over rivers.
  bool RunTo(Vec3 place, float near = 0.8f) {
    const auto& motor = Player().Get<CharacterMotor>();
    const Vec3 way = Flat(place - motor.Position());
    const bool there = Length(way) <= near;
    if (!there) PlayerView::Instance->m_yaw = EulerAngles(LookRotation(way)).y;
    Hold(Key::W, !there);
    const bool atBank = motor.Ground().onLedge && motor.Position().y < 1;
    Hold(Key::Space, !there && motor.Ground().any && (motor.Walled() || atBank));
    return there;
  }
};
