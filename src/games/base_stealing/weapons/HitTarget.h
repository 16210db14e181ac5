#pragma once

#include "engine/motion/CharacterMotor.h"

struct PlayerHitInfo {
  Ref<CharacterMotor> m_owningActor;  // who hits; may be none
  Vec3 m_hitDir{0};                   // only its direction counts
  float m_hitForce = 0;               // metres a second
  float m_stunTime = 0;
};

// Can be hit by weapons. Whoever hits asks first.
class HitTarget {
 public:
  virtual ~HitTarget() = default;
  virtual bool CanBeHit() const = 0;
  virtual void Hit(const PlayerHitInfo& info) = 0;
};
