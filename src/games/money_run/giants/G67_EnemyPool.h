#pragma once

#include "games/money_run/giants/G67_Enemy.h"
#include "ui/ComponentPool.h"

#include <map>

// Lends out the giants of the game. It stands where their lane begins.
class G67_EnemyPool : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;

  static inline Ref<G67_EnemyPool> Instance;

  std::vector<Ref<G67_Enemy>> _listEnemy;  // the templates; of one type, the last counts

  G67_Enemy* Spawn(G67_EnemyType type);  // inactive, at the start of the lane; none, if there is no such type
  void Despawn(G67_Enemy& enemy);

 protected:
  void Wake() override;

 private:
  std::map<G67_EnemyType, ComponentPool<G67_Enemy>> m_pools;
};
