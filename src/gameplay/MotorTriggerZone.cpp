/*
 * Turns the contacts of player-tagged colliders into one enter and one exit for each motor.
 * m_insideMotors holds who is inside, so a second enter, or an exit without an enter, is ignored.
 */
#include "gameplay/MotorTriggerZone.h"

#include "characters/Character.h"
#include "engine/physics/Collider.h"

void MotorTriggerZone::TriggerEntered(Collider& other) {
  auto* motor = other.HasTag(kPlayerTag) ? other.Find<CharacterMotor>() : nullptr;
  if (!motor || std::ranges::find(m_insideMotors, motor) != m_insideMotors.end()) return;
  m_insideMotors.emplace_back(motor);
  OnMotorEnter(*motor);
}

void MotorTriggerZone::TriggerLeft(Collider& other) {
  auto* motor = other.HasTag(kPlayerTag) ? other.Find<CharacterMotor>() : nullptr;
  if (motor && std::erase(m_insideMotors, motor)) OnMotorExit(*motor);
}
