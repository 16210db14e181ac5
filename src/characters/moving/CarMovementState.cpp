/*
 * Runs normal movement with a car model, a driving animation and an engine loop that is heard
 * while there is move input. The base class does the moving, and the overrides call it first.
 * OnExit puts back what OnEnter has set.
 */
#include "characters/moving/CarMovementState.h"

#include "characters/moving/MotorSoundHook.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/Collider.h"

// Neither his legs nor the wind around him show how fast he is.
CarMovementState::CarMovementState() { PlanarSpeedParameter = VerticalSpeedParameter = "in a car"; }

void CarMovementState::OnEnter() {
  PlinthNormalMovementState::OnEnter();
  m_blackboard->Animator.Set("driving", 1);
  if (carModel) carModel->SetActive(true);
  if (auto* sounds = Find<MotorSoundHook>()) sounds->CheckJumpOnly = true;
}

void CarMovementState::OnTick(float dt) {
  PlinthNormalMovementState::OnTick(dt);
  SetEngineHeard(MoveInput() != kZero);
}

void CarMovementState::OnExit() {
  PlinthNormalMovementState::OnExit();
  // OnTick stops with the state, so an engine that is still heard would otherwise go on playing.
  SetEngineHeard(false);
  m_blackboard->Animator.Set("driving", 0);
  if (carModel) carModel->SetActive(false);
  if (auto* sounds = Find<MotorSoundHook>()) sounds->CheckJumpOnly = false;
}

void CarMovementState::SetEngineHeard(bool heard) {
  // std::exchange returns the old value, so the loop is switched on a change and not on every
  // tick.
  if (std::exchange(m_heard, heard) != heard && m_sound) AudioManager::SetLoopPlaying(m_sound, heard);
}

void BotCarTrigger::Apply(const CheckpointInfo& info) {
  // From -1, checkpoint 3 ends the drive; being put at 3 again leaves IsOnCar as it is.
  if (std::exchange(m_checkpoint, info.id) != info.id) Get<CarMovementState>().IsOnCar = false;
}

void BotCarTrigger::TriggerEntered(Collider& other) {
  if (other.HasTag(kHitTag)) Get<CarMovementState>().IsOnCar = false;
}
