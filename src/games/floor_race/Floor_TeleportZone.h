#pragma once

#include "characters/Visitors.h"
#include "games/floor_race/Floor_TeleportPopup.h"

// A way out of the room.
class Floor_TeleportZone : public Visitors {
 public:
  Ref<Floor_TeleportPopup> teleportPopup;

 protected:
  void Came(Collider&) override { teleportPopup->Show(); }
};
