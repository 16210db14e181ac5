#pragma once

#include "engine/effects/Particles.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Surroundings.h"
#include "engine/scenes/Scene.h"

// The surface of a lake of lava: red plates that drift on yellow fire. It may rise and sink. It only looks hot: who
// burns is up to the scene.
class Lava : public Component {
 public:
  struct Settings {
    Vec2 size{20};
  };
  void Build(const Settings& settings);

  Ref<Transform> m_player;  // is seen through it once it is over his head; may be missing

  // Its look, for streams and falls: for shapes with WrapTexture(kPlates).
  static constexpr float kPlates = 11;  // metres in which they repeat
  static MaterialRef Look(Vec2 drift);

 protected:
  void LateFrame() override;
  void TurnedOff() override { Dive(false); }

 private:
  void Dive(bool under);

  Vec2 m_size{0};
  Ref<Particles> m_embers;
  float m_fade = 1;
  bool m_under = false;  // the eye is below it
  Surroundings m_above;  // as they were before
};
