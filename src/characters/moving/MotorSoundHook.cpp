/*
 * Plays a sound for each jump that a walking state reports, and runs the footstep loop while the
 * motor moves over firm ground.
 */
#include "characters/moving/MotorSoundHook.h"

#include "core/sound/AudioManager.h"

void MotorSoundHook::Begin() {
  m_motor = Get<CharacterMotor>();
  for (WalkingState* state : object().FindAll<WalkingState>())  // also those of a car, or of somebody with a gun
    state->OnJumpPerformed.Add(*this, [] { AudioManager::PlayJumpSound(); });
}

void MotorSoundHook::Frame() {
  SetWalking(!CheckJumpOnly && m_motor->Running() && m_motor->StableOnGround() &&
             SquaredLength(Flat(m_motor->BaseVelocity())) > 0.001f);
}

void MotorSoundHook::SetWalking(bool walking) {
  // Only a change is passed on, so the loop isn't started anew each frame.
  if (std::exchange(m_walking, walking) != walking) AudioManager::SetFootstepLoop(walking);
}
