/*
 * Runs a small state machine that Frame reads each time: in Chase it hunts or catches, in Angry
 * and Attack it stands. A catch shows the close-up, and a routine kills the player a second later
 * if m_holdsPlayer is still set. When the player returns, that flag is cleared, and at a home
 * checkpoint the bot goes back to its start and hunts anew.
 */
#include "gameplay/chases/ChaserBot.h"

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "core/sound/AudioManager.h"
#include "gameplay/chases/CameraSystem.h"
#include "ui/popups/BasePopup.h"

namespace {

constexpr float kStopsAt = 0.3f;  // from farther away nobody would ever be caught on a chair
constexpr float kCaughtSeconds = 1;
constexpr float kSetsOff = 1.5f;  // metres from where he came back

void PlaySound(SoundClip clip) {
  if (clip) AudioManager::Play(clip);
}

}  // namespace

void ChaserBot::Begin() {
  if (!agent) agent = Get<NavAgent>();
  if (!myAnim) myAnim = object().FindBelow<Animator>();
  agent->m_acceleration = 60;
  agent->m_stoppingDistance = kStopsAt;
  agent->m_brakes = false;
  m_startPosition = Position();
  m_startRotation = transform().Rotation();
  if (auto* returns = player->Find<ReturnNotifier>())
    returns->OnReturning.Add(*this, [this] {
      // Cleared at any checkpoint, also one that doesn't send the bot home, so that an
      // AttackRoutine still waiting finds nobody to kill.
      m_holdsPlayer = false;
      if (Running()) ResetOnRespawn();
      // Last, because GoHome cancels pending calls and would drop the one made here.
      LetHimLookAround();
    });
}

// Else he who reads what to do is caught again and again.
void ChaserBot::LetHimLookAround() {
  After(0, [this] {
    if (player) m_backAt = player->Position();
  });
}

bool ChaserBot::IsPlayerAlive() const { return !player->Get<KillableFlag>().IsDead; }
int ChaserBot::PlayerCheckpoint() const { return player->Get<CheckpointProgress>().CurrentCheckpointId; }

// Whoever has a popup before him can neither see nor run.
void ChaserBot::Frame() {
  if (!player) return;
  agent->m_speed = m_speed;
  if (canChase && m_state == BotChaseState::Chase)
    IsPlayerAlive() && !BasePopup::FindOpen() ? ChaseTick() : Stand();
  else if (!canChase || m_state == BotChaseState::Attack || m_state == BotChaseState::Angry)
    Stand();
}

void ChaserBot::ChaseTick() {
  // Set off means once: at 1.4 metres it still waits, at 1.6 the place is forgotten, and coming
  // back to it no longer stops the bot.
  if (m_backAt && FlatDistance(player->Position(), *m_backAt) < kSetsOff) return Stand();
  m_backAt.reset();
  PlayerDistance() <= attackRange ? Attack() : Hunt(player->Position());
}

void ChaserBot::Hunt(Vec3 point) {
  agent->SetDestination(point);
  ShowWalking(true);
  SetHunting(true);
}

void ChaserBot::StopChasing() {
  canChase = false;
  Stand();
}

void ChaserBot::BecomeAngry() {
  if (m_state == BotChaseState::Angry) return;
  m_state = BotChaseState::Angry;
  Stand();
  PlaySound(m_angrySound);
  myAnim.FadeTo(m_angryState);
  After(m_angrySeconds, [this] {
    // Another state may have been set meanwhile, and that one stays.
    if (m_state == BotChaseState::Angry) m_state = BotChaseState::Chase;
  });
}

void ChaserBot::Attack() {
  if (m_state == BotChaseState::Attack) return;
  // Stays so after the kill too; GoHome or SetState ends it.
  m_state = BotChaseState::Attack;
  m_holdsPlayer = true;
  Stand();
  PlaySound(m_caughtSound);
  myAnim.FadeTo(m_attackState);
  if (camAttack && CameraSystem::Instance) CameraSystem::Instance->SetBotView(true, camAttack.Get());
  OnCaught.Raise();
  Start(AttackRoutine());
}

// Whoever is brought to a checkpoint meanwhile, as for an advertisement, has got away.
Routine ChaserBot::AttackRoutine() {
  co_await Seconds(kCaughtSeconds);
  if (std::exchange(m_holdsPlayer, false) && player) player->Get<Parkour_DeathEvent>().Kill();
}

void ChaserBot::TurnedOff() {
  SetHunting(false);
  // Turned off between catch and death, it gives the view back here, as the kill can't be relied
  // on to bring him to a checkpoint.
  if (std::exchange(m_holdsPlayer, false) && CameraSystem::Instance) CameraSystem::Instance->ShowPlayer();
}

void ChaserBot::ResetOnRespawn() {
  if (std::ranges::find(m_homeCheckpoints, PlayerCheckpoint()) != m_homeCheckpoints.end()) GoHome();
}

void ChaserBot::GoHome() {
  // First of all, so that no old catch or end of anger reaches into the new hunt.
  StopRoutines();
  CancelCalls();
  if (myAnim) myAnim->Reset();
  agent->Enable(false);
  transform().Place(m_startPosition, m_startRotation);
  agent->Enable();
  m_state = BotChaseState::Chase;
  canChase = true;
}
