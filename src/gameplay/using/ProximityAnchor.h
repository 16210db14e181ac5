/*
 * Gives the registry the transform to track, and answers for usable things whether the player is
 * dead.
 */
#pragma once

#include "characters/KillableFlag.h"
#include "characters/moving/DeadMovementState.h"
#include "ui/markers/InteractProximityRegistry.h"

// On the player: usable things notice when he is near.
class ProximityAnchor : public Component {
 public:
  // Without an anchor in the scene, nobody counts as dead.
  static bool PlayerIsDead() { return s_player && s_player->IsDead(); }

 protected:
  void Begin() override {
    s_player = *this;
    InteractProximityRegistry::StartTracking(transform());
  }

 private:
  // Either sign is enough. A component that is missing counts as alive.
  bool IsDead() const {
    const auto* flag = Find<KillableFlag>();
    const auto* death = Find<DeadMovementState>();
    return (flag && flag->IsDead) || (death && death->StateActive());
  }

  static inline Ref<ProximityAnchor> s_player;
};
