/*
 * Creates the shared particle effects and plays the one named by a pointer to member at a given
 * position. The first manager to wake becomes the instance, and a later one destroys its own
 * object.
 */
#include "games/base_stealing/Pilferix_EffectManager.h"

void Pilferix_EffectManager::Build(const Settings&) {
  m_hitParticle = Add<Particles>("Hit", {.effect = "hit"});
  m_slamParticle = Add<Particles>("Slam", {.effect = "dust", .scale = 2.5f});
  m_explosionParticle = Add<Particles>("Explosion", {.effect = "explosion"});
  m_magicParticle = Add<Particles>("Magic", {.effect = "magic", .scale = 2});
  m_teleportParticle = Add<Particles>("Teleport", {.effect = "starburst"});
  m_gratzParticle = Add<Particles>("Congratulations", {.effect = "confetti"});
}

void Pilferix_EffectManager::Wake() {
  if (Instance)
    object().Destroy();
  else
    Instance = *this;
}

void Pilferix_EffectManager::PlayAt(Vec3 position, Effect effect) {
  // Both the manager and the chosen effect may be missing; either way nothing is played.
  if (Instance && (*Instance).*effect) ((*Instance).*effect)->PlayAt(position);
}
