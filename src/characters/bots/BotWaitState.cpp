/*
 * Takes turns between a short wait and a walk to a random point nearby.
 */
#include "characters/bots/BotWaitState.h"

#include "characters/bots/WaypointUtil.h"

void BotWaitState::OnEnter() {
  Origin = m_blackboard->Motor->Position();
  PickRandomTarget();
}

void BotWaitState::OnTick(float dt) {
  m_waitComponent.Tick(dt);
  if (m_waitComponent.IsRunning) return;
  if (IsNear(Target, 1, 5)) PickRandomTarget();
  UpdateJumpInput();
}

void BotWaitState::PickRandomTarget() {
  // Measured from Origin and not from the bot, so that many picks in a row can't lead it away.
  Target = Origin + WaypointUtil::RandomPlanarDirection() * Random::Between(2.0f, 3.0f);
  SetMoveDirection(kZero);
  m_waitComponent.StartCountdown(Random::Between(0.25f, 0.5f));
}
