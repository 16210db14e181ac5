#include "games/floor_race/Floor_MapController.h"

#include "collections/CollectionDataManager.h"
#include "collections/clothes/AISkinRandomizer.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"

void Floor_MapController::Begin() {
  auto& progress = *Floor_SpeedTrainingController::Instance;
  const int last = static_cast<int>(mapData.size()) - 1;
  if (progress.CurrentMap() < 0 || progress.CurrentMap() > last) progress.SetCurrentMap(0);
  ApplyMap(progress.CurrentMap());
}

void Floor_MapController::TeleportToMap(int map) {
  auto& progress = *Floor_SpeedTrainingController::Instance;
  if (map == progress.CurrentMap()) return;
  progress.SetCurrentMap(map);
  BaseFloor_StateMachineInitializer::Instance->RecalculateMoveSpeed();
  ApplyMap(map);
}

void Floor_MapController::ApplyMap(int map) {
  const TeleportLocation& here = mapData.at(static_cast<std::size_t>(map));
  here.m_locationGameObject->SetActive(true);  // first: there is always a floor under him
  for (const TeleportLocation& other : mapData)
    if (&other != &here) other.m_locationGameObject->SetActive(false);
  CollectionDataManager::SetCurrentLocation(map);
  Surroundings::Current() = m_skies.at(static_cast<std::size_t>(map));
  m_cup->SetCupMultiplier(here.m_cupMultiplier);
  m_zones->Show(here);
  for (const auto& racer : m_racers) racer->RestartAI();
  std::vector<Ref<Object>> racers;
  for (const auto& racer : m_racers) racers.emplace_back(racer->object());
  AISkinRandomizer(*kSkins, racers).RandomizeAll(m_raceBar.Get());
  m_petSetter->AssignRandomPets();
}
