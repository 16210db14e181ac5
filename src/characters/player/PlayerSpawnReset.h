#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/motion/CharacterMotor.h"

// Puts the player's character elsewhere, at rest, and the view behind it.
class PlayerSpawnReset : public Component {
 public:
  static constexpr int kPriority = -10;
  static inline Ref<PlayerSpawnReset> Instance;

  Ref<CharacterMotor> PlayerMotor;
  Ref<OrbitRig> m_cam;
  Ref<Transform> m_playerSpine;  // where guide lines begin; none: the motor

  void TeleportPlayer(const Transform& target, bool faces, float yawOffset = 0);
  const Transform& Spine() const { return m_playerSpine ? *m_playerSpine : PlayerMotor->transform(); }
  static void TeleportMotor(CharacterMotor& motor, const Transform& target) {
    motor.SetBaseVelocity(kZero);
    motor.SetPosition(target.Position());
  }

 protected:
  void Wake() override;
};
