#pragma once

#include "games/base_stealing/weapons/BaseWeapon.h"

// Makes its holder lighter: he jumps higher and falls slowly.
class ToggleAbility_WP : public BaseWeapon {
 public:
  static constexpr float kLess = 0.4f;  // of his weight

  void Show() override {
    BaseWeapon::Show();
    Owner().AddGravityMultiplier(-kLess);
    if (Owner().IsPlayer()) Owner().SetGroundedListener(true);
  }
  void Hide() override {
    BaseWeapon::Hide();
    Owner().AddGravityMultiplier(kLess);
    if (Owner().IsPlayer()) Owner().SetGroundedListener(false);
  }
};
