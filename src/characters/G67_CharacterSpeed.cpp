#include "characters/G67_CharacterSpeed.h"

#include "characters/PlinthTrussClimbingState.h"

void G67_CharacterSpeed::Wake() {
  Instance = *this;
  _currentSpeed = _defaultSpeed;
}

void G67_CharacterSpeed::SetSpeed(int speed) {
  _currentSpeed = speed;
  ActionChangeSpeedInit.Raise();
  if (!m_slow) ApplyMoveSpeed(speed);
}

void G67_CharacterSpeed::ApplyMoveSpeed(int speed) {
  auto& walking = Get<PlinthNormalMovementState>();
  const float metres = static_cast<float>(speed) * m_speedScale;
  walking.MaxStableMoveSpeed = walking.MaxAirMoveSpeed = metres;
  if (auto* climbing = Find<PlinthTrussClimbingState>()) climbing->m_climbSpeed = metres;
}

void G67_CharacterSpeed::SetSlowMode(bool slow) {
  if (std::exchange(m_slow, slow) != slow) ApplyMoveSpeed(slow ? _defaultSpeed : _currentSpeed);
}
