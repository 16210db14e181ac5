#pragma once

#include "collections/items/SkinWingShopState.h"
#include "gameplay/screen/RaceIconBar.h"

// Gives bots skins and wings by chance, and their pictures on a race's bar those faces. A map does it anew each time:
//
//   AISkinRandomizer(*kSkins, bots).RandomizeAll(bar);
class AISkinRandomizer {
 public:
  AISkinRandomizer(const SO_ShopData& skins, std::vector<Ref<Object>> bots)
      : m_skins(&skins), m_bots(std::move(bots)) {}

  void RandomizeAll(RaceIconBar* bar = nullptr) const;

 private:
  const SO_ShopData* m_skins;
  std::vector<Ref<Object>> m_bots;
};
