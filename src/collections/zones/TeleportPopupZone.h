#pragma once

#include "collections/zones/MapPopup.h"
#include "gameplay/machines/MotorTriggerZone.h"

// A way to the other maps: whoever walks into it is shown them.
class TeleportPopupZone : public MotorTriggerZone {
 public:
  Ref<MapPopup> teleportPopup;
  Ref<Object> m_marker;  // calls the player once he can pay for another map; may be missing

 protected:
  void OnInteract() override {
    if (!teleportPopup->isShow) teleportPopup->Show();
  }
  void Frame() override {
    if (m_marker) m_marker->SetActive(teleportPopup->CanOpenOne());
  }
};
