#pragma once

#include "collections/CupPickup.h"
#include "collections/pets/AIPetRandomizer.h"
#include "collections/zones/MapZones.h"
#include "engine/graphics/Surroundings.h"

class RaceIconBar;

// The maps of a game. One at a time is there, with its ground, its sky and what is offered on it. The bots come along:
// they begin anew, in other clothes and with other pets. The player stays where he is, unless a game takes him along.
class MapController : public Component {
 public:
  MapData_SO m_maps;
  std::vector<Surroundings> m_skies;  // one for each; none: that of the scene
  // What a game doesn't have may be missing.
  Ref<MapZones> m_zones;
  Ref<CupPickup> m_cup;
  Ref<AIPetRandomizer> m_bots;  // above all bots
  Ref<RaceIconBar> m_raceBar;   // shows their faces

  // When the game begins, and on each change: what the map makes of money, walls and others is theirs to take.
  Event<const TeleportLocation&> OnMapShown;

  virtual int CurrentMap() const;
  const TeleportLocation& Here() const { return m_maps.at(static_cast<std::size_t>(CurrentMap())); }
  virtual void TeleportToMap(int map);

 protected:
  void Wake() override;
  void Begin() override { ShowMap(); }
  virtual void KeepMap(int map);  // for the next visit
  virtual void ShowMap();
  virtual void ResetBots();
};
