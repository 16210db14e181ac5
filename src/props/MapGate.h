#pragma once

#include "collections/zones/TeleportPopupZone.h"

// A door that leads to the other maps of a game: its front looks to +z. A marker calls the player to it once he can pay
// for another map. At a wall its front is in line with that, or it would hold whoever comes along there.
struct MapGateSettings {
  Vec3 at{0};
  float yaw = 0;
  std::string sign = "Other maps";
  std::string model = "room/door";  // 6 m wide and 6.4 m high,
  float scale = 1;                  // if that makes it so large
  Ref<MapPopup> maps;
};
TeleportPopupZone& AddMapGate(const MapGateSettings& settings);
