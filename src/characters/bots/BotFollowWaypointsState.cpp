/*
 * Steers a bot from waypoint to waypoint by writing the brain's input. OnTick walks until the
 * target is near; then the bot stops, and either a wait begins and the next node is chosen, or the
 * way is finished. The trigger box only leaves a request to jump, which UpdateJumpInput picks up.
 */
#include "characters/bots/BotFollowWaypointsState.h"

#include "characters/KillingTags.h"
#include "engine/physics/Collider.h"
#include "engine/program/Log.h"

namespace {

const Tag kHurdle("hurdle");  // harmless, but in the way

}  // namespace

void BotFollowWaypointsState::SetWaypoint(WaypointNode& node) {
  m_currentWaypoint = node;
  const bool hasMargin = node.m_overrideMargins >= 0;
  // Below zero means that the node has no margin of its own: with m_margin 1, an override of -1
  // gives 1, but 0 gives 0.
  m_currentMargin = hasMargin ? node.m_overrideMargins : m_margin;
  if (hasMargin && OverrideYMargin) m_currentYMargin = node.m_overrideMargins;
  const Vec3 direction = WaypointUtil::RandomPlanarDirection();
  m_currentTarget = node.Position() + direction * Random::Between(0.0f, node.GetRandomOffset());
}

void BotFollowWaypointsState::OnEnter() {
  Finished = false;
  m_heldBack = false;
  if (m_currentWaypoint) SetWaypoint(*m_currentWaypoint);
  // The callback tests a Ref instead of capturing this, so that it does nothing once the state is
  // gone.
  if (m_triggerBox)
    m_triggerBox->OnEntered = [state = Ref(*this)](Collider& other) {
      const Tag tag = other.object().tag();
      if (state && (tag == kHurdle || std::ranges::find(kKillingTags, tag) != kKillingTags.end()))
        state->m_jumpRequested = true;
    };
}

void BotFollowWaypointsState::OnExit() {
  if (m_triggerBox) m_triggerBox->OnEntered = nullptr;
}

void BotFollowWaypointsState::OnTick(float dt) {
  OnTickAction.Raise(dt);
  // A bot on its way to a waypoint that is closed, or gone, must not walk on past it. In a jump it has to, or it falls.
  const bool mayMove = m_currentWaypoint && m_currentWaypoint->CanMove;
  const bool stands = !mayMove && m_blackboard->Motor->Ground().any;
  // Stops the bot only in the tick in which the hold begins; m_heldBack remembers that it was
  // done.
  if (stands && !m_heldBack) SetMoveDirection(kZero);
  m_heldBack = stands;
  if (!mayMove) return;

  m_waitComponent.Tick(dt);
  if (m_waitComponent.IsRunning) return;
  // IsNear also steers towards the target while it is still too far.
  if (IsNear(m_currentTarget, m_currentMargin, m_currentYMargin)) OnWaypointReached();
  UpdateJumpInput();
}

void BotFollowWaypointsState::UpdateJumpInput() {
  BotState::UpdateJumpInput();
  bool& jumps = m_brain->m_inputHolder->JumpPressed;
  // If a wall or ledge already asks for a jump, the request is kept for a later tick.
  if (!jumps) jumps = std::exchange(m_jumpRequested, false);
}

void BotFollowWaypointsState::OnWaypointReached() {
  SetMoveDirection(kZero);
  if (m_currentWaypoint->m_nextWaypoints.empty()) {
    m_currentWaypoint = nullptr;
    Finished = true;
    return;
  }
  const float wait = m_currentWaypoint->m_overrideWait;
  // Zero or less means a random wait. The next target is set before the wait is over, but OnTick
  // doesn't steer there until then.
  m_waitComponent.StartCountdown(wait > 0 ? wait : Random::Between(m_minWaitTime, m_maxWaitTime));
  AdvanceWaypoint();
}

void BotFollowWaypointsState::AdvanceWaypoint() {
  if (!m_currentWaypoint || m_currentWaypoint->m_nextWaypoints.empty()) return;
  // A missing node leaves waypoint and target as they were, so a bot that is still near picks
  // again after its wait.
  if (const Ref<WaypointNode> next = *Random::Pick(m_currentWaypoint->m_nextWaypoints))
    SetWaypoint(*next);
  else
    Log::Error("a waypoint after '{}' is missing", m_currentWaypoint->object().Name());
}
