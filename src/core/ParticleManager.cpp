/*
 * Builds the confetti and crumb effects and shares the first instance; a later one destroys its
 * whole object when it wakes.
 */
#include "core/ParticleManager.h"

#include "core/sound/AudioManager.h"

void ParticleManager::Build(const Settings&) {
  m_confetti = Add<CanvasParticles>("Confetti", {.at = {0, 200}, .effect = "confetti", .scale = 240});
  eat = Add<CanvasParticles>("Crumbs", {.effect = "crumbs"});
}

void ParticleManager::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
}

void ParticleManager::PlayConfetti() {
  // Without an instance the cheer is left out, too.
  if (!Instance) return;
  Instance->PlayParticle(*Instance->m_confetti);
  AudioManager::PlayCongratsSound();
}
