#pragma once

#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"

// A treadmill to stand on, which runs by itself. What that is good for, its game says.
class Treadmill : public Component {
 public:
  static constexpr float kHeight = 0.2f;  // of the belt

  struct Settings {
    const char* sparks = "dust";  // the effect that flies off it
  };
  void Build(const Settings& settings);

  Ref<MeshRenderer> m_belt;
  Ref<Particles> m_sparks;
};
