/*
 * Leads a bot along waypoints, with stops at free machines. Reaching a waypoint either starts the
 * Train routine or goes on to the next one; while the routine runs, ticks are skipped, so walking
 * and jumping rest. Afterwards GoOn picks the next waypoint and the speed for it.
 */
#include "games/school_training/School_FollowWaypointsAI.h"

#include "characters/moving/SharedSpeed.h"
#include "characters/moving/WalkingState.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"

void School_FollowWaypointsAI::OnTick(float dt) {
  if (IsTrainingNow()) return;
  BotFollowWaypointsState::OnTick(dt);
  AimJump();
}

// He jumps off where the ground ends, and lets go over the next piece of it.
void School_FollowWaypointsAI::AimJump() {
  constexpr float kFarthest = 20, kStep = 0.5f, kPastTheEdge = 1.5f;
  const CharacterMotor& motor = *m_blackboard->Motor;
  const Vec3 here = motor.Position();
  if (!motor.Ground().any) {
    if (here.x > m_landing) SetMoveDirection(kZero);
  } else if (m_brain->m_inputHolder->JumpPressed) {
    // Looks ahead along x in half metres for ground at most 0.6 below his feet. Found 6 metres
    // ahead, it sets the landing at 7.5; if nothing is found, the search ends at 20.
    float way = kPastTheEdge;
    while (way < kFarthest && !Physics::Raycast(here + Vec3(way, 1, 0), -kUp, 1.6f)) way += kStep;
    m_landing = here.x + way + kPastTheEdge;
  }
}

void School_FollowWaypointsAI::AdvanceWaypoint() {
  const auto* place = m_currentWaypoint->Find<School_WaypointAI>();
  if (place && place->machine->IsFree())
    m_training = Start(Train(place->machine));
  else
    GoOn();
}

void School_FollowWaypointsAI::GoOn() {
  BotFollowWaypointsState::AdvanceWaypoint();
  // Negative x is the hall. After the last waypoint there may be none, and then he keeps the
  // running speed.
  const bool inHall = m_currentWaypoint && m_currentWaypoint->Position().x < 0;
  WalkingSpeed(object()).SetBase(inHall ? m_strolls : m_runs * m_faster);
  Get<WalkingState>().AirAccelerationSpeed = m_runs * m_faster;  // as those of the player
}

Routine School_FollowWaypointsAI::Train(Ref<School_BaseTraining> machine) {
  m_machine = machine;
  // No tick clears the input or stops him while he trains, so both are done here.
  m_brain->m_inputHolder->JumpPressed = false;
  m_blackboard->Motor->SetBaseVelocity(kZero);
  m_blackboard->Motor->Place(machine->trainingPos->Position(), machine->trainingPos->Rotation());
  co_await NextFrame();
  machine->OnBotStart();
  if (const char* clip = School_BaseTraining::ClipOf(machine->rsType)) m_blackboard->Animator.FadeTo(clip);
  // Waits second by second, so that he makes room within about a second once the player trains
  // there.
  for (int seconds = Random::Between(15, 24); seconds > 0 && !machine->IsPlayerTraining(); --seconds)
    co_await Seconds(1);
  OnTrained.Raise(*machine);
  StopTraining();
  GoOn();
}

void School_FollowWaypointsAI::StopTraining() {
  // Emptying m_machine first means that a second call doesn't release the machine again.
  if (const Ref<School_BaseTraining> machine = std::exchange(m_machine, nullptr)) {
    machine->OnBotStop();
    m_blackboard->Animator.FadeTo("move");
  }
  m_training.Stop();
}
