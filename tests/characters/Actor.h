/*
 * Gives a test a character in a scene of its own, with short ways to its parts. The base class
 * sets up the scene before Make adds the character to it. A test then sets the input, runs frames
 * and reads place, speed and state.
 */
#pragma once

#include "TestScene.h"
#include "characters/Character.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/player/PlayerStateSwitcher.h"
#include "engine/physics/BoxCollider.h"

inline BoxCollider& AddSolid(Vec3 at, Vec3 size, Vec3 turn = kZero) {
  return Add<BoxCollider>("solid", {.at = at, .turn = turn, .scale = size});
}

// A character that does what the test asks for. Its feet are at the origin.
template <class States = PlayerStateSwitcher>
struct Actor : TestScene {
  explicit Actor(const std::function<void(Object&)>& setup = nullptr) : object(Make(setup)) {}

  Vec3 At() const { return motor.Position(); }
  Vec3 Velocity() const { return motor.BaseVelocity(); }
  bool Is(const PlinthMovementState& state) const { return controller.m_currentState == &state; }
  // Runs until it holds, for a few seconds at most.
  bool RunUntil(const std::function<bool()>& holds) {
    // The condition is asked before each frame, so none is run if it holds already, and once more
    // after the last one.
    for (int i = 0; i < 300 && !holds(); ++i) Frames();
    return holds();
  }

  // Must stay the first member: those below are initialised in this order, and each is fetched
  // from it.
  Object& object;
  PlinthStateController& controller = object.Get<PlinthStateController>();
  PlinthNormalMovementState& walking = object.Get<PlinthNormalMovementState>();
  PlinthTrussClimbingState& climbing = object.Get<PlinthTrussClimbingState>();
  CharacterMotor& motor = object.Get<CharacterMotor>();
  PlinthInputHolder& input = *object.Get<PlinthBrain>().m_inputHolder;

 private:
  static Object& Make(const std::function<void(Object&)>& setup) {
    const Building building;
    Object& made = AddCharacter("actor");
    made.With<PlinthBrain>();
    made.With<States>();
    // Comes after brain and states, so that the setup can reach and change them.
    if (setup) setup(made);
    return made;
  }
};
