/*
 * Picks one of the home's slots on entering, walks until it is near, then empties that slot and
 * fills it from what the bot carries.
 */
#include "gameplay/bots/TB_PutBrainrotState.h"

#include "engine/maths/Random.h"
#include "gameplay/creatures/Brainrot_Pool.h"

void TB_PutBrainrotState::OnEnter() {
  // With 12 slots one of the first 8 is drawn, with 5 one of those 5.
  const int slots = std::min(kSlots, static_cast<int>(m_manager->m_owningSlots.size()));
  m_slot = m_manager->m_owningSlots[static_cast<std::size_t>(Random::Below(0, slots))];
  Done = false;
}

void TB_PutBrainrotState::OnTick(float /*dt*/) {
  if (IsNear(m_slot->Position(), 1, 10))
    Put();
  else
    UpdateJumpInput();
}

void TB_PutBrainrotState::Put() {
  SetMoveDirection(kZero);
  if (const Ref<PlinthBaseBrainrot> before = m_slot->Creature()) {
    m_slot->Clear();
    Brainrot_Pool::Instance->Return(*before);
  }
  // Only the front one is set down per visit.
  if (!m_user->m_currentHoldingBrainrots.empty()) {
    m_user->Wear(*m_user->m_currentHoldingBrainrots.front());
    m_slot->InteractByUser(m_user->UserId);
    ++m_placed;
  }
  Done = true;
}
