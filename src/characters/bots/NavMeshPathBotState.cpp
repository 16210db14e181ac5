#include "characters/bots/NavMeshPathBotState.h"

namespace {
constexpr float kToMesh = 5;    // how far from it both ends may be
constexpr float kPatience = 1;  // seconds
}  // namespace

void NavMeshPathBotState::OnEnter() {
  BotState::OnEnter();
  SetDestination(m_currentDestination);
}

void NavMeshPathBotState::SetDestination(Vec3 point) {
  m_currentDestination = point;
  m_path.Find(m_blackboard->Motor->Position(), point, {}, kToMesh);
  m_currentCornerIndex = m_path.Corners().size() > 1 ? 1 : 0;  // the first is where it stands, or what is below it
  m_nearest = kInfinity;
  m_heldUp = 0;
  IsCompleted = false;
}

// Where there is no way, straight ahead.
Vec3 NavMeshPathBotState::Corner() const {
  const auto corners = m_path.Corners();
  return m_currentCornerIndex < corners.size() ? corners[m_currentCornerIndex] : m_currentDestination;
}

void NavMeshPathBotState::OnTick(float dt) {
  BotState::OnTick(dt);
  if (IsCompleted) return;
  if (m_jumps && m_heldUp > kPatience / 2)
    UpdateJumpInput();
  else
    m_brain->m_inputHolder->JumpPressed = false;
  if (IsNear(Corner(), m_currentMargins, m_yMargin)) {
    IsCompleted = m_currentCornerIndex + 1 >= m_path.Corners().size();
    if (IsCompleted) return Stand();
    ++m_currentCornerIndex;
    m_nearest = kInfinity;
  } else if (IsHeldUp(dt)) {
    SetDestination(m_currentDestination);
  }
}

// Somebody is in its way, or has thrown it off: from there another way may be the right one.
bool NavMeshPathBotState::IsHeldUp(float dt) {
  const float left = FlatDistance(Corner(), m_blackboard->Motor->Position());
  if (left < m_nearest - 0.1f) {
    m_nearest = left;
    m_heldUp = 0;
  }
  return (m_heldUp += dt) > kPatience;
}
