#pragma once

#include "engine/motion/CharacterMotor.h"

// What a weapon has placed in the world, and which spares whoever placed it.
class WeaponAbility {
 public:
  virtual ~WeaponAbility() = default;
  virtual void SetOwner(CharacterMotor& owner) = 0;
};
