#include "characters/moving/MotorSoundHook.h"

#include "core/sound/AudioManager.h"

void MotorSoundHook::Begin() {
  m_motor = Get<CharacterMotor>();
  Get<WalkingState>().OnJumpPerformed.Add(*this, [] { AudioManager::PlayJumpSound(); });
}

void MotorSoundHook::Frame() {
  SetWalking(!CheckJumpOnly && m_motor->Running() && m_motor->StableOnGround() &&
             SquaredLength(Flat(m_motor->BaseVelocity())) > 0.001f);
}

void MotorSoundHook::SetWalking(bool walking) {
  if (std::exchange(m_walking, walking) != walking) AudioManager::SetFootstepLoop(walking);
}
