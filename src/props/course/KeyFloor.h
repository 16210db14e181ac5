#pragma once

#include "engine/scenes/Scene.h"
#include "gameplay/keys/KeyGroupRenderer.h"

// Solid ground full of keys, which stand 0.4 m above it: he wades through them. Pits are real holes:
//
//   Add<KeyboardKeyManager>("Keys").m_colors = {{Colours::Pink, Colours::Mint, Colours::Sky, Colours::Violet}};
//   Add<KeyFloor>("Hall", {.at = {0, 0, 30}, .size = {16, 60}, .pits = {{{-8, 10}, {0, 14}}}});
//
// Its object is in the middle of the ground, level with the landings beside it.
class KeyFloor : public Component {
 public:
  struct Pit {
    Vec2 from, to;  // metres from the middle; x and z
  };
  struct Settings {
    Vec3 at{0};
    Vec2 size{10, 20};  // x and z
    int colours = 0;    // of those that the KeyboardKeyManager has
    float keySize = 0.9f;
    std::vector<Pit> pits;
    Colour ground = Colours::Slate;  // shows between the keys, and in pits
    float thickness = 1;
    Vec3 turn{0};
  };
  void Build(const Settings& settings);

  Ref<KeyGroupRenderer> m_keys;  // to switch them off while nobody sees them
};
