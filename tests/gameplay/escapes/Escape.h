/*
 * Builds the scene that the tests of escapes start from: ground, the fugitive and a course of
 * checkpoints that knows his progress. Tests derive from it or use it as it is, move him with Put,
 * step time with Until and ask for his state through short helpers.
 */
#pragma once

#include "TestScene.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/player/EscapeStateSetup.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/CourseHub.h"
#include "gameplay/chases/CameraSystem.h"
#include "props/escape/Fugitive.h"

// The player of an escape on a meadow of 80 x 80 m, with a checkpoint every 5 m behind the middle.
struct Escape : TestScene {
  static constexpr int kCheckpoints = 10;

  Escape() {
    const Building building;
    Add<BoxCollider>("Ground", {.at = {0, -0.5f, 0}}).SetSize({80, 1, 80});
    Object& he = AddFugitive().character;
    who = he;
    course = Add<CheckpointManager>("Course");
    for (int i = 0; i < kCheckpoints; ++i)
      course->Checkpoints.emplace_back(AddObject("Checkpoint", {.at = {0, 0, -5.0f * static_cast<float>(i)}}));
    course->m_player = he.Get<CheckpointProgress>();
  }
  // Input outlives the scene, so a key left down would reach the next test.
  ~Escape() { Input::Reset(); }

  Vec3 At() const { return who->Position(); }
  CharacterMotor& Motor() const { return who->Get<CharacterMotor>(); }
  void Kill() const { who->Get<Parkour_DeathEvent>().Kill(); }
  bool IsDead() const { return who->Get<KillableFlag>().IsDead; }
  bool IsIn(const PlinthMovementState& state) const {
    return who->Get<PlinthStateController>().m_currentState == &state;
  }
  template <class State>
  bool Is() const {
    return IsIn(who->Get<State>());
  }
  void Put(Vec3 at) {
    Frames();  // the first one puts him at his checkpoint
    Motor().SetPosition(at);
    // Lets triggers and movement take note of the new place before the test goes on.
    Frames(3);
  }
  bool Until(float seconds, const std::function<bool()>& holds) {
    // Asks before each frame and stops at the first yes, so a condition that already holds costs
    // no time.
    for (int i = 0; i < static_cast<int>(seconds / Time::kFrame) && !holds(); ++i) Frames();
    return holds();
  }

  Ref<Object> who;
  Ref<CheckpointManager> course;
};
