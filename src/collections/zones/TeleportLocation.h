#pragma once

#include "collections/items/EggsData.h"
#include "collections/zones/MapLayout.h"
#include "engine/data/Asset.h"

#include <cstdint>
#include <string>
#include <vector>

// One of the maps of a game. Its place in their list is its number in CollectionDataManager.
struct TeleportLocation {
  std::string m_locationName;
  int64_t m_cupsRequired = 0;        // are paid once
  Ref<Object> m_locationGameObject;  // all of it: active while the player is there
  float m_climbMultiplier = 1, m_moneyMultiplier = 1;
  int m_cupMultiplier = 1;
  Asset<EggsData> m_eggsData;
  Ref<Transform> m_cupPos;
  Ref<MapLayout> m_posHolder;
  Sprite m_towerSprite, m_teleportSprite;
};
using MapData_SO = std::vector<TeleportLocation>;
