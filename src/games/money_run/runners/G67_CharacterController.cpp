/*
 * Turns the player's contact with a giant's trigger into a sound, a shake and a blow.
 */
#include "games/money_run/runners/G67_CharacterController.h"

#include "core/sound/AudioManager.h"
#include "games/money_run/G67_CameraShake.h"
#include "games/money_run/giants/G67_Enemy.h"

void G67_CharacterController::TriggerEntered(Collider& other) {
  auto& health = Get<G67_CharacterHeal>();
  // Strike asks this too, but sound and shake must also stay away when the blow doesn't count.
  if (!other.HasTag(kGiantTag) || !health.CanBeStruck()) return;
  AudioManager::PlayDeadSound();
  if (G67_CameraShake::Instance) G67_CameraShake::Instance->Shake(3, 1);
  health.Strike(
      {.damage = ToInt(other.Get<G67_Enemy>()._data.damage), .push = _knockbackForce, .lift = _knockbackUpForce},
      other.Position());
}
