/*
 * Equips a bot's states with the brain and the movement blackboard, then advances the current one.
 * BotBrain does so by itself for all states on its object, once a frame. A BotStateMachine waits
 * for its owner to call Init, SetState, Tick and Leave.
 */
#include "characters/bots/BotBrain.h"

#include "engine/time/Time.h"

void BotMachine::Equip(BotState& state) {
  if (!m_brain) m_brain = Get<PlinthBrain>();
  if (!m_movementStateController) m_movementStateController = Get<PlinthStateController>();
  state.m_blackboard = m_movementStateController->m_blackboard;
  state.m_brain = m_brain;
}

void BotMachine::Advance(float dt) {
  // Where a transition is taken, OnTick is left out for this tick.
  if (!TakeTransition() && m_currentState) m_currentState->OnTick(dt);
}

void BotBrain::Begin() {
  for (BotState* state : object().FindAll<BotState>()) Equip(*state);
  EnterFirst();
}

void BotBrain::Frame() { Advance(Time::Delta()); }

void BotStateMachine::Init(const std::vector<Ref<BotState>>& states) {
  for (const Ref<BotState>& state : states)
    if (state) Equip(*state);
}

void BotStateMachine::SetState(BotState& state) {
  m_currentState = state;
  EnterFirst();
}

void BotStateMachine::Leave() {
  if (m_currentState) m_currentState->OnExit();
  m_currentState = nullptr;
}

void BotSubStateMachine::OnEnter() {
  // Init comes first, because a state may use its brain and blackboard as soon as it is entered.
  m_subStateMachine->Init(m_subStates);
  if (!m_subStates.empty()) m_subStateMachine->SetState(*m_subStates.front());
}
