#pragma once

#include "gameplay/keys/KB_RoomTrigger.h"
#include "gameplay/keys/KeyGroupRenderer.h"
#include "games/colour_bridge/Bridge_TileRenderer.h"

// A part of the course, between two walls. 0 is the colour bridge.
class Bridge_Zone : public Component {
 public:
  int m_zoneId = 0;
  std::vector<Ref<KeyGroupRenderer>> m_keyboardGroups;  // that are seen from here; others may list them, too
};

// Only the keys that the player can see from his zone are there.
class Bridge_ZoneManager : public Component {
 public:
  static inline Ref<Bridge_ZoneManager> Instance;

  std::vector<Ref<Bridge_Zone>> m_zones;
  Ref<Bridge_TileRenderer> m_bridgeRenderBatcher;

  int CurrentZone() const { return m_current; }
  void EnterZone(int id);

 protected:
  void Wake() override;
  void Begin() override { EnterZone(0); }

 private:
  void OnRoomEntered(KB_RoomTrigger& trigger);
  const Bridge_Zone* FindZone(int id) const;

  int m_current = -1;
};
