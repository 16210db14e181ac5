#pragma once

#include "gameplay/waves/GTS_Tsunami.h"
#include "ui/PoolRegistry.h"

#include <map>

// Lends out the waves of a scene, and knows those that are on their way.
class GTS_TsunamiPool : public PoolRegistry {
 public:
  static constexpr int kPriority = WakeOrder::Registers;

  static inline Ref<GTS_TsunamiPool> Instance;

  std::vector<Ref<GTS_Tsunami>> _listTsunami;      // the templates; of one kind, the last counts
  std::vector<Ref<GTS_Tsunami>> m_activeTsunamis;  // out on the map

  // Inactive: place it, then send it. None, if the scene has no such kind.
  GTS_Tsunami* Get(GTS_TsunamiType kind);
  void Send(GTS_Tsunami& wave);  // from now on it is active, and others see it coming
  using PoolRegistry::Return;
  void Return(GTS_Tsunami& wave);  // ends its way, too

 protected:
  void Wake() override;

 private:
  std::map<GTS_TsunamiType, ComponentPool<GTS_Tsunami>> m_pools;
};
