/*
 * Keeps each zone stocked up to its limit. Begin fills the zones, then Tick runs once a second,
 * sends creatures whose time is up back to the pool and adds new ones. The counting here goes
 * through HandlePaused, which changes the list of active creatures and the zone's amount together,
 * for a creature that is laid down, carried off or out of time.
 */
#include "games/creature_yard/CreatureField.h"

#include "engine/maths/Random.h"
#include "gameplay/creatures/BrainrotVisual.h"
#include "gameplay/creatures/Brainrot_Pool.h"

namespace {
constexpr int kShortestLife = 45, kLongestLife = 90;  // seconds
}

void CreatureField::Begin() {
  // Comes before the first Spawn, which picks a mutation.
  m_creatures->BuildMutationTable();
  m_creatures->SetupBases();
  for (const auto& zone : m_zones)
    while (zone->m_currentAmount < zone->m_spawnLimit) Spawn(*zone);
  Every(1, &CreatureField::Tick);
  if (m_rain) Start(Rain());
}

void CreatureField::Tick() {
  // A copy, because HandlePaused erases from the real list while this loop runs.
  const std::vector<Ref<PlinthBaseBrainrot>> creatures = m_creatures->m_activeBrainrots;
  for (const auto& creature : creatures) {
    creature->TickTimer();
    if (creature->RemainingTime > 0) continue;
    HandlePaused(*creature, true);
    Brainrot_Pool::Instance->Return(*creature);
  }
  // At most one for each zone and tick, so a zone that lacks three is full again after three
  // seconds at the earliest.
  for (const auto& zone : m_zones)
    if (zone->m_currentAmount < zone->m_spawnLimit) Spawn(*zone);
}

void CreatureField::Spawn(TsunamiSpawnZone& zone) {
  BrainrotInteract* interact =
      m_creatures->SpawnRandomOfRarityWithMutation(zone.m_rarity->m_enum, m_creatures->PickMutation());
  if (!interact) return;
  PlinthBaseBrainrot& creature = *interact->m_brainrot;
  Vec3 at = Random::InBox(zone.m_zone->WorldBounds());
  at.y = 0;
  interact->transform().Place(at, Euler(0, Random::Between(0.0f, 360.0f), 0));
  creature.RemainingTime = Random::Between(kShortestLife, kLongestLife);
  creature.RequestPause.Remove(*this);  // it may have lived here before
  // Added before SetPaused(false), so that a request raised by that call is heard and the creature
  // is counted.
  creature.RequestPause.Add(*this, &CreatureField::HandlePaused);
  creature.SetPaused(false);
}

// Carried away, or laid down again.
void CreatureField::HandlePaused(PlinthBaseBrainrot& creature, bool paused) {
  auto& lying = m_creatures->m_activeBrainrots;
  const bool known = std::erase(lying, Ref(creature)) > 0;
  if (!paused) lying.emplace_back(creature);
  // Counts real changes only. Pausing a listed creature takes 1 off and unpausing an unlisted one
  // adds 1; pausing one that is not listed, or unpausing one that is, leaves the amount alone.
  if (known != paused) return;
  const int tier = creature.Data->RarityOrder;
  // The zone is found by the creature's rarity, not by where it lies, so m_zones must have an
  // entry for each RarityOrder that occurs; at() throws otherwise.
  m_zones.at(static_cast<std::size_t>(tier))->m_currentAmount += paused ? -1 : 1;
}

Routine CreatureField::Rain() {
  while (true) {
    co_await Seconds(m_rainEvery);
    co_await m_rain->CycleRoutine();
  }
}
