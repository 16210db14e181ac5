/*
 * Lets the two caretakers loose and puts them back. An ambush springs, shows the warning and wakes
 * its bot: the first through a timed intro in his cupboard, the second by ending his patrol. When
 * the player respawns, ResetOnRespawn decides by his checkpoint whether the chase is undone.
 */
#include "games/school_escape/SchoolEscape_BotChase.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "core/sound/AudioManager.h"
#include "gameplay/chases/CameraSystem.h"

// --- The caretaker ---

bool SchoolEscape_BotChaseAngry::IsSentHome() const {
  // Counted along SchoolEscape_Manager::Leg, 5 is Corridor and 9 is Library, so the brother is
  // also sent home from the library.
  return std::ranges::find(m_homeCheckpoints, PlayerCheckpoint()) != m_homeCheckpoints.end();
}

void SchoolEscape_BotChaseAngry::ResetOnRespawn() {
  if (!IsSentHome()) return;
  GoHome();
  object().SetActive(false);
}

// --- His brother ---

void SchoolEscape_BotPatrol::ChaseTick() { m_patrolling ? PatrolTick() : ChaserBot::ChaseTick(); }

void SchoolEscape_BotPatrol::PatrolTick() {
  constexpr float kThere = 1;
  if (!m_target) m_target = patrolPointA;
  // Less than 1 m away counts as there, and he turns for the other point.
  if (Distance(Position(), m_target->Position()) < kThere)
    m_target = m_target == patrolPointA ? patrolPointB : patrolPointA;
  agent->SetDestination(m_target->Position());
  ShowWalking(true);
}

void SchoolEscape_BotPatrol::Alert() {
  m_patrolling = false;
  canChase = true;
  AudioManager::Play("heron-squawks");
}

void SchoolEscape_BotPatrol::ResetOnRespawn() {
  if (!IsSentHome()) return;
  Stand();
  GoHome();
  m_patrolling = true;
  m_target = patrolPointA;
}

// --- What wakes them ---

Routine SchoolEscape_BotActive::Intro() {
  botChase->object().SetActive(true);
  botChase->SetCanChase(false);
  screen->SetWarning(true);
  doorOpen->OpenDoor();
  CameraSystem::Instance->HoldPlayer();
  co_await Seconds(0.5f);
  CameraSystem::Instance->SetBotView(false);
  botChase->BecomeAngry();
  co_await Seconds(introDuration);
  CameraSystem::Instance->ShowPlayer();
  botChase->SetState(BotChaseState::Chase);
  botChase->SetCanChase(true);
  doorOpen->CloseDoor();
}

void SchoolEscape_BotActive::Rearm() {
  SchoolEscape_Ambush::Rearm();
  screen->SetWarning(false);
  doorOpen->CloseDoor();
  // While the intro still runs he is already active; unless it is stopped, it would set him
  // chasing after the reset.
  if (!m_intro.Running()) return;
  m_intro.Stop();
  botChase->object().SetActive(false);
}

void SchoolEscape_PatrolAlertTrigger::Spring() {
  if (!bot->IsPatrolling()) return;  // another beam has done it
  bot->Alert();
  screen->SetWarning(true);
}
