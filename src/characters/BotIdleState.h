/*
 * Makes a bot stand still by clearing its move direction on entry.
 */
#pragma once

#include "characters/BotState.h"

class BotIdleState : public BotState {
 public:
  void OnEnter() override { SetMoveDirection(kZero); }
};
