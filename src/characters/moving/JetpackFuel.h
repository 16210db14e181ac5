#pragma once

#include "characters/moving/JetpackState.h"

enum class FuelState { NONE, CHARGING, DRAINING };

// The fuel of a character's jetpack: it flies for as long as there is some. Disabled until a FuelBarUI shows it, as
// whoever has fuel takes off.
class JetpackFuel : public Component {
 public:
  JetpackFuel() { Enable(false); }

  float maxFuel = 8;
  float currentFuel = 8;
  float consumeRate = 1;   // a second
  float rechargeRate = 1;  // on the ground
  FuelState fuelState = FuelState::NONE;
  Ref<JetpackState> jetpackState;  // none: the one on the object

 protected:
  void Wake() override;
  void Frame() override;

 private:
  bool Grounded() const;
};
