/*
 * Kills the player on touch, and bots too unless the hazard bears the first killing tag. That tag
 * marks what a shield holds off.
 */
#include "games/school_training/School_HazardTrigger.h"

#include "characters/KillingTags.h"
#include "characters/ShieldComponent.h"
#include "core/sound/AudioManager.h"
#include "games/school_training/School_StateMachineInitializer.h"

void School_HazardTrigger::TriggerEntered(Collider& other) {
  const bool always = !HasTag(kKillingTags.front());
  if (other.HasTag(kPlayerTag)) {
    auto& player = *School_StateMachineInitializer::Instance;
    if (player.IsDead() || (!always && ShieldComponent::isShield)) return;
    if (m_splash) {
      const Vec3 at = other.Position();
      // Keeps the splash at its own height, on the surface, and takes only the place from the
      // player.
      m_splash->PlayAt({at.x, m_splash->Position().y, at.z});
      AudioManager::Play("splash");
    }
    player.Dead();
  } else if (always && other.HasTag(kBotTag)) {
    if (auto* bot = other.Find<PlinthPlayerStateSetup>()) bot->MarkDead();
  }
}
