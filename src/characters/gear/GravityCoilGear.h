#pragma once

#include "characters/gear/GearBase.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "engine/sound/SoundClip.h"

// Makes its wearer lighter: he jumps higher and falls slowly.
class GravityCoilGear : public GearBase {
 public:
  float m_gravityMultiplier = 0.4f;
  SoundClip m_boing = "bounce";  // with each jump of the player

  void OnSetup() override;
  void Equip() override;
  void Unequip() override;

 private:
  Ref<PlinthNormalMovementState> m_normalMovement;
  Vec3 m_gravity{0};  // without it
  bool m_isPlayer = false;
};
