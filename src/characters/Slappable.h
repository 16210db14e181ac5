#pragma once

#include "engine/events/Event.h"
#include "engine/physics/Collider.h"

// Can be slapped, by whatever meets its collider. What a slap does is up to those who listen.
class Slappable : public Component {
 public:
  Event<Vec3> OnAttemptSlapped;  // with the force, in metres a second
  Ref<Collider> m_collider;      // none: the one on its object
  bool RegisterOnAwake = true;

  void Register();
  void TrySlap(Vec3 force);  // the player's shield holds it off

 protected:
  void Wake() override;
  void Destroyed() override;
};
