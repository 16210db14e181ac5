#pragma once

#include "engine/physics/Collider.h"
#include "games/money_run/giants/G67_Enemy.h"

// On a trigger that reaches ahead of a bot: it has seen a giant, until somebody has reacted to that.
class G67_EnemyDetector : public Component {
 public:
  bool detected = false;

 protected:
  void TriggerEntered(Collider& other) override { detected |= other.HasTag(kGiantTag); }
  void TriggerStays(Collider& other) override { detected |= other.HasTag(kGiantTag); }
};
