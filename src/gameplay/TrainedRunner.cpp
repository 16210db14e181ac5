/*
 * Switches between training and running speed, and leads a death to its way back. Dead waits, then
 * either respawns him at the start or opens the popup, whose answers go to ReviveInPlace or
 * RespawnAfterDeclinedRevive; onRespawn is handed along until ComeBack runs it.
 */
#include "gameplay/TrainedRunner.h"

#include "characters/moving/SharedSpeed.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/Utils_UIController.h"

namespace {
constexpr float kWhileHeTrains = 1, kWithTrail = 8;  // metres a second
constexpr float kDeathSeconds = 2;                   // until somebody asks, or he is back
}  // namespace

void TrainedRunner::BeginTraining() {
  m_isTraining = true;
  WalkingSpeed(object()).SetBase(kWhileHeTrains);
}

void TrainedRunner::StopTraining() {
  m_isTraining = false;
  ApplySpeed();
}

void TrainedRunner::ApplySpeed() {
  // A speed set during training waits in m_moveSpeed until StopTraining clears the flag and calls
  // this.
  if (!m_isTraining) WalkingSpeed(object()).SetBase(m_moveSpeed);
}

bool TrainedRunner::LeavesTrail() const { return m_moveSpeed >= kWithTrail; }

void TrainedRunner::Dead(Callback onRespawn, bool offerRevive) {
  // The base class ignores a second death too, but without this line a second timer would start.
  if (IsDead()) return;
  if (m_isTraining) StopTraining();
  Kestrin_StateMachineInitializer::Dead(onRespawn);
  After(kDeathSeconds, [this, onRespawn, offerRevive] {
    if (!offerRevive || !Utils_UIController::on_off_reward_button()) return RespawnWithoutRevive(onRespawn);
    revivalPopup->ShowWithCallbacks([this, onRespawn] { ReviveInPlace(onRespawn); },
                                    [this, onRespawn] { RespawnAfterDeclinedRevive(onRespawn); });
  });
}

void TrainedRunner::RespawnWithoutRevive(Callback then) {
  // Moved first, so that the callback finds him at his start.
  ReturnToStart();
  Kestrin_StateMachineInitializer::RespawnWithoutRevive(std::move(then));
}

void TrainedRunner::ReturnToStart() const { PlayerSpawnReset::Instance->TeleportPlayer(Home(), true); }
