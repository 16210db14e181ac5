/*
 * Springs once for a living player and rearms when he returns; other colliders and the dead do not
 * use it up.
 */
#include "games/school_escape/SchoolEscape_Ambush.h"

#include "characters/checkpoints/ReturnNotifier.h"

void SchoolEscape_Ambush::Begin() { player->Get<ReturnNotifier>().OnReturning.Add(*this, &SchoolEscape_Ambush::Rearm); }

void SchoolEscape_Ambush::TriggerEntered(Collider& other) {
  if (!other.HasTag(kPlayerTag) || player->Get<KillableFlag>().IsDead || std::exchange(m_fired, true)) return;
  Spring();
}
