/*
 * Switches the yard between its maps: the stored location picks one, its object, sky and zones are
 * shown, the worth of a coin is set anew, and the bots get random skins and pets.
 */
#include "games/pet_yard/YardMaps.h"

#include "collections/CollectionDataManager.h"
#include "collections/clothes/AISkinRandomizer.h"

const TeleportLocation& YardMaps::Here() const {
  const int location = CollectionDataManager::CurrentLocation();
  // A negative number becomes huge in the cast, so it falls back to map 0 like one past the end.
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
  // Here() refers into m_locations, so its address gives the index of the sky.
  Surroundings::Current() = m_skies.at(static_cast<std::size_t>(&here - m_locations.data()));
  m_zones->Show(here);
  ShowWorth();

  std::vector<Ref<Object>> bots;
  for (const AIPetDisplay* pets : m_bots->object().FindAllBelow<AIPetDisplay>())
    bots.emplace_back(*pets->object().Parent());
  AISkinRandomizer(*kSkins, bots).RandomizeAll();
  m_bots->AssignRandomPets();
}
