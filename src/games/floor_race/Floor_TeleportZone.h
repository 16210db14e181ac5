#pragma once

#include "characters/Visitors.h"
#include "games/floor_race/Floor_TeleportPopup.h"

// A way out of the room.
class Floor_TeleportZone : public Visitors {
 public:
  Ref<Floor_TeleportPopup> teleportPopup;
  Ref<Object> m_marker;  // calls the player once he can pay for another room

 protected:
  void Came(Collider&) override { teleportPopup->Show(); }
  void Frame() override {
    if (const bool calls = teleportPopup->CanOpenOne(); calls != m_marker->ActiveSelf()) m_marker->SetActive(calls);
  }
};
