#pragma once

#include "gameplay/traps/ComesBack.h"

// A banknote on the way. Bots take it, too, and nobody else has it then.
class G67_DollarPickup : public ComesBack {
 public:
  struct Settings {
    Vec3 at{0};
    int reward = 100;
  };
  G67_DollarPickup();
  void Build(const Settings& settings);

  int _dollarReward = 100;

  void Take();  // the player has it, wherever he is

 protected:
  void Came(Collider& who) override;
};
