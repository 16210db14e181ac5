#pragma once

#include "games/base_stealing/weapons/Slapper_WP.h"

// Comes down a moment after the swing has begun, and shakes the ground.
class Hammer_WP : public Slapper_WP {
 public:
  void Build(const Settings& settings);

  float m_slamDelay = 0.5f;  // seconds

  void Hide() override;

 protected:
  void WeaponAction() override;

 private:
  void Slam();
};
