/*
 * Turns what a bot's state wants into move and jump input.
 */
#include "characters/bots/BotState.h"

void BotState::SetMoveDirection(Vec3 direction) {
  // Distance doesn't count, only direction: (3, 5, 4) becomes (0.6, 0, 0.8).
  m_brain->m_inputHolder->Move = Normalized(Flat(direction));
  m_brain->UpdateInput();
}

void BotState::UpdateJumpInput() {
  const CharacterMotor& motor = *m_blackboard->Motor;
  m_brain->m_inputHolder->JumpPressed = (motor.Walled() && motor.Ground().any) || motor.Ground().onLedge;
}

bool BotState::IsNear(Vec3 target, float maxHorizontal, float maxVertical) {
  const Vec3 offset = target - m_blackboard->Motor->Position();
  // Arriving leaves the old input in place, so the caller has to stop the bot.
  if (Length(Flat(offset)) <= maxHorizontal && std::abs(offset.y) <= maxVertical) return true;
  SetMoveDirection(offset);
  return false;
}
