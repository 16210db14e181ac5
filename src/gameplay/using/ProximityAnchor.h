#pragma once

#include "ui/markers/InteractProximityRegistry.h"

// On the player: usable things notice when he is near.
class ProximityAnchor : public Component {
 protected:
  void Begin() override { InteractProximityRegistry::StartTracking(transform()); }
};
