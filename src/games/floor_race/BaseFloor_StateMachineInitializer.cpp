/*
 * Moves the player between running, treadmill training, being swept away and death, and derives
 * his speed from what he has trained. The treadmill feeds points to BaseFloor_CharacterTraining,
 * which calls ApplyTrainingLevel back when a level is reached. Wake subscribes to the treadmill
 * and the kill trigger, so both must be set before it runs. Health and the hazard belong to other
 * objects, which are reached through their Instance.
 */
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"

#include "characters/moving/DeathState.h"
#include "core/saves/GamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/time/Time.h"
#include "games/floor_race/BaseFloorGameManager.h"
#include "games/floor_race/BaseFloor_CharacterTraining.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "games/floor_race/Floor_UIController.h"

namespace {

constexpr float kSlowest = 2, kFastest = 40;  // metres a second
constexpr int kSlowerInEachRoom = 40;
constexpr float kTick = 0.7f;  // seconds
constexpr float kSweptSeconds = 3;
constexpr float kShownPace = 7.5f;  // of his feet on the treadmill

}  // namespace

void BaseFloor_StateMachineInitializer::Wake() {
  Instance = *this;
  m_ragdoll = Get<RagdollState>();
  m_ragdoll->RagdollDuration = kSweptSeconds;
  m_ragdoll->OnRagdollChanged.Add(*this, [this](bool) { ShowTrail(); });
  treadMill->Place().OnWent.Add(*this, [this](Collider&) { StopTraining(); });
  killTrigger->OnCame.Add(*this, [this](Collider&) { Dead(); });
  TrainedRunner::Wake();
}

void BaseFloor_StateMachineInitializer::AddTransitions() {
  const auto swept = [this] { return m_ragdoll->IsRagdolled; };
  // Lets him die while he is swept along, without passing through normal movement first.
  StateController->AddTransition(*m_ragdoll, Get<DeathState>(), [this] { return IsDead(); });
  TrainedRunner::AddTransitions();
  StateController->AddTransition(*m_normalMovement, *m_ragdoll, swept);
  StateController->AddTransition(*m_trussClimbing, *m_ragdoll, swept);
  StateController->AddTransition(*m_ragdoll, *m_normalMovement, [swept] { return !swept(); });
}

void BaseFloor_StateMachineInitializer::Begin() {
  RecalculateMoveSpeed();
  ApplySpeed();
  ShowTrail();
  treadMill->ApplyLevelLook(Floor_SpeedTrainingController::Instance->TrainingLevel());
}

// --- Speed ---

float BaseFloor_StateMachineInitializer::SpeedIn(int room) {
  const float trained = Floor_SpeedTrainingController::Instance->GetMovementSpeed();
  // Each further room takes 40 off the trained speed. Trained to 50, he runs at 40 in room 0,
  // where the upper limit holds, and at 10 in room 1; trained to 30, he would get -10 there and is
  // held at 2.
  return std::clamp(trained - static_cast<float>(kSlowerInEachRoom * room), kSlowest, kFastest);
}

void BaseFloor_StateMachineInitializer::RecalculateMoveSpeed() {
  // Stores the speed only. Whoever wants it to count at once calls ApplySpeed afterwards, as Begin
  // and ApplyTrainingLevel do.
  m_moveSpeed = SpeedIn(Floor_SpeedTrainingController::Instance->CurrentMap());
}

void BaseFloor_StateMachineInitializer::ApplyTrainingLevel() {
  RecalculateMoveSpeed();
  ApplySpeed();
  treadMill->ApplyLevelLook(Floor_SpeedTrainingController::Instance->TrainingLevel());
  levelUpParticle->Play();
  AudioManager::PlayUpgradeSound();
  ShowTrail();
}

bool BaseFloor_StateMachineInitializer::LeavesTrail() const {
  return TrainedRunner::LeavesTrail() && !m_ragdoll->StateActive();
}

// --- Training ---

void BaseFloor_StateMachineInitializer::ToggleTraining() {
  if (IsTraining())
    StopTraining();
  else if (!IsDead() && !m_ragdoll->IsRagdolled && Get<CharacterMotor>().StableOnGround())
    StartTraining();
}

void BaseFloor_StateMachineInitializer::StartTraining() {
  BaseFloorGameManager::Instance->HideTrainingHint();
  GamePrefs::SetTrainedForFloors(true);
  if (Floor_UIController::Instance) Floor_UIController::Instance->ShowLater();
  AudioManager::SetTreadmillLoop(true);
  m_sinceTick = 0;
  BeginTraining();
  // The treadmill is placed by where he is now, and only then is he moved to its stand point; the
  // other way round, that point would still belong to its old place.
  treadMill->PlaceAt(transform());
  treadMill->SetVisible(true);
  Respawn(treadMill->StandPoint());
}

void BaseFloor_StateMachineInitializer::StopTraining() {
  // Leaving the treadmill's place calls this too, even when he wasn't training or has just stopped
  // by the toggle.
  if (!IsTraining()) return;
  AudioManager::SetTreadmillLoop(false);
  TrainedRunner::StopTraining();
  treadMill->SetVisible(false);
}

void BaseFloor_StateMachineInitializer::Frame() {
  if (!IsTraining()) return;
  // He runs on the spot, so his feet get a fixed pace instead of one taken from his movement.
  StateController->m_blackboard->Animator.Set("speed", kShownPace);
  if ((m_sinceTick += Time::Delta()) < kTick) return;
  m_sinceTick = 0;
  BaseFloor_CharacterTraining::Instance->AddSpeedPoints(Floor_SpeedTrainingController::Instance->GetIncreaseSpeed());
}

// --- Death, and the ways back ---

void BaseFloor_StateMachineInitializer::RespawnWithoutRevive(Callback then) {
  TrainedRunner::RespawnWithoutRevive(std::move(then));
  BaseFloorGameManager::Instance->ShowTrainingHintOnce();
}

void BaseFloor_StateMachineInitializer::ReviveInPlace(Callback then) {
  BaseFloor_CharacterTraining::Instance->ResetHealth();
  TrainedRunner::ReviveInPlace(std::move(then));
  // He comes back where he fell, perhaps in the middle of the flood, so a hazard that can be
  // broken off ends here.
  BaseFloorGameManager::Instance->AbortHazard();
}

const Transform& BaseFloor_StateMachineInitializer::Home() const { return *BaseFloorGameManager::Instance->respawnPos; }

void BaseFloor_StateMachineInitializer::KnockBack() {
  if (IsDead() || m_ragdoll->IsRagdolled) return;
  // The push is kRight reversed, times the level: level 3 gives three times that of level 1. It
  // reads floorLevel, which keeps its value after the hazard, and not CalledLevel, which falls
  // back to 0.
  m_ragdoll->Fall(-kRight * static_cast<float>(BaseFloorGameManager::Instance->floorLevel));
}
