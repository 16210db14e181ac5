/*
 * Turns whole-number speeds into metres a second for walking and, if present, climbing. The bought
 * speed is remembered apart from the applied one, which lets slow mode apply the default and later
 * return.
 */
#include "characters/G67_CharacterSpeed.h"

#include "characters/PlinthTrussClimbingState.h"

void G67_CharacterSpeed::Wake() {
  Instance = *this;
  _currentSpeed = _defaultSpeed;
}

void G67_CharacterSpeed::SetSpeed(int speed) {
  _currentSpeed = speed;
  ActionChangeSpeedInit.Raise();
  // In slow mode the new speed is only remembered; leaving the mode applies it.
  if (!m_slow) ApplyMoveSpeed(speed);
}

void G67_CharacterSpeed::ApplyMoveSpeed(int speed) {
  auto& walking = Get<PlinthNormalMovementState>();
  const float metres = static_cast<float>(speed) * m_speedScale;
  auto* climbing = Find<PlinthTrussClimbingState>();
  if (!m_applied) walking.MaxStableMoveSpeed = walking.MaxAirMoveSpeed = metres;
  if (!m_applied && climbing) climbing->m_climbSpeed = metres;
  // Only the difference is added, so what others added stays. From 20 to 30 is 6 to 9 metres: a
  // walk boosted to 8 becomes 11. The first call sets the speed outright, and the difference is 0.
  const float more = metres - m_applied.value_or(metres);
  walking.AddMoveSpeed(more);
  if (climbing) climbing->m_climbSpeed += more;
  m_applied = metres;
}

void G67_CharacterSpeed::SetSlowMode(bool slow) {
  if (std::exchange(m_slow, slow) != slow) ApplyMoveSpeed(slow ? _defaultSpeed : _currentSpeed);
}
