#include "games/pet_yard/YardMaps.h"

#include "collections/CollectionDataManager.h"
#include "collections/clothes/AISkinRandomizer.h"

void YardMaps::Wake() {
  m_eggs->OnMapChanged.Add(*this, [this](const EggsData& eggs) { m_hatching->SetMap(eggs); });
  m_eggs->OnOpenEgg.Add(*this, [this](int egg) {
    m_hatching->SetEgg(egg);
    m_hatching->Show();
  });
}

const TeleportLocation& YardMaps::Here() const {
  const int location = CollectionDataManager::CurrentLocation();
  return m_locations.at(static_cast<std::size_t>(location) < m_locations.size() ? location : 0);
}

void YardMaps::GoTo(int location) {
  CollectionDataManager::SetCurrentLocation(location);
  m_toStart();
  Apply();
}

void YardMaps::SetRebirthMultiplier(float multiplier) {
  m_rebirthMultiplier = multiplier;
  ShowWorth();
}

void YardMaps::Apply() {
  const TeleportLocation& here = Here();
  for (const TeleportLocation& location : m_locations) location.m_locationGameObject->SetActive(&location == &here);
  Surroundings::Current() = m_skies.at(static_cast<std::size_t>(&here - m_locations.data()));
  const MapLayout& layout = *here.m_posHolder;
  m_eggs->PlaceEggs(layout.m_eggPos);
  m_eggs->SetMapEggs(here.m_eggsData);
  m_pets->PlaceZones(layout.m_petPos);
  m_pets->AssignPets(layout.m_petIds);
  m_skins->PlaceZones(layout.m_skinPos);
  m_skins->AssignSkins(layout.m_skinIds);
  m_wings->PlaceZones(layout.m_wingPos);
  m_wings->AssignWings(layout.m_wingsIds);
  ShowWorth();

  std::vector<Ref<Object>> bots;
  for (const AIPetDisplay* pets : m_bots->object().FindAllBelow<AIPetDisplay>())
    bots.emplace_back(*pets->object().Parent());
  AISkinRandomizer(*kSkins, bots).RandomizeAll();
  m_bots->AssignRandomPets();
}
