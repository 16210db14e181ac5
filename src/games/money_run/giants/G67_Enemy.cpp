/*
 * Rolls a giant forward and makes its sounds while it is switched on. Turning on subscribes it to
 * the manager's orders and starts its calls; turning off undoes both, since giants are used again.
 */
#include "games/money_run/giants/G67_Enemy.h"

#include "engine/time/Time.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "ui/popups/BasePopup.h"

void G67_Enemy::TurnedOn() {
  constexpr float kCallsEvery = 2.3f;
  m_calls = Every(kCallsEvery, [this] {
    if (!BasePopup::FindOpen()) m_voice->Play();
  });
  if (G67_EnemyManager::Instance) G67_EnemyManager::Instance->OnEnemiesMoving.Add(*this, &G67_Enemy::SetMoving);
}

void G67_Enemy::TurnedOff() {
  if (G67_EnemyManager::Instance) G67_EnemyManager::Instance->OnEnemiesMoving.Remove(*this);
  // Otherwise it would still count as moving when the pool lends it out again.
  m_isMoving = false;
  m_calls.Stop();
}

void G67_Enemy::Frame() {
  const bool rolls = m_isMoving && !BasePopup::FindOpen();  // whoever reads can't run
  if (rolls != m_skates->Playing()) {
    rolls ? m_skates->Play() : m_skates->Stop();
    rolls ? m_skating->Play() : m_skating->Pause();
  }
  if (rolls) transform().SetLocalPosition(transform().LocalPosition() + kForward * (_data.speed * Time::Delta()));
}
