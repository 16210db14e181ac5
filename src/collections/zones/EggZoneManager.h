#pragma once

#include "collections/items/EggsData.h"
#include "collections/zones/OfferZone.h"
#include "engine/data/Asset.h"
#include "engine/interface/Text.h"

// A nest with an egg of the map that the player is on.
class HatchEggZone : public OfferZone {
 public:
  void Build(const Settings& settings);
  void Show(const EggInfo& egg, Sprite money);

 protected:
  void Refresh() override {}  // an egg is never sold out

 private:
  Ref<Text> m_text;  // the price
};

// Zone i has egg i of the map.
class EggZoneManager : public ZoneManager {
 public:
  Event<const EggsData&> OnMapChanged;
  Event<int> OnOpenEgg;  // the player has come to this egg of the map
  Sprite m_money = "coin";  // what they cost

  void SetMapEggs(const Asset<EggsData>& eggs);
  const Asset<EggsData>& MapEggs() const { return m_currentMapEggData; }
  void PlaceEggs(const std::vector<Ref<Transform>>& places) { PlaceZones(places); }

 protected:
  void Open(OfferZone& zone) override { OnOpenEgg.Raise(zone.Index()); }

 private:
  Asset<EggsData> m_currentMapEggData;
};
