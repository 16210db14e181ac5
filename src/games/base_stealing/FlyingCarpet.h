/*
 * Lets its holder enter the carpet movement while it is shown, by setting CanEnterCarpet in Show
 * and clearing it in Hide.
 */
#pragma once

#include "games/base_stealing/Pilferix_CarpetMovement.h"
#include "games/base_stealing/weapons/BaseWeapon.h"

// Lets its holder fly.
class FlyingCarpet : public BaseWeapon {
 public:
  void Show() override {
    BaseWeapon::Show();
    Owner().Get<Pilferix_CarpetMovement>().CanEnterCarpet = true;
  }
  void Hide() override {
    BaseWeapon::Hide();
    Owner().Get<Pilferix_CarpetMovement>().CanEnterCarpet = false;
  }
};
