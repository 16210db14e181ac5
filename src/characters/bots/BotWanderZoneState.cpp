/*
 * Sends a bot to random points in a box, with a wait before each walk. Two countdowns run side by
 * side: one holds the bot still, the other gives up a target it can't reach.
 */
#include "characters/bots/BotWanderZoneState.h"

#include "engine/maths/Random.h"

namespace {
constexpr float kPatience = 10;  // seconds
}

void BotWanderZoneState::SetFastMode(bool fast) {
  MinWait = fast ? 2.0f : 0.25f;
  MaxWait = fast ? 10.0f : 1.0f;
}

void BotWanderZoneState::OnEnter() {
  m_moveTimes = 0;
  if (OnActiveChanged) OnActiveChanged(true);
}

void BotWanderZoneState::OnExit() {
  if (OnActiveChanged) OnActiveChanged(false);
}

void BotWanderZoneState::OnTick(float dt) {
  m_timer.Tick(dt);
  m_waitComponent.Tick(dt);
  if (m_waitComponent.IsRunning) return;
  // Target.y stays 0, hence the wide margin for height. On the very first tick m_timer isn't
  // running, so a target is picked at once.
  if (IsNear(Target, 1, 100) || !m_timer.IsRunning) PickNewTarget();
  UpdateJumpInput();
}

void BotWanderZoneState::PickNewTarget() {
  Target.x = Random::Between(ZoneBounds.min.x, ZoneBounds.max.x);
  Target.z = Random::Between(ZoneBounds.min.z, ZoneBounds.max.z);
  SetMoveDirection(kZero);
  m_waitComponent.StartCountdown(Random::Between(MinWait, MaxWait));
  // The wait counts too: after 1 second of it, 9 are left for the walk.
  m_timer.StartCountdown(kPatience);
  ++m_moveTimes;
}
