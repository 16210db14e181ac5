/*
 * Moves a bot over the navigation mesh by shifting its transform directly, with motor and movement
 * controller switched off in the meantime. Each round plans a path to a random waypoint and walks
 * it, until one is reached that leads on into the course.
 */
#include "games/obby_course/NavMeshWaypointFollower.h"

#include "characters/bots/BotStateUtil.h"
#include "engine/maths/Random.h"

namespace {
constexpr float kNear = 5;  // how far from the ground's mesh a bot or a waypoint may be
constexpr float kSpeed = 5;
}  // namespace

void NavMeshWaypointFollower::OnEnter() {
  m_blackboard->Motor->Enable(false);
  m_movementController->Enable(false);
  Finish = false;
}

// Again and again, as it ends whenever the bot is hidden.
void NavMeshWaypointFollower::OnTick(float) {
  if (!m_stroll.Running()) m_stroll = Start(Stroll());
}

// The transform has moved without the motor, so the motor is placed there before it is enabled
// again.
void NavMeshWaypointFollower::OnExit() {
  m_stroll.Stop();
  m_movementComponent.StopAll();
  const Transform& place = *m_movementComponent.m_parentTransform;
  m_blackboard->Motor->Place(place.Position(), place.Rotation());
  m_blackboard->Motor->Enable();
  m_movementController->Enable();
}

Routine NavMeshWaypointFollower::Stroll() {
  while (!Finish) {
    if (Plan()) {
      co_await m_movementComponent.FollowPath(m_points, kSpeed);
      Finish = m_currentWaypoint && !m_currentWaypoint->m_nextWaypoints.empty();
    }
    if (!Finish) co_await Seconds(Random::Between(2.0f, 5.0f));
  }
}

bool NavMeshWaypointFollower::Plan() {
  const Vec3 from = m_movementComponent.m_parentTransform->Position();
  const auto isOnTheWay = [&](const Ref<WaypointNode>& node) {
    return node && BotStateUtil::CalculatePath(m_path, from, node->Position(), kNear) && m_path.Reaches();
  };
  // Shuffling makes the first reachable waypoint a random one; one listed several times is
  // likelier. The search stops there, so m_path still holds its path.
  Random::Shuffle(m_visitWaypoints);
  const auto next = std::ranges::find_if(m_visitWaypoints, isOnTheWay);
  if (next == m_visitWaypoints.end()) return false;
  m_currentWaypoint = *next;
  m_points.assign(m_path.Corners().begin(), m_path.Corners().end());
  for (Vec3& point : m_points) point.y = m_yPos;
  return true;
}
