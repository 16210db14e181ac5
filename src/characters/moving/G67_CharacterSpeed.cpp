/*
 * Keeps the player's speed as a whole number and writes it, scaled to metres a second, as the base
 * of the walking speed and, for who can climb, of the climbing speed.
 */
#include "characters/moving/G67_CharacterSpeed.h"

#include "characters/gear/GearController.h"
#include "characters/moving/PlinthTrussClimbingState.h"
#include "characters/moving/SharedSpeed.h"

void G67_CharacterSpeed::Wake() {
  Instance = *this;
  _currentSpeed = _defaultSpeed;
}

void G67_CharacterSpeed::SetSpeed(int speed) {
  _currentSpeed = speed;
  ActionChangeSpeedInit.Raise();
  if (auto* gears = object().FindBelow<GearController>(Search::All)) gears->UnequipAll();
  // In slow mode the new speed is only remembered; SetSlowMode applies it when the mode ends.
  if (!m_slow) ApplyMoveSpeed(speed + m_bonus);
}

float G67_CharacterSpeed::AddSpeed(int amount) {
  SetSpeed(_currentSpeed + amount);
  return GetCurrentSpeed();
}

void G67_CharacterSpeed::ApplyMoveSpeed(int speed) {
  const float metres = static_cast<float>(speed) * m_speedScale;
  WalkingSpeed(object()).SetBase(metres);
  if (Find<PlinthTrussClimbingState>()) ClimbingSpeed(object()).SetBase(metres);
}

void G67_CharacterSpeed::SetSlowMode(bool slow) {
  if (std::exchange(m_slow, slow) != slow) ApplyMoveSpeed(slow ? _defaultSpeed : _currentSpeed + m_bonus);
}

void G67_CharacterSpeed::ActivateSpeedBoost(int factor) {
  // A second boost is ignored until EndSpeedBoost has run.
  if (std::exchange(m_boosts, true)) return;
  // At speed 20 a factor of 3 gives a bonus of 40, so 60 is applied: 18 metres a second at a scale
  // of 0.3.
  m_bonus = _currentSpeed * (factor - 1);
  ApplyMoveSpeed(_currentSpeed + m_bonus);
}

void G67_CharacterSpeed::EndSpeedBoost() {
  m_boosts = false;
  m_bonus = 0;
  ApplyMoveSpeed(_currentSpeed);
}
