/*
 * When a wave touches the player, his training stops, the camera jolts, a splash sounds and he
 * loses 60 health; if he survives he is knocked back. For three seconds afterwards HazardCame
 * ignores further touches.
 */
#include "games/floor_race/FloorTsunami_CharacterTraining.h"

#include "core/sound/AudioManager.h"
#include "engine/cameras/CameraRig.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"

namespace {
constexpr int kDamage = 60;
constexpr float kSafeSeconds = 3;
constexpr int kWeak = 30, kRegenerationOfTheWeak = 3, kRegeneration = 1;
}  // namespace

void FloorTsunami_CharacterTraining::TickTraining(float dt) {
  BaseFloor_CharacterTraining::TickTraining(dt);
  // Below 30 health he regains it at 3, from exactly 30 on at 1.
  RegenerateHealth(Health() < kWeak ? kRegenerationOfTheWeak : kRegeneration, dt);
}

void FloorTsunami_CharacterTraining::HazardCame() {
  if (!m_canDamage) return;
  auto& player = *BaseFloor_StateMachineInitializer::Instance;
  player.StopTraining();
  CameraRig::Jolt();
  m_tick = 0;
  AudioManager::Play("splash");
  if (!TakeWaveHit(kDamage)) player.KnockBack();
}

bool FloorTsunami_CharacterTraining::TakeWaveHit(int damage) {
  m_canDamage = false;
  // The flag that HazardCame tests comes back only when this timer runs out.
  After(kSafeSeconds, [this] { m_canDamage = true; });
  return Hurt(damage);
}
