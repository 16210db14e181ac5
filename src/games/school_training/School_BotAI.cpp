/*
 * Sends a bot through the school again and again: when his way is finished he cheers for 2.5
 * seconds, then ResetBot puts him back.
 */
#include "games/school_training/School_BotAI.h"

#include "engine/motion/CharacterMotor.h"
#include "games/school_training/School_GameController.h"

void School_BotAI::Wake() {
  Kestrin_BotAIBase::Wake();
  m_first = followWaypoints->m_currentWaypoint;
}

void School_BotAI::ResetBot() {
  constexpr float kBehind = 4;
  const Transform& start = *School_GameController::Instance->respawnPos;
  // If he dies while cheering, the waiting call would otherwise reset him a second time.
  m_celebrates.Stop();
  followWaypoints->StopTraining();
  auto& motor = Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);
  // Behind the common start, but shifted to the side of his own first waypoint.
  motor.Place(start.Position() - start.Forward() * kBehind + kForward * m_first->Position().z, start.Rotation());
  followWaypoints->Finished = false;
  followWaypoints->SetWaypoint(*m_first);
}

void School_BotAI::Frame() {
  constexpr float kCheers = 2.5f;
  if (!followWaypoints->Finished || m_celebrates.Running()) return;
  m_anim.FadeTo("cheer");
  m_celebrates = After(kCheers, [this] { ResetBot(); });
}
