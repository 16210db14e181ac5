#pragma once

#include "engine/events/Event.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/TriggerRelay.h"
#include "ui/CollectibleRarity_SO.h"

// A part of the map where creatures of one rarity appear.
class TsunamiSpawnZone : public Component {
 public:
  Ref<BoxCollider> m_zone;
  int m_spawnLimit = 5;
  const CollectibleRarity_SO* m_rarity = nullptr;
  int m_currentAmount = 0;  // the game counts
  Ref<TriggerRelay> m_box;
  Event<TsunamiSpawnZone&> PlayerEnterZone, PlayerExitZone;

  void Init();
};
