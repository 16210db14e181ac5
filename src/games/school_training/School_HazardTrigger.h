#pragma once

#include "engine/effects/Particles.h"
#include "engine/physics/Collider.h"

// What kills the player, and bots where no shield would hold it off. On a trigger with one of the killing tags.
class School_HazardTrigger : public Component {
 public:
  Ref<Particles> m_splash;  // over which the player falls into it; none: it is solid

 protected:
  void TriggerEntered(Collider& other) override;
};
