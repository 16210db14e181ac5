/*
 * Moves a bot between following waypoints, strolling and doing nothing, and kills it when it is
 * stuck or has waited too long. Wake sets up the transitions once, and from then on they read the
 * death flag and the end flags of the two walking states. Kill sets the death flag and raises
 * RespawnRequest, so bringing the bot back is left to whoever listens.
 */
#include "games/obby_course/Obby_BotController.h"

#include "characters/Slappable.h"

namespace {
constexpr float kHigh = 2;       // above the ground: there is no strolling off from here
constexpr float kPatience = 15;  // seconds before a closed door
}

void Obby_BotController::Wake() {
  m_stuckComponent.ResetCheck();
  m_followWps->OnTickAction.Add(*this, [this](float dt) {
    const auto& next = m_followWps->m_currentWaypoint;
    // One tick with the way open sets the count back to zero, so giving up takes 15 seconds of
    // waiting without a break.
    m_waits = next && !next->CanMove ? m_waits + dt : 0;
    if (!m_stuckComponent.UpdateCheck(dt) && m_waits < kPatience) return;
    m_waits = 0;
    m_followWps->Finished = true;
    Kill();
  });

  const auto isDead = [this] { return m_checkpointData->m_deathToggler->IsDead; };
  StateController->AddTransition(*m_followWps, *m_tweenOnNavmesh, [this] {
    if (m_followWps->Finished && transform().Position().y >= kHigh) Kill();
    return m_followWps->Finished;
  });
  StateController->AddTransition(*m_tweenOnNavmesh, *m_followWps, [this] {
    // The follower goes on from where the stroll ended, not from the waypoint it had before.
    if (m_tweenOnNavmesh->Finish) m_followWps->m_currentWaypoint = m_tweenOnNavmesh->m_currentWaypoint;
    return m_tweenOnNavmesh->Finish;
  });
  StateController->AddTransition(*m_followWps, *m_doNothing, isDead);
  StateController->AddTransition(*m_doNothing, *m_tweenOnNavmesh,
                                 [this, isDead] { return !isDead() && !m_ragdoll->IsRagdolled; });
  // Who strolls has put its movement states aside, and couldn't fall.
  Get<Slappable>().OnAttemptSlapped.Add(*this, [this](Vec3) {
    if (StateController->m_currentState == m_tweenOnNavmesh) StateController->ChangeState(*m_doNothing);
  });
}

void Obby_BotController::Kill() {
  m_checkpointData->m_deathToggler->IsDead = true;
  m_stuckComponent.ResetCheck();
  RespawnRequest.Raise(*m_checkpointData);
}
