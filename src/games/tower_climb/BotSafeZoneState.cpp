/*
 * Keeps a hiding bot still and decides when it may go: after a random timeout, when perception
 * holds no worm, or ExitBufferTime after the worm was seen to be past.
 */
#include "games/tower_climb/BotSafeZoneState.h"

void BotSafeZoneState::OnEnter() {
  m_canLeave = m_wormPassed = false;
  m_buffer = m_elapsed = 0;
  m_timeout = Random::Between(MinTimeout, MaxTimeout);
  SetMoveDirection(kZero);
  if (SafeZoneTracker) SafeZoneTracker->SetInSafeZone(true);
}

void BotSafeZoneState::OnTick(float dt) {
  m_elapsed += dt;
  const TowerWorm* worm = Perception->Worm();
  if (m_elapsed >= m_timeout || !worm) {
    m_canLeave = true;
    return;
  }
  // Kept once true: the buffer runs on even if the worm turns back.
  m_wormPassed = m_wormPassed || IsWormPast(*worm);
  if (m_wormPassed && (m_buffer += dt) >= ExitBufferTime) m_canLeave = true;
}

bool BotSafeZoneState::IsWormPast(const TowerWorm& worm) const {
  constexpr float kBelow = 1.5f;
  switch (worm.State()) {
    case WormState::Returning: return true;
    case WormState::ChasingDown:
    case WormState::Lingering: return worm.Position().y < m_blackboard->Motor->Position().y - kBelow;
    default: return false;
  }
}

void BotSafeZoneState::OnExit() {
  if (FleeState) FleeState->LeaveSafeZone();
  if (SafeZoneTracker) SafeZoneTracker->SetInSafeZone(false);
}
