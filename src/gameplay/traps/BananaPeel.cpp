/*
 * The peel looks for a SlipReceiver at or above the collider that came; that one stops walking,
 * plays an animation and may walk again after a while.
 */
#include "gameplay/traps/BananaPeel.h"

void SlipReceiver::Wake() {
  if (!Movement) Movement = Get<WalkingState>();
  if (!m_animator) m_animator = object().FindBelow<Animator>();
}

// He is let go again, whatever became of him meanwhile.
void SlipReceiver::Slip(NameId state, float duration) {
  if (!object().Active()) return;
  Movement->CanMove = false;
  m_animator.FadeTo(state);
  // A second slip 1 second into one of 1.5 is let go after 0.5.
  After(duration, [this] { Movement->CanMove = true; });
}

BananaPeel::BananaPeel() {
  m_tags.push_back(kBotTag);
  RespawnDelay = 8;
}

void BananaPeel::Came(Collider& who) {
  auto* receiver = who.object().FindInParents<SlipReceiver>();
  // Whoever can't slip leaves the peel as it is.
  if (IsUsed() || !receiver) return;
  receiver->Slip(SlipAnimName, SlipDuration);
  UseUp();
}
