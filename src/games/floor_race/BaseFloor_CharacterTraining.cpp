/*
 * Turns time spent running into speed points, and keeps the player's health. Each frame goes
 * through TickTraining, which derived classes extend with damage or recovery. Points from running
 * and from the treadmill meet in AddSpeedPoints, which also raises the level. Damage ends in Hurt,
 * which hands a player without health to the state machine.
 */
#include "games/floor_race/BaseFloor_CharacterTraining.h"

#include "engine/motion/CharacterMotor.h"
#include "engine/time/Time.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "games/floor_race/Floor_UIController.h"

namespace {
constexpr float kRun = 2.2f;        // seconds for each point
constexpr float kRegeneration = 2;  // seconds from one to the next
constexpr float kStands = 0.001f;   // squared metres a second
}  // namespace

void BaseFloor_CharacterTraining::Wake() {
  Instance = *this;
  m_motor = Get<CharacterMotor>();
  m_hazard->OnCame.Add(*this, [this](Collider&) { HazardCame(); });
  m_hazard->OnWent.Add(*this, [this](Collider&) { HazardWent(); });
}

void BaseFloor_CharacterTraining::Begin() { speedReceiveEffect->ShowLevel(*Floor_SpeedTrainingController::Instance); }

void BaseFloor_CharacterTraining::Frame() { TickTraining(Time::Delta()); }

// --- Speed ---

void BaseFloor_CharacterTraining::TickTraining(float dt) {
  // On the treadmill the state machine pays the points by its own clock, so running isn't counted
  // as well.
  if (BaseFloor_StateMachineInitializer::Instance->IsTraining()) return;
  const bool runs = m_motor->StableOnGround() && SquaredLength(Flat(m_motor->BaseVelocity())) > kStands;
  m_run = runs ? m_run + dt : 0;
  if (m_run < kRun) return;
  m_run = 0;
  AddSpeedPoints(1);
}

void BaseFloor_CharacterTraining::AddSpeedPoints(float amount) {
  auto& progress = *Floor_SpeedTrainingController::Instance;
  // With a multiplier of 1.5 and the boost running, 1 point becomes 1.5 * 2 * 1 = 3.
  const double gain = m_gainMultiplier * (m_boost->Runs() ? 2 : 1) * amount;
  progress.SetTrainedSpeed(static_cast<float>(progress.TrainedSpeed() + gain));
  speedReceiveEffect->PlayReceive(progress.TrainedSpeed(), gain, progress.GetLevelEnd());
  // One call raises the level by one at most, however large the gain; on the last level the points
  // just go on growing.
  if (progress.TrainedSpeed() < progress.GetLevelEnd() || progress.IsLastLevel()) return;
  progress.SetTrainingLevel(progress.TrainingLevel() + 1);
  speedReceiveEffect->ShowLevel(progress);
  BaseFloor_StateMachineInitializer::Instance->ApplyTrainingLevel();
}

// --- Health ---

void BaseFloor_CharacterTraining::ResetHealth() {
  m_health = kFullHealth;
  ShowHealth();
}

void BaseFloor_CharacterTraining::RegenerateHealth(int regeneration, float dt) {
  const bool dead = BaseFloor_StateMachineInitializer::Instance->IsDead();
  // The order matters: m_tick grows only while he is alive and lacks health, so no waiting time is
  // saved up at full health. The sum is capped: 99 + 2 gives 100.
  if (dead || m_health >= kFullHealth || (m_tick += dt) < kRegeneration) return;
  m_tick = 0;
  m_health = std::min(m_health + regeneration, kFullHealth);
  ShowHealth();
}

bool BaseFloor_CharacterTraining::Hurt(int damage) {
  m_health = std::max(m_health - damage, 0);
  ShowHealth();
  if (m_health > 0) return false;
  BaseFloor_StateMachineInitializer::Instance->Dead([this] { m_tick = 0; }, true);
  return true;
}

void BaseFloor_CharacterTraining::ShowHealth() const {
  Floor_UIController::Instance->SetHealthBar(static_cast<float>(m_health) / kFullHealth);
}
