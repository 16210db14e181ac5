/*
 * Lets a bot follow a course and loiter while its current waypoint is closed. The two states share
 * the follower's Finished flag: following sets it at a closed waypoint, and waiting clears it once
 * CanMove is on again. While waiting, the bot walks to random targets and tests its way for walls
 * and missing ground.
 */
#include "characters/bots/RouteStates.h"

#include "characters/Layers.h"
#include "characters/bots/WaypointUtil.h"
#include "engine/physics/Physics.h"

namespace {
const LayerMask kScenery = LayerMask(kDefaultLayer) | kFenceLayer;
}

void RouteFollowState::OnTick(float dt) {
  const bool closed = m_currentWaypoint && !m_currentWaypoint->CanMove && m_currentWaypoint != escalatorWaypoint;
  // In the air it keeps following, so a jump isn't broken off halfway.
  if (closed && m_blackboard->Motor->Ground().any)
    Finished = true;
  else
    BotFollowWaypointsState::OnTick(dt);
}

void RouteWaitState::OnTick(float dt) {
  m_waitComponent.Tick(dt);
  if (m_waitComponent.IsRunning) return;
  if (const Ref next = m_follow->m_currentWaypoint) {
    if (next->CanMove) m_follow->Finished = false;
    if (next->m_overrideWait == 0) return SetMoveDirection(kZero);  // here they wait in line
  }
  const Vec3 at = m_blackboard->Motor->Position(), way = Flat(Target - at);
  if (Length(way) < 1) return PickRandomTarget();
  Vec3 direction = Normalized(way);
  if (!IsPathClear(direction)) {
    direction = FindClearDirection();
    Target = at + direction * Random::Between(2.0f, 3.0f);
  }
  SetMoveDirection(direction);
}

bool RouteWaitState::IsPathClear(Vec3 direction) const {
  const Vec3 from = m_blackboard->Motor->Position() + kUp * 0.5f;
  // The second ray starts 0.5 above the position, so with the default of 2 it finds ground down to
  // 1.5 below.
  return !Physics::Raycast(from, direction, wallCheckDistance, kScenery) &&
         Physics::Raycast(from + direction * forwardCheck, -kUp, groundCheckDistance, kScenery);
}

Vec3 RouteWaitState::FindClearDirection() const {
  constexpr int kTries = 10;
  for (int i = 0; i < kTries; ++i)
    if (const Vec3 direction = WaypointUtil::RandomPlanarDirection(); IsPathClear(direction)) return direction;
  return -m_blackboard->Motor->Forward();
}
