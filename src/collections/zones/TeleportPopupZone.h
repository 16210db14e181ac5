#pragma once

#include "collections/zones/MapPopup.h"
#include "engine/cameras/Camera.h"
#include "gameplay/machines/MotorTriggerZone.h"

// A way to the other maps: whoever walks into it is shown them.
class TeleportPopupZone : public MotorTriggerZone {
 public:
  Ref<MapPopup> teleportPopup;
  Ref<Object> m_marker;  // calls the player once he can pay for another map, but not from high above; may be missing

 protected:
  void OnInteract() override {
    if (!teleportPopup->isShow) teleportPopup->Show();
  }
  void Frame() override {
    constexpr float kHigh = 25;  // metres
    const Camera* eye = Camera::Main();
    if (m_marker && eye) m_marker->SetActive(teleportPopup->CanOpenOne() && eye->Position().y < Position().y + kHigh);
  }
};
