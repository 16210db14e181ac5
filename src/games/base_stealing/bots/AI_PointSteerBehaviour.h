#pragma once

#include "characters/bots/BotState.h"

// Goes wherever the bot's decisions send it.
class AI_PointSteerBehaviour : public BotState {
 public:
  bool JumpRequested = false;  // one jump, in the next frame

  void SteerTowards(Vec3 point) { SetMoveDirection(point - m_blackboard->Motor->Position()); }
  void ClearInputs() {
    JumpRequested = false;
    m_brain->m_inputHolder->Move = kZero;
  }

  void OnTick(float) override { m_brain->m_inputHolder->JumpPressed = std::exchange(JumpRequested, false); }
};
