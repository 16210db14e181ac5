/*
 * Deals a wave's damage straight through ChangeHealth, so the player isn't thrown as he would be
 * by Strike.
 */
#include "games/money_run/runners/TB_ChracterController.h"

#include "characters/KillingTags.h"
#include "core/sound/AudioManager.h"

void TB_ChracterController::TriggerEntered(Collider& other) {
  auto& health = Get<G67_CharacterHeal>();
  if (!other.HasTag(kKillingTags.front()) || !health.CanBeStruck()) return;
  AudioManager::PlayDeadSound();
  health.ChangeHealth(-kWaveDamage);
}
