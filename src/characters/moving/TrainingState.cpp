/*
 * Holds a character in place while IsTraining is on and plays the same animation on it and its
 * machine. The flag drives the transitions in both directions, and entering and leaving are
 * announced through m_onStateChanged.
 */
#include "characters/moving/TrainingState.h"

void TrainingState::AddTransitions(const std::vector<Ref<PlinthMovementState>>& others) {
  auto& states = Get<PlinthStateController>();
  for (const auto& other : others) states.AddTransition(*other, *this, [this] { return IsTraining; });
  for (const auto& other : others) states.AddTransition(*this, *other, [this] { return !IsTraining; });
}

void TrainingState::PlaceAtMachine(const Transform& point) { m_motor->Place(point.Position(), point.Rotation()); }

void TrainingState::SetTrainingSpeed(float speed) {
  m_blackboard->Animator.Set("training speed", speed);
  m_trainingMachineAnim.Set("training speed", speed);
}

void TrainingState::PlayTrainAction() { FadeBothTo("train action"); }

void TrainingState::FadeBothTo(NameId state) {
  m_blackboard->Animator.FadeTo(state);
  m_trainingMachineAnim.FadeTo(state);
}

void TrainingState::OnEnter() {
  PlinthMovementState::OnEnter();
  m_onStateChanged.Raise(true);
  // UpdateVelocity leaves the velocity alone, so this zero is what keeps it from drifting on.
  m_motor->SetBaseVelocity(kZero);
  if (PlayAnim) FadeBothTo("train");
}

void TrainingState::OnExit() {
  PlinthMovementState::OnExit();
  m_onStateChanged.Raise(false);
  if (!PlayAnim) return;
  m_blackboard->Animator.FadeTo("move");
  // The speed is a lasting parameter of both animators and would otherwise carry over into the
  // next training.
  SetTrainingSpeed(1);
}
