#pragma once

#include "characters/checkpoints/CheckpointInfo.h"
#include "characters/player/ParkourJoystick.h"
#include "engine/cameras/OrbitRig.h"

// Brings the player's view along, behind the character. A thumb that rests on the stick doesn't run off at once.
class FaceCamera : public Component, public CheckpointAction {
 public:
  Ref<OrbitRig> m_cam;

  void Apply(const CheckpointInfo&) override {
    m_cam->Recenter();
    if (ParkourJoystick::Instance) ParkourJoystick::Instance->ResetInput();
  }
};
