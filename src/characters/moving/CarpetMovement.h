#pragma once

#include "characters/moving/PlinthMovementState.h"

// Flies where the camera looks, up and down too.
class CarpetMovement : public PlinthMovementState {
 public:
  float TargetSpeed = 30;
  float RotationSharpness = 5;
  bool CanEnterCarpet = false;        // while the gear is worn
  Ref<Transform> m_graphicComponent;  // the carpet, which tilts along
  float LevelPitch = 0;               // of the camera, at which it neither climbs nor sinks

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 private:
  Quat Look() const {
    return LookRotation(m_inputHolder->LookForward, m_inputHolder->LookUp) * Euler(-LevelPitch, 0, 0);
  }

  Vec3 m_direction{0};
};
