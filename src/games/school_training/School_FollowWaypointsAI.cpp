#include "games/school_training/School_FollowWaypointsAI.h"

#include "characters/moving/SharedSpeed.h"
#include "engine/maths/Random.h"

void School_FollowWaypointsAI::OnTick(float dt) {
  if (!IsTrainingNow()) BotFollowWaypointsState::OnTick(dt);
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
  const bool inHall = m_currentWaypoint && m_currentWaypoint->Position().x < 0;
  WalkingSpeed(object()).SetBase(inHall ? m_strolls : m_runs);
}

Routine School_FollowWaypointsAI::Train(Ref<School_BaseTraining> machine) {
  m_machine = machine;
  m_brain->m_inputHolder->JumpPressed = false;
  m_blackboard->Motor->SetBaseVelocity(kZero);
  m_blackboard->Motor->Place(machine->trainingPos->Position(), machine->trainingPos->Rotation());
  co_await NextFrame();
  machine->OnBotStart();
  if (const char* clip = School_BaseTraining::ClipOf(machine->rsType)) m_blackboard->Animator.FadeTo(clip);
  for (int seconds = Random::Between(15, 24); seconds > 0 && !machine->IsPlayerTraining(); --seconds)
    co_await Seconds(1);
  OnTrained.Raise(*machine);
  StopTraining();
  GoOn();
}

void School_FollowWaypointsAI::StopTraining() {
  if (const Ref<School_BaseTraining> machine = std::exchange(m_machine, nullptr)) {
    machine->OnBotStop();
    m_blackboard->Animator.FadeTo("move");
  }
  m_training.Stop();
}
