/*
 * Compares positions at intervals and adds up the time in which the motor has speed but the way
 * covered is short.
 */
#include "characters/bots/CheckStuckComponent.h"

namespace {
constexpr float kTriesToMove = 0.2f;  // metres a second
}

void CheckStuckComponent::ResetCheck() {
  m_sinceLook = m_stuckTime = 0;
  m_lastPosition = transform->Position();
}

bool CheckStuckComponent::UpdateCheck(float dt) {
  m_sinceLook += dt;
  if (m_sinceLook < checkInterval) return false;
  m_sinceLook = 0;
  const Vec3 way = transform->Position() - m_lastPosition;
  m_lastPosition = transform->Position();
  // By default less than 1 metre between looks counts; three such looks in a row give true, and
  // one good look starts over.
  const bool stuck =
      Length(IgnoreY ? Flat(way) : way) < minDistancePerSecond && Length(Motor->Velocity()) > kTriesToMove;
  m_stuckTime = stuck ? m_stuckTime + checkInterval : 0;
  if (m_stuckTime < stuckTimeToDie) return false;
  m_stuckTime = 0;
  return true;
}
