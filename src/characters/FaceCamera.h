#pragma once

#include "characters/CheckpointInfo.h"
#include "engine/cameras/OrbitRig.h"

// Brings the view along, behind the character.
class FaceCamera : public Component, public CheckpointAction {
 public:
  Ref<OrbitRig> m_cam;

  void Apply(const CheckpointInfo&) override { m_cam->Recenter(); }
};
