#pragma once

#include "characters/checkpoints/CheckpointInfo.h"
#include "engine/motion/CharacterMotor.h"

enum class FacingOrientation { Forward, Up, Right, Backward, Down, Left };

// Drops its character from rest onto the checkpoint, not always on the same spot, looking along one of its directions.
class FaceMotorVelocity : public Component, public CheckpointAction {
 public:
  FacingOrientation m_facingOrientation = FacingOrientation::Forward;

  void Apply(const CheckpointInfo& info) override;
};
