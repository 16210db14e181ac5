#pragma once

#include "engine/objects/Object.h"

// Something that pushes whoever is there. A character's own steering works against it: on the ground it takes a speed
// of about 12 to move one by a metre a second.
class PushingZone : public Component {
 public:
  Vec3 LocalDirection = kForward;
  float Speed = 3;

  Vec3 GetVelocity() const { return transform().DirectionToWorld(Normalized(LocalDirection)) * Speed; }
};
