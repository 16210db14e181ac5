/*
 * Waits, walks to a point near its origin and waits again. OnEnter has to run before OnTick, as it
 * sets both points.
 */
#pragma once

#include "characters/bots/BotBlackboardTimer.h"
#include "characters/bots/BotState.h"

// Loiters about where it was entered.
class BotWaitState : public BotState {
 public:
  Vec3 Origin{0};
  Vec3 Target{0};

  void OnEnter() override;
  void OnTick(float dt) override;

 protected:
  void PickRandomTarget();

  BotBlackboardTimer m_waitComponent;
};
