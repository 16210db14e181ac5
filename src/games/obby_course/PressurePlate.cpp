/*
 * Turns arrivals and departures into one on/off state; the material is swapped and an action
 * raised only when that state changes.
 */
#include "games/obby_course/PressurePlate.h"

void PressurePlate::SetOn(bool on) {
  if (std::exchange(IsOn, on) == on) return;
  (m_renderer ? *m_renderer : Get<MeshRenderer>()).SetMaterial(on ? m_onMaterial : m_offMaterial);
  (on ? PlateOnAction : PlateOffAction).Raise(*this);
}

void PressurePlate::Came(Collider& who) {
  // Only whoever presses a raised plate counts: a player joining a bot on it leaves IsPlayerOn
  // false.
  if (!IsOn) IsPlayerOn = who.HasTag(kPlayerTag);
  SetOn(true);
}

void PressurePlate::Went(Collider& who) {
  if (who.HasTag(kPlayerTag)) IsPlayerOn = false;
  if (Inside().empty()) SetOn(false);
}
