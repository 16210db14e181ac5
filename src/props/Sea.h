#pragma once

#include "engine/effects/Particles.h"
#include "engine/scenes/Scene.h"

// Deadly water as far as the eye reaches.
class Sea : public Component {
 public:
  struct Settings {
    float height = -9;
  };
  void Build(const Settings& settings);

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  Ref<Particles> m_splash;
};
