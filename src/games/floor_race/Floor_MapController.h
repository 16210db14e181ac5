#pragma once

#include "collections/CupPickup.h"
#include "collections/pets/AIPetRandomizer.h"
#include "collections/zones/MapZones.h"
#include "engine/graphics/Surroundings.h"
#include "gameplay/screen/RaceIconBar.h"
#include "games/floor_race/Floor_AICharacter.h"

// The rooms of a floor race. All have the same track, so that the player can stay where he is when another one appears
// around him.
class Floor_MapController : public Component {
 public:
  MapData_SO mapData;
  std::vector<Surroundings> m_skies;  // one for each
  Ref<MapZones> m_zones;
  Ref<CupPickup> m_cup;
  Ref<RaceIconBar> m_raceBar;
  Ref<AIPetRandomizer> m_petSetter;  // above all racers
  std::vector<Ref<Floor_AICharacter>> m_racers;

  void TeleportToMap(int map);

 protected:
  void Begin() override;

 private:
  void ApplyMap(int map);
};
