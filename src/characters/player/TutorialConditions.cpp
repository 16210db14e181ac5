/*
 * Starts and stops what the lesson conditions listen to; each Init needs its Reset.
 */
#include "characters/player/TutorialConditions.h"

namespace {
constexpr float kNear = 2;
}

Routine ReachTargetCondition::Watch() {
  // A missing player or target counts as not there yet, and the loop waits on.
  while (!m_player || !m_target || FlatDistance(m_player->Position(), m_target->Position()) > kNear)
    co_await Seconds(m_pollSeconds);
  ConditionTriggered.Raise();
}

void ReachTargetCondition::Reset() {
  m_watch.Stop();
  TutorialCondition::Reset();
}

void MoneyAmountCondition::Init() {
  m_moneyController->UpdateSaveMoney.Add(*this, [this](MoneyController&) {
    // Asked only when the money changes.
    if (IsMet()) ConditionTriggered.Raise();
  });
}

void MoneyAmountCondition::Reset() {
  m_moneyController->UpdateSaveMoney.Remove(*this);
  TutorialCondition::Reset();
}

void PlayerTriggerCondition::Init() {
  m_relay = m_player->With<TriggerRelay>();
  m_relay->OnEntered = [self = Ref(*this)](Collider&) {
    // The relay sits on the player's object, so the condition may be gone first.
    if (self) self->ConditionTriggered.Raise();
  };
}

void PlayerTriggerCondition::Reset() {
  if (m_relay) m_relay->Remove();
  TutorialCondition::Reset();
}
