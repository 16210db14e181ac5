#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/scenes/Scene.h"
#include "gameplay/creatures/TsunamiSpawnZone.h"

// The way out. In its own frame it begins at 0, goes on towards -z and is level: nine strips on which creatures lie,
// the rarer the farther out. Before each there is a ditch: who stands on its floor lets whatever comes pass over him.
class Strips : public Component {
 public:
  static constexpr std::array<float, 9> kLengths{14, 16, 18, 20, 24, 28, 32, 36, 36};
  static constexpr int kCount = static_cast<int>(kLengths.size());
  static constexpr float kWidth = 32, kDitch = 6, kDepth = 1.6f, kRamp = 2;
  static constexpr int kOnEach = 8, kOnLast = 3;  // creatures

  static constexpr float DitchAt(int strip) {  // its edge towards home
    float z = 0;
    for (int i = 0; i < strip; ++i) z -= kDitch + kLengths[static_cast<std::size_t>(i)];
    return z;
  }
  static constexpr float End() { return DitchAt(kCount); }

  struct Settings {
    Vec3 at{0};
    float slope = 0;  // degrees by which it rises outwards
    Colour earth = Colours::Sand;
  };
  void Build(const Settings& settings);

  std::vector<Ref<TsunamiSpawnZone>> m_zones;

 private:
  void Lay(MeshData& look, Vec2 from, Vec2 to, Colour colour);
  void AddZone(int strip);
};

// A safe way beside the first ditches: sunken, with glass above, and a door at each of them.
class GlassTunnel : public Component {
 public:
  static constexpr int kWaysOut = 5;
  static constexpr float kWidth = 4.2f;
  static constexpr float kFrom = Strips::kWidth / 2;  // it lies beyond this x

  struct Settings {
    Vec3 entrance{0};  // in the world: where its ramp begins
    Colour earth = Colours::Sand;
  };
  void Build(const Settings& settings);

  std::vector<Ref<Object>> m_doors;

 private:
  void AddDoor(Vec3 at, Vec3 size);
  void AddWalls();
  void AddGlass();
};
