/*
 * Moves two walls together and apart in an endless routine. The open positions are read once, in
 * the first cycle, and switching off puts the walls back there.
 */
#include "gameplay/machines/ClosingWalls.h"

Routine ClosingWalls::CloseCycle() {
  if (!std::exchange(m_known, true)) {
    m_left = leftWall->LocalPosition();
    m_right = rightWall->LocalPosition();
  }
  const Vec3 way{moveDistance, 0, 0};
  for (;;) {
    // Not awaited: it runs as long as the right wall's tween, which is awaited for both.
    Tween(*leftWall).MoveLocalTo(m_left + way).For(closeDuration).InSteps();
    co_await Tween(*rightWall).MoveLocalTo(m_right - way).For(closeDuration).InSteps();
    Tween(*leftWall).MoveLocalTo(m_left).For(openDuration).InSteps();
    co_await Tween(*rightWall).MoveLocalTo(m_right).For(openDuration).InSteps();
  }
}

void ClosingWalls::TurnedOn() {
  // Until the first cycle has begun, starting it is left to Begin.
  if (m_known) Start(CloseCycle());
}

void ClosingWalls::TurnedOff() {
  for (const Ref<Transform>& wall : {leftWall, rightWall})
    if (wall) StopTweens(*wall);
  if (!m_known || !leftWall || !rightWall) return;
  leftWall->SetLocalPosition(m_left);
  rightWall->SetLocalPosition(m_right);
}
