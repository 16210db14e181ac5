#pragma once

#include "gameplay/chases/ChaserBot.h"
#include "ui/ComponentPool.h"

// Sends toys at the player, one after another, each from a door by chance.
class G3_BotSpawner : public Component {
 public:
  std::vector<Ref<Transform>> spawnPoints;
  std::vector<Ref<ChaserBot>> m_toys;  // their templates, in turn
  float spawnRate = 1.5f;
  int maxBots = 5;
  Event<> OnDeath;  // one was shot

  void StartSpawning();
  void StopSpawning();
  void StopAllChasing() const;
  void DespawnAll();
  void Kill(ChaserBot& toy);  // counts once a life
  int Count() const;

 protected:
  void Wake() override;

 private:
  void SpawnBot();

  std::vector<ComponentPool<ChaserBot>> m_pools;
  std::size_t m_next = 0;
  TweenHandle m_spawning;
};
