#pragma once

#include "engine/motion/CharacterMotor.h"
#include "gameplay/machines/ZoneReceiver.h"

// On a ground: how it is to walk there. On a trigger: how it is to move inside.
class WalkingMaterial : public Component {
 public:
  float m_speed = 1;
  float m_acceleration = 1;
  float m_gravityAscending = 1;
  float m_gravityDescending = 1;
};

// Knows what its character stands on and what is around it.
class MaterialController : public ZoneReceiver<WalkingMaterial> {
 public:
  float Ground(float WalkingMaterial::*value) const {
    const Collider* ground = Get<CharacterMotor>().Ground().collider.Get();
    const auto* material = ground ? ground->Find<WalkingMaterial>() : nullptr;
    return material ? material->*value : 1;
  }
  float Around(float WalkingMaterial::*value) const {
    float all = 1;
    ForEachZone([&](const WalkingMaterial& volume) { all *= volume.*value; });
    return all;
  }
};
