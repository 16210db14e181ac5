#pragma once

#include "engine/physics/Collider.h"

// What kills the player, and bots where no shield would hold it off. On a trigger with one of the killing tags.
class School_HazardTrigger : public Component {
 protected:
  void TriggerEntered(Collider& other) override;
};
