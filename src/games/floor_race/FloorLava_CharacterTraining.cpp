/*
 * Counts time in the lava and takes 20 health for each full second, so full health lasts for five
 * burns; outside, health slowly comes back.
 */
#include "games/floor_race/FloorLava_CharacterTraining.h"

#include "core/sound/AudioManager.h"
#include "engine/cameras/CameraRig.h"

namespace {
constexpr int kDamage = 20, kRegeneration = 2;
constexpr float kBurn = 1;  // seconds from one damage to the next
}  // namespace

void FloorLava_CharacterTraining::SetInLava(bool inLava) {
  // Burning and recovery share this clock, so each change starts a full interval.
  m_tick = 0;
  m_inLava = inLava;
  inLava ? smokeEffect->Play() : smokeEffect->Stop();
}

void FloorLava_CharacterTraining::TickTraining(float dt) {
  BaseFloor_CharacterTraining::TickTraining(dt);
  if (!m_inLava) return RegenerateHealth(kRegeneration, dt);
  if ((m_tick += dt) < kBurn) return;
  m_tick = 0;
  AudioManager::PlayFireDamageSound();
  CameraRig::Jolt(0.4f);
  Hurt(kDamage);
}
