/*
 * Picks the nearest note once on entering, then checks each tick whether it is reached or out of
 * range; canLoot tells which of the two ended the state.
 */
#include "games/money_run/runners/G67_BotLootState.h"

#include "games/money_run/bridge/G67_DollarPickup.h"

void G67_BotLootState::OnEnter() {
  canLoot = looted = false;
  m_target = nullptr;
  float nearest = kInfinity;
  for (const Ref<G67_DollarPickup>& note : listCash) {
    if (!note) continue;
    const float distance = Distance(note->Position(), Position());
    if (distance < nearest) {
      nearest = distance;
      m_target = note;
    }
  }
  // With no note left in the list, the state is finished before its first tick.
  looted = !m_target;
}

void G67_BotLootState::OnTick(float) {
  if (looted || !m_target) {
    looted = true;
    return;
  }
  const Vec3 there = m_target->Position(), here = Position();
  if (Distance(there, here) > maxLootDistance || FlatDistance(there, here) > m_reach ||
      std::abs(there.y - here.y) > m_reach) {
    canLoot = false;
    looted = true;
  } else if (IsNear(there, margins, yMargins)) {
    canLoot = looted = true;
  } else {
    UpdateJumpInput();
  }
}
