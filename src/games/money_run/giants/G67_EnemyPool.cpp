/*
 * Keeps one pool for each type of giant, made in Wake from the templates listed by then. Despawn
 * puts a giant back at the lane's beginning before returning it.
 */
#include "games/money_run/giants/G67_EnemyPool.h"

void G67_EnemyPool::Wake() {
  Instance = *this;
  for (const Ref<G67_Enemy>& original : _listEnemy) m_pools[original->_data.type].Configure(*original, 0);
}

G67_Enemy* G67_EnemyPool::Spawn(G67_EnemyType type) {
  const auto pool = m_pools.find(type);
  return pool == m_pools.end() ? nullptr : &pool->second.Get(&object());
}

void G67_EnemyPool::Despawn(G67_Enemy& enemy) {
  enemy.transform().SetLocalPosition(kZero);
  if (const auto pool = m_pools.find(enemy._data.type); pool != m_pools.end()) pool->second.Return(enemy);
}
