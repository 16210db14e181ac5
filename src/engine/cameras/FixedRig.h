#pragma once

#include "engine/cameras/CameraRig.h"

// Looks from where its object is, along its forward direction or at a target: cutscenes, close-ups, shops.
class FixedRig : public CameraRig {
 public:
  Ref<Transform> m_lookAt;

 protected:
  Shot Aim(float seconds) override;
};
