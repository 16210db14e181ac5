#pragma once

#include "engine/objects/Object.h"

#include <vector>

// Where a map has its zones, and what they offer: the same zones are placed and filled anew on every map.
class MapLayout : public Component {
 public:
  std::vector<Ref<Transform>> m_eggPos, m_petPos, m_wingPos, m_skinPos, m_shopPos;
  Ref<Transform> m_portalPos;
  std::vector<int> m_petIds, m_wingsIds, m_skinIds;  // at most as many as there are places
};
