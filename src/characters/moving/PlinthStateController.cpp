/*
 * Makes the blackboard in Wake, hands it to the movement states in Begin, and then each frame
 * either takes a transition or updates the input and ticks the current state.
 */
#include "characters/moving/PlinthStateController.h"

#include "engine/time/Time.h"

void PlinthStateController::Wake() {
  if (!m_brain) m_brain = Get<PlinthBrain>();
  m_blackboard = std::make_shared<PlinthStateBlackboard>(
      PlinthStateBlackboard{.Motor = object().GetOrAdd<CharacterMotor>(), .Animator = object().FindBelow<Animator>()});
}

void PlinthStateController::Begin() {
  // Must come before the loop, as Initialize copies it into each state.
  m_blackboard->InputHolder = m_brain->m_inputHolder;
  for (PlinthMovementState* state : object().FindAll<PlinthMovementState>()) state->Initialize(m_blackboard);
  EnterFirst();
}

void PlinthStateController::Frame() {
  if (TakeTransition()) return;
  if (m_brain->Enabled()) {
    m_brain->UpdateInput();
  } else {
    // Else the last input would keep moving him while the brain is off.
    m_blackboard->InputHolder->Move = kZero;
    m_blackboard->InputHolder->JumpPressed = false;
  }
  if (m_currentState) m_currentState->OnTick(Time::Delta());
}
