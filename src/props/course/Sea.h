#pragma once

#include "engine/cameras/FixedRig.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Colour.h"
#include "engine/scenes/Scene.h"

class CharacterMotor;

// Deadly water, or something like it, as far as the eye reaches. Who falls in is seen from above until he is back: from
// behind him there would be nothing but water.
class Sea : public Component {
 public:
  struct Settings {
    float height = -9;
    Colour colour = Colour::Hex(0x1F86D6), foam = Colour::Hex(0x3A9BE6);
    float width = 900, wave = 15;  // metres; seen from high above, waves have to be longer
  };
  void Build(const Settings& settings);

 protected:
  void Frame() override;
  void TriggerEntered(Collider& other) override;

 private:
  bool IsFallingIn(const CharacterMotor& player) const;
  void LookDownAt(const CharacterMotor& player);

  Ref<Particles> m_splash;
  Ref<FixedRig> m_view;
  float m_edge = 0;  // how high he stood last
};
