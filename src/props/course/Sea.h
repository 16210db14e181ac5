#pragma once

#include "engine/effects/Particles.h"
#include "engine/graphics/Colour.h"
#include "engine/scenes/Scene.h"

// Deadly water, or something like it, as far as the eye reaches.
class Sea : public Component {
 public:
  struct Settings {
    float height = -9;
    Colour colour = Colour::Hex(0x1F86D6), foam = Colour::Hex(0x3A9BE6);
    float width = 900, wave = 15;  // metres; seen from high above, waves have to be longer
  };
  void Build(const Settings& settings);

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  Ref<Particles> m_splash;
};
