#pragma once

#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/time/TweenHandle.h"

// Somebody hits the ground so hard that it cracks where this stands: it shakes, dust flies, and the crack stays for a
// moment.
class CrackSetter : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float size = 2.4f;  // metres across
  };
  void Build(const Settings& settings);

  void Play();

 protected:
  void Wake() override;

 private:
  Vec3 m_size{1};
  Ref<MeshRenderer> m_crack;
  Ref<Particles> m_particle;
  TweenHandle m_crackAnim;
};
