#pragma once

#include "engine/maths/Random.h"
#include "engine/objects/Component.h"

// Where bots are safe from giants.
class G67_HidePlace : public Component {
 public:
  float radius = 2;

  Vec3 RandomPoint() const {
    const Vec2 away = radius * Random::InDisc();
    return Position() + Vec3(away.x, 0, away.y);
  }
};
