/*
 * Turns touches of two kinds of pad into lasting changes of the player's movement. Death, a
 * return, a checkpoint or turning off ends both. Two flags say which change is in force, so that
 * ending twice takes nothing off twice.
 */
#include "games/clown_escape/Escape_FeatureTrap.h"

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/moving/SharedSpeed.h"
#include "core/sound/AudioManager.h"

void Escape_FeatureTrap::Wake() {
  Get<Parkour_DeathEvent>().OnDeath.Add(*this, [this](CheckpointProgress&) { EndBuffs(); });
  Get<ReturnNotifier>().OnReturning.Add(*this, &Escape_FeatureTrap::EndBuffs);
  m_checkPointManager->OnCheckpointReached.Add(*this, &Escape_FeatureTrap::EndBuffs);
}

void Escape_FeatureTrap::TriggerEntered(Collider& other) {
  if (other.HasTag(kSpeedPad)) SetSpeed(true);
  if (other.HasTag(kJumpPad)) SetJump(true);
}

void Escape_FeatureTrap::EndBuffs() {
  SetSpeed(false);
  SetJump(false);
}

void Escape_FeatureTrap::SetSpeed(bool on) {
  if (std::exchange(m_isBuffSpeed, on) == on) return;
  SharedSpeed& speed = WalkingSpeed(object());
  on ? speed.Add("speed pad", m_speedBuff) : speed.Remove("speed pad");
  const float slowerInAir = m_speedBuff - m_airBuff;
  // With 17 and 14 this takes 3 off the air limit while the boost lasts, and gives 3 back at its
  // end. The buff fields mustn't change in between, or the limit stays shifted.
  Get<PlinthNormalMovementState>().MaxAirMoveSpeed += on ? -slowerInAir : slowerInAir;
  if (m_particalSpeed) m_particalSpeed->SetActive(on);
  if (on) AudioManager::Play("speed-pad");
}

void Escape_FeatureTrap::SetJump(bool on) {
  constexpr float kFasterInAir = 2;
  if (std::exchange(m_isJumpSpeed, on) == on) return;
  auto& walking = Get<PlinthNormalMovementState>();
  walking.JumpUpSpeed += on ? m_jumpBuff : -m_jumpBuff;
  walking.MaxAirMoveSpeed += on ? kFasterInAir : -kFasterInAir;
  if (m_particalJump) m_particalJump->SetActive(on);
  if (on) AudioManager::Play("speed-pad");
}
