#pragma once

#include "characters/Character.h"
#include "characters/player/PlayerView.h"
#include "engine/physics/Collider.h"

// On a trigger where the way turns: the player's view swings along its forward direction.
class ShowsTheWay : public Component {
 protected:
  void TriggerEntered(Collider& other) override {
    const Vec3 at = transform().ToLocal(other.Position());
    const bool comesBack = at.z > std::abs(at.x);  // from where it points to
    if (other.HasTag(kPlayerTag) && !comesBack && PlayerView::Instance)
      PlayerView::Instance->SwingTo(transform().EulerAngles().y);
  }
};
