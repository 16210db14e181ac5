/*
 * Brings the dead back, at their base or, for the player, near where he fell. Characters are added
 * before Begin, the player first, since Begin subscribes to those in the list and Player() takes
 * its front. OnCharacterDeath either leaves the choice to the popup or starts a timer, and both
 * ways end in RunCheckpointActions. Frame keeps m_here ready for a revival on the spot.
 */
#include "gameplay/creatures/TB_BaseReviveManager.h"

#include "characters/moving/FaceMotorVelocity.h"
#include "characters/moving/Ground.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/Vibration.h"
#include "core/sound/AudioManager.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "ui/UIController.h"

void TB_BaseReviveManager::Add(BrainrotCarrier& user) {
  Object& character = user.object();
  character.With<FaceMotorVelocity>();
  character.With<CheckpointProgress>().m_deathToggler = character.Get<KillableFlag>();
  character.With<Parkour_DeathEvent>().FallDeath = true;
  m_interactUsers.emplace_back(user);
}

void TB_BaseReviveManager::Begin() {
  m_here = AddObject("Where he stood").transform();
  for (const auto& user : m_interactUsers) {
    user->Get<Parkour_DeathEvent>().OnDeath.Add(*this, &TB_BaseReviveManager::OnCharacterDeath);
    user->Get<CheckpointProgress>().CollectActions();
  }
  if (!ShowPopup) return;
  // The popup keeps these calls, so each tests its reference first and does nothing once the
  // manager has gone.
  const auto call = [self = Ref(*this)](void (TB_BaseReviveManager::*way)()) {
    return [self, way] {
      if (self) (*self.*way)();
    };
  };
  UIController::GetElement<Kestrin_RevivePopup>()->SetCallbacks(call(&TB_BaseReviveManager::RevivePlayerHere),
                                                                call(&TB_BaseReviveManager::RespawnPlayerAtBase));
}

CheckpointProgress& TB_BaseReviveManager::Player() const { return m_interactUsers.front()->Get<CheckpointProgress>(); }

void TB_BaseReviveManager::Frame() {
  const CharacterMotor& motor = Player().Get<CharacterMotor>();
  // In the air the mark stays behind, so it holds the last place where he stood firmly.
  if (motor.StableOnGround()) m_here->Place(motor.Position(), motor.Rotation());
}

void TB_BaseReviveManager::OnCharacterDeath(CheckpointProgress& progress) {
  const bool isPlayer = &progress == &Player();
  if (isPlayer) {
    AudioManager::PlayDeadSound();
    Vibration::Vibrate(50);
    OnPlayerDied.Raise();
    AnalyticsLogger::LogEvent(GameConstants::PlayerDeadEventName());
    // With the popup no timer is started, and he stays dead until one of its two callbacks runs.
    // Bots, and the player without it, come back after m_respawnTime.
    if (ShowPopup && Utils_UIController::on_off_reward_button())
      return UIController::ShowElement<Kestrin_RevivePopup>();
  }
  // He dies only once until he is back.
  After(m_respawnTime, [this, dead = Ref(progress)] {
    // He may be gone or already revived when the time is up.
    if (dead && dead->m_deathToggler->IsDead) RespawnAtBase(*dead);
  });
}

void TB_BaseReviveManager::RespawnAtBase(CheckpointProgress& progress) {
  constexpr float kOutwards = 180;
  if (&progress == &Player()) AudioManager::Play("respawn");
  progress.RunCheckpointActions(
      {.transform = progress.Get<BrainrotCarrier>().m_owningBase->transform(), .rotation = kOutwards});
}

void TB_BaseReviveManager::RevivePlayerHere() {
  // Where he fell, unless that is above nothing.
  const CharacterMotor& motor = Player().Get<CharacterMotor>();
  // If he fell into a void, m_here keeps the mark from Frame, and he returns to the edge he left
  // instead of falling again.
  if (HasGround(motor.Position())) m_here->Place(motor.Position(), motor.Rotation());
  if (m_shield) m_shield->StartDefaultCountdown();
  AudioManager::Play("respawn");
  OnPlayerRevived.Raise();
  Player().RunCheckpointActions({.transform = m_here});
}

void TB_BaseReviveManager::RespawnPlayerAtBase() {
  OnPlayerRevived.Raise();
  RespawnAtBase(Player());
}
