/*
 * Turns what the player has trained into how he moves, and takes him on and off the training
 * machines. ApplyMoveSpeed() reads the data controller and passes the speed on to walking, jumping
 * and climbing; it runs at the start and again when training stops. m_machine holds the machine in
 * use, from which Frame() learns what clip to keep going.
 */
#include "games/school_training/School_StateMachineInitializer.h"

#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/moving/SharedSpeed.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"
#include "games/school_training/School_CharacterTraining.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"

void School_StateMachineInitializer::Wake() {
  Instance = *this;
  TrainedRunner::Wake();
}

void School_StateMachineInitializer::Begin() {
  ApplyMoveSpeed();
  ShowTrail();
}

const Transform& School_StateMachineInitializer::Home() const { return *School_GameController::Instance->respawnPos; }

void School_StateMachineInitializer::ApplyMoveSpeed() {
  constexpr float kLessInAir = 1;
  const School_DataController& data = *School_DataController::Instance;
  m_moveSpeed = data.GetMoveSpeed();
  ApplySpeed();
  ClimbingSpeed(object()).SetBase(m_moveSpeed);
  auto& walking = Get<PlinthNormalMovementState>();
  // The first call takes off 1 - 0 = 1, later ones 1 - 1 = 0, so this line doesn't lower the air
  // speed further with each call.
  walking.MaxAirMoveSpeed -= kLessInAir - std::exchange(m_lessInAir, kLessInAir);
  walking.AirAccelerationSpeed = m_moveSpeed;
  walking.Gravity.y = data.GetGravity(m_moveSpeed);
  walking.JumpUpSpeed = data.GetJumpSpeed(m_moveSpeed);
  if (LeavesTrail()) ShowTrail();
}

// --- On a machine ---

void School_StateMachineInitializer::StartTraining(School_BaseTraining& machine) {
  if (IsDead()) return;
  // Has to come before m_machine is replaced, as StopTraining() tells the machine it finds there.
  if (IsTraining()) StopTraining();  // he has jumped from one to the next
  m_machine = machine;
  BeginTraining();
  Respawn(*machine.trainingPos);
  if (machine.rsType == School_RsType::Energy) AudioManager::SetTreadmillLoop(true);
}

// What he has gained there, he has at once.
void School_StateMachineInitializer::StopTraining() {
  if (!IsTraining()) return;
  AudioManager::SetTreadmillLoop(false);
  TrainedRunner::StopTraining();
  StateController->m_blackboard->Animator.FadeTo("move");
  ApplyMoveSpeed();
  // Emptied before the machine is told, so GetTrainingType() already says None while the machine
  // stops.
  if (const Ref<School_BaseTraining> machine = std::exchange(m_machine, nullptr)) machine->StopTraining();
}

// A hop on it would end the clip.
void School_StateMachineInitializer::Frame() {
  if (!m_machine || !Get<CharacterMotor>().StableOnGround()) return;
  const char* clip = School_BaseTraining::ClipOf(m_machine->rsType);
  const AnimatorRef& body = StateController->m_blackboard->Animator;
  // Fades just when the clip isn't playing yet, not anew in each frame.
  if (clip && body && !body->IsPlaying(clip)) body.FadeTo(clip);
  body.Set("training speed", School_BaseTraining::ShownPace());
}

// --- Death ---

void School_StateMachineInitializer::Dead(Callback onRespawn, bool offerRevive) {
  // A second death before he is back would be logged as well.
  if (IsDead()) return;
  TrainedRunner::Dead(std::move(onRespawn), offerRevive);
  School_CharacterTraining::Instance->Dead();
  AnalyticsLogger::LogEvent(
      GameConstants::PlayerDeadEventName(),
      {{GameConstants::ParamCheckpointIndex, std::to_string(School_GameController::Instance->indexRoom)}});
}
