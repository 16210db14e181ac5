/*
 * Stands still: entering clears the move input, and nothing here sets it again.
 */
#pragma once

#include "characters/bots/BotState.h"

class BotIdleState : public BotState {
 public:
  void OnEnter() override { SetMoveDirection(kZero); }
};
