/*
 * Leads the player from his death to his return. Died logs the event and, after a delay, either
 * asks through the popup or sends him back; the answer ends in Revive or ReturnToStart. Each of
 * these steps checks IsGone first, since a checkpoint may have brought him back in the meantime.
 * Frame remembers the last firm spot for Revive.
 */
#include "games/money_run/runners/G67_CharacterHeal.h"

#include "characters/ShieldComponent.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "characters/moving/Ground.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/screen/ShieldButton.h"
#include "games/money_run/bridge/G67_World.h"

void G67_CharacterHeal::Wake() {
  Instance = *this;
  Health::Wake();
}

void G67_CharacterHeal::Begin() {
  if (!G67_World::Instance) return;
  // The checkpoint is one less than the map's number, as in ReturnToStart: map 3 gives checkpoint
  // 2.
  G67_World::Instance->OnMapChanged.Add(*this,
                                        [this](int map) { Get<CheckpointProgress>().CurrentCheckpointId = map - 1; });
}

// Not where his middle is past an edge: he would fall from there.
void G67_CharacterHeal::Frame() {
  const auto& motor = Get<CharacterMotor>();
  if (motor.StableOnGround() && HasGround(motor.Position())) m_stoodAt = motor.Position();
}

bool G67_CharacterHeal::IsShielded() const { return ShieldComponent::Instance && ShieldComponent::isShield; }

void G67_CharacterHeal::SetMaxHealth(int health) {
  maxHealth = health;
  // This also raises OnHealthChanged, so listeners learn the new maximum.
  RefillHealth();
}

void G67_CharacterHeal::Died() {
  AnalyticsLogger::LogEvent(
      GameConstants::PlayerDeadEventName(),
      {{GameConstants::ParamCheckpointIndex, std::to_string(Get<CheckpointProgress>().CurrentCheckpointId)}});
  constexpr float kSeesIt = 0.8f;
  if (_revicePopup)
    After(kSeesIt, &G67_CharacterHeal::Ask);
  else
    After(kAsksFor, &G67_CharacterHeal::ReturnToStart);
}

void G67_CharacterHeal::Ask() {
  if (!IsGone()) return;
  // The answer may come when this object is gone, so each callback holds a Ref and tests it before
  // the call.
  const auto answer = [self = Ref(*this)](void (G67_CharacterHeal::*way)()) {
    return [self, way] {
      if (self) (*self.*way)();
    };
  };
  _revicePopup->ShowWithCallbacks(answer(&G67_CharacterHeal::Revive), answer(&G67_CharacterHeal::ReturnToStart));
}

void G67_CharacterHeal::Revive() {
  if (!IsGone()) return;
  auto& motor = Get<CharacterMotor>();
  // Without this he would go on flying with the speed of the blow that killed him.
  motor.SetBaseVelocity(kZero);
  motor.SetPosition(HasGround(motor.Position()) ? motor.Position() : m_stoodAt);  // he may have been thrown over a gap
  ComeBack();
  if (m_shield) m_shield->StartDefaultCountdown();  // the next giant may be upon him
  AnalyticsLogger::LogEvent("money_run_revival",
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
}

void G67_CharacterHeal::CameBack() { AudioManager::Play("respawn"); }

void G67_CharacterHeal::ReturnToStart() {
  if (IsGone())
    _checkpointManager->SetPlayerCheckpoint(G67_World::Instance ? G67_World::Instance->GetCurrentMap() - 1 : 0);
}
