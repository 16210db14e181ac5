#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

#include <vector>

class CheckpointManager;

// The game's two maps, from 1. Whoever goes to the other one takes everybody along, giants and bots.
class G67_World : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr int kRebirthsForMap2 = 2;

  struct Map {
    Ref<Transform> start, end;  // of the run
    Ref<Transform> giants;      // where they come from, along its forward direction
  };

  static inline Ref<G67_World> Instance;

  std::vector<Map> m_maps;
  Ref<CheckpointManager> _checkpointManager;
  Event<int> OnMapChanged;  // before anybody is there: each chooses the checkpoint where he comes to

  int GetCurrentMap() const { return _currentMap; }
  const Map& CurrentMap() const { return m_maps[static_cast<std::size_t>(_currentMap - 1)]; }
  bool GoToMap(int map);  // false, and a notice, if it isn't open yet

 protected:
  void Wake() override { Instance = *this; }

 private:
  int _currentMap = 1;
};
