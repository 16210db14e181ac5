/*
 * Keeps the number of the current map and brings the scene in line with it. TeleportToMap stores
 * the number before it calls ShowMap, because Here() and all that ShowMap does go by CurrentMap().
 * Listeners of OnMapShown are told last, when ground, sky, zones and bots are already set.
 */
#include "collections/zones/MapController.h"

#include "collections/CollectionDataManager.h"
#include "collections/clothes/AISkinRandomizer.h"
#include "gameplay/bots/ClimberAIBase.h"

int MapController::CurrentMap() const { return CollectionDataManager::CurrentLocation(); }
void MapController::KeepMap(int map) { CollectionDataManager::SetCurrentLocation(map); }

// Before anybody begins: others reckon with the map, too.
void MapController::Wake() {
  // A kept number that is negative or past the end of the list falls back to map 0, or Here()
  // would fail.
  if (CurrentMap() < 0 || std::cmp_greater_equal(CurrentMap(), m_maps.size())) KeepMap(0);
}

void MapController::TeleportToMap(int map) {
  if (map == CurrentMap()) return;
  KeepMap(map);
  ShowMap();
}

void MapController::ShowMap() {
  const TeleportLocation& here = Here();
  here.m_locationGameObject->SetActive(true);  // first: there is always a ground under him
  for (const TeleportLocation& other : m_maps)
    if (&other != &here) other.m_locationGameObject->SetActive(false);
  // A derived class may keep its number elsewhere; this brings the shared one in line.
  CollectionDataManager::SetCurrentLocation(CurrentMap());
  // If there are skies at all, there must be one for each map, since at() throws past the end.
  if (!m_skies.empty()) Surroundings::Current() = m_skies.at(static_cast<std::size_t>(CurrentMap()));
  if (m_cup) m_cup->SetCupMultiplier(here.m_cupMultiplier);
  if (m_cup && here.m_cupPos) m_cup->transform().SetPosition(here.m_cupPos->Position());
  if (m_zones) m_zones->Show(here);
  if (m_bots) ResetBots();
  OnMapShown.Raise(here);
}

void MapController::ResetBots() {
  std::vector<Ref<Object>> bots;
  // Bots are found by their pet display, whose parent object is taken as the bot.
  for (const AIPetDisplay* pets : m_bots->object().FindAllBelow<AIPetDisplay>(Search::All))
    bots.emplace_back(*pets->object().Parent());
  for (const Ref<Object>& bot : bots) {
    auto* climber = bot->Find<ClimberAIBase>();
    // One without a climber isn't restarted, but still gets a skin below.
    if (!climber) continue;
    climber->RestartAI();
    climber->SetGlobalMultiplier(Here().m_climbMultiplier);
  }
  AISkinRandomizer(*kSkins, bots).RandomizeAll(m_raceBar.Get());
  m_bots->AssignRandomPets();
}
