#pragma once

#include "characters/moving/JetpackFuel.h"
#include "engine/interface/Image.h"

// Shows the fuel of a jetpack, full whenever it appears. Only while it is seen there is any fuel to count.
class FuelBarUI : public Component {
 public:
  struct Settings {
    At at;
    Ref<JetpackFuel> fuel;
  };
  void Build(const Settings& settings);

  void UseJetpack(bool worn);  // appears with a full tank, or ends the flight

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void Frame() override;

 private:
  Ref<JetpackFuel> m_fuel;
  Ref<Image> m_fuelImage;
};
