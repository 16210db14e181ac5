/*
 * Snaps once when the player enters, and ignores him until the clip has run out. The deadly
 * collider is on from 0.2 to 1.2 seconds after the start.
 */
#include "games/house_escape/G3_BearTrap.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"

void G3_BearTrap::TriggerEntered(Collider& other) {
  if (!m_snaps.Running() && other.HasTag(kPlayerTag)) m_snaps = Start(TrapActive());
}

// As its clip shows it.
Routine G3_BearTrap::TrapActive() {
  constexpr float kShuts = 0.2f, kChews = 1, kOpens = 0.8f;  // seconds
  Get<ClipPlayer>().Restart();
  AudioManager::Play("snaps");
  co_await Seconds(kShuts);
  killCollider->SetActive(true);
  co_await Seconds(kChews);
  killCollider->SetActive(false);
  // Still counts as running, so it can't snap again while it opens.
  co_await Seconds(kOpens);
}
