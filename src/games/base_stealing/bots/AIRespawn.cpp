/*
 * Stops the bot's brain at its death, and at its return restarts the waypoint state from the last
 * checkpoint that had a waypoint.
 */
#include "games/base_stealing/bots/AIRespawn.h"

void AIRespawn::Died() {
  BaseAIRespawn::Died();
  m_followAI->Get<BotBrain>().Enable(false);
  m_deathEvent.Raise(*this);
}

void AIRespawn::Respawned() {
  auto& decides = m_followAI->Get<BotBrain>();
  decides.Enable();
  decides.ChangeState(*m_followAI);
  m_followAI->ResetBehaviour();
}

void AIRespawn::OnCheckpoint(AI_CheckpointDetector& checkpoint) {
  // Touching the same checkpoint again mustn't set the bot back to its waypoint.
  if (m_currentCheckpoint == &checkpoint) return;
  m_currentCheckpoint = checkpoint;
  SetCheckpoint(checkpoint.transform());
  if (!checkpoint.m_wp) return;
  m_followAI->SetWaypoint(*checkpoint.m_wp);
  m_followAI->RememberSpawnWaypoint();
}
