#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "games/base_stealing/BaseRespawn.h"

// A vehicle that falls to pieces when its driver dies, and is whole again when he comes back.
class VehicleBreakApart : public Component {
 public:
  std::vector<Ref<Body>> m_parts;  // kinematic, while it is whole
  std::vector<Ref<Collider>> m_colliders;
  Ref<Animator> m_anim;
  float m_minExplosionForce = 200, m_maxExplosionForce = 500;

 protected:
  void Wake() override;

 private:
  Routine Break();
  void Restore();
  void SetWhole(bool whole);

  std::vector<Place> m_places;  // of the parts below their parents
};
