/*
 * Adds to the creature tests what the canyon needs: short ways to its managers, and a runner who
 * is steered by view and keys alone. RunTo does one step of the run, so it is called again and
 * again until it returns true.
 */
#pragma once

#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "gameplay/bots/CheckpointBotBrain.h"
#include "gameplay/creatures/CreatureVisit.h"
#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_BrainrotController.h"
#include "games/rising_lava/Lava_LavaController.h"
#include "games/rising_lava/Lava_UIGame.h"

// The canyon, with somebody who runs through it.
class CanyonVisit : public CreatureVisit {
 protected:
  CanyonVisit() : CreatureVisit("rising_lava") {}

  static MoneyController& Money() { return *FindInScene<Wallet>()->coins; }
  static G67_CharacterSpeed& Speed() { return *G67_CharacterSpeed::Instance; }
  static Lava_LavaController& Tides() { return *Lava_LavaController::Instance; }
  static Lava_BrainrotController& Fields() { return static_cast<Lava_BrainrotController&>(*StockedField::Instance); }
  static Lava_SpawnZone& Zone(int field) { return Lava_BrainrotController::Zone(field); }

  // Looks there and runs, up rocks and over rivers.
  bool RunTo(Vec3 place, float near = 0.8f) {
    const auto& motor = Player().Get<CharacterMotor>();
    const Vec3 way = Flat(place - motor.Position());
    const bool there = Length(way) <= near;
    if (!there) PlayerView::Instance->m_yaw = EulerAngles(LookRotation(way)).y;
    Hold(Key::W, !there);
    // He jumps where a wall stops him or where the ground ends. The limit on the height keeps him
    // from leaping off the edge of something higher.
    const bool atBank = motor.Ground().onLedge && motor.Position().y < 1;
    Hold(Key::Space, !there && motor.Ground().any && (motor.Walled() || atBank));
    return there;
  }
};
