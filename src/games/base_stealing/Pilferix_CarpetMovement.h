#pragma once

#include "characters/moving/CarpetMovement.h"
#include "games/base_stealing/CharacterInfoHolder.h"

// Flies the carpet slowly: the player where the camera looks, bots on the level.
class Pilferix_CarpetMovement : public CarpetMovement {
 public:
  Pilferix_CarpetMovement() { TargetSpeed = 5; }

  void OnEnter() override;
  void OnExit() override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 private:
  Ref<CharacterInfoHolder> m_infoHolder;
};
