#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/motion/CharacterMotor.h"

// Puts the player's character elsewhere, at rest, and the view behind it. Whoever has left the world is brought back:
// he is 20 m below where he stood last, and nothing is left that he could fall onto or into.
class PlayerSpawnReset : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<PlayerSpawnReset> Instance;

  Ref<CharacterMotor> PlayerMotor;
  Ref<OrbitRig> m_cam;
  Ref<Transform> m_playerSpine;       // where guide lines begin; none: the motor
  std::function<void()> m_bringBack;  // none: to where he began

  void TeleportPlayer(const Transform& target, bool faces, float yawOffset = 0);
  void TeleportPlayer(Vec3 position, Quat rotation);
  const Transform& Spine() const { return m_playerSpine ? *m_playerSpine : PlayerMotor->transform(); }
  static void TeleportMotor(CharacterMotor& motor, const Transform& target) {
    motor.SetBaseVelocity(kZero);
    motor.SetPosition(target.Position());
  }

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void LookForHim();
  bool IsLost() const;

  Vec3 m_firstPosition{0};
  Quat m_firstRotation = kNoRotation;
  float m_stoodAt = 0;  // the height
};
