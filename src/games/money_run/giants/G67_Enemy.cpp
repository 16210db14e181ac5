#include "games/money_run/giants/G67_Enemy.h"

#include "engine/time/Time.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "ui/popups/BasePopup.h"

void G67_Enemy::TurnedOn() {
  constexpr float kCallsEvery = 2.3f;
  m_calls = Every(kCallsEvery, [this] { m_voice->Play(); });
  if (G67_EnemyManager::Instance) G67_EnemyManager::Instance->OnEnemiesMoving.Add(*this, &G67_Enemy::SetMoving);
}

void G67_Enemy::TurnedOff() {
  if (G67_EnemyManager::Instance) G67_EnemyManager::Instance->OnEnemiesMoving.Remove(*this);
  m_isMoving = false;
  m_calls.Stop();
}

void G67_Enemy::Frame() {
  if (m_isMoving && !BasePopup::FindOpen())  // whoever reads can't run
    transform().SetLocalPosition(transform().LocalPosition() + kForward * (_data.speed * Time::Delta()));
}
