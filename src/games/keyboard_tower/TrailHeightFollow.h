#pragma once

#include "engine/objects/Transform.h"

// Keeps what it is on below or above somebody who moves.
class TrailHeightFollow : public Component {
 public:
  Ref<Transform> target;
  bool useRelativeHeight = false;  // off: always at fixedHeight
  float fixedHeight = 0;           // in the world
  float heightOffset = -0.5f;      // from the target

 protected:
  void LateFrame() override {
    if (!target) return;
    const Vec3 at = target->Position();
    transform().SetPosition({at.x, useRelativeHeight ? at.y + heightOffset : fixedHeight, at.z});
  }
};
