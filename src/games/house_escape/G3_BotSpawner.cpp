/*
 * Sends toys out of pools, one pool for each template, and takes them back when they are shot or
 * the chase ends. A timer calls SpawnBot, which takes the templates in turn and a door by chance.
 * There has to be at least one of each.
 */
#include "games/house_escape/G3_BotSpawner.h"

#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "ui/popups/BasePopup.h"

void G3_BotSpawner::Wake() {
  constexpr int kAhead = 5;
  for (const Ref<ChaserBot>& toy : m_toys) m_pools.emplace_back(*toy, kAhead).Prewarm();
}

int G3_BotSpawner::Count() const {
  std::size_t count = 0;
  for (const auto& pool : m_pools) count += pool.Actives().size();
  return static_cast<int>(count);
}

void G3_BotSpawner::StartSpawning() {
  m_spawning.Stop();
  m_spawning = Every(spawnRate, &G3_BotSpawner::SpawnBot, 0);
}

void G3_BotSpawner::StopSpawning() {
  m_spawning.Stop();
  DespawnAll();
}

// None while the player reads: they would gather at the doors, and all come at once.
void G3_BotSpawner::SpawnBot() {
  // The limit holds for all pools together. A skipped turn doesn't use up a template.
  if (Count() >= maxBots || BasePopup::FindOpen()) return;
  ChaserBot& toy = m_pools[m_next++ % m_pools.size()].Get();
  const Transform& door = **Random::Pick(spawnPoints);
  // Placed while still inactive, so that it doesn't appear where it last was.
  toy.transform().Place(door.Position(), door.Rotation());
  toy.SetState(BotChaseState::Chase);
  toy.SetCanChase(true);
  toy.object().SetActive(true);
}

void G3_BotSpawner::StopAllChasing() const {
  for (const auto& pool : m_pools)
    for (const Ref<ChaserBot>& toy : pool.Actives())
      if (toy) toy->StopChasing();
}

void G3_BotSpawner::DespawnAll() {
  for (auto& pool : m_pools) pool.ReturnAll();
}

void G3_BotSpawner::Kill(ChaserBot& toy) {
  // A second hit on the same toy ends here, so OnDeath isn't raised twice.
  if (!toy.Running()) return;
  AudioManager::Play("toy-falls");
  for (auto& pool : m_pools) pool.Return(toy);
  OnDeath.Raise();
}
