#pragma once

#include "engine/graphics/Colour.h"
#include "engine/objects/Component.h"

struct Sky {
  Colour top = Colour::Hex(0x2E8BF0);
  Colour horizon = Colour::Hex(0xBFE8FF);
  Colour bottom = Colour::Hex(0x8FC7EE);
  float clouds = 0.9f;           // 0: none
  Colour tint = Colours::White;  // times all of it: to fade one sky out before another comes
};

// Sky, sun and air of the running scene. Every value may be changed at any time; a new scene starts with these.
struct Surroundings {
  Sky sky;

  // Where sun and sky both reach, they add up to about 1, so that things look as they were coloured.
  Vec3 sunDirection{-0.45f, -0.8f, 0.5f};  // the way its light goes
  Colour sun{0.47f, 0.41f, 0.25f};
  Colour shade{0.61f, 0.66f, 0.80f};   // light from the sky, also where the sun doesn't reach
  Colour bounce{0.57f, 0.52f, 0.52f};  // light from the ground
  bool shadows = true;

  Colour fog = Colour::Hex(0xBFE8FF);
  float fogDensity = 0.006f;  // 0: clear; 0.3: a few metres
  float farthest = 300;       // metres: what is beyond isn't drawn
  float covered = 0;          // the share of the picture, from the bottom, that an interface hides altogether

  static Surroundings& Current();
};

// The surroundings that a scene starts with, said where the scene is built:
//
//   Add<Atmosphere>("Night", {.sky = {.top = Colours::Ink}, .fogDensity = 0.02f});
class Atmosphere : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Place;
  using Settings = Surroundings;
  void Build(const Settings& settings) { m_surroundings = settings; }

 protected:
  void Wake() override { Surroundings::Current() = m_surroundings; }

 private:
  Surroundings m_surroundings;
};
