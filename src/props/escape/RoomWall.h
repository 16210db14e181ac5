#pragma once

#include "engine/graphics/Colour.h"
#include "engine/scenes/Scene.h"

#include <optional>

// A wall with holes for doors and pictures of the outside. It stands on its place, along its own x.
//
//   Add<RoomWall>("Wall", {.at = {0, 0, 5}, .length = 20, .holes = {{.at = -7.5f}}});
class RoomWall : public Component {
 public:
  struct Hole {
    float at = 0;  // its middle, from that of the wall
    float width = 2.5f;
    float height = 3.5f;
  };
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    float length = 10;
    float height = 4;
    Colour colour = Colours::Cloud;
    std::vector<Hole> holes;     // from left to right
    std::optional<Colour> trim;  // of the strips along its foot and top; none: shades of its own
  };
  void Build(const Settings& settings);
};

// Unseen, from one corner to the other: keeps characters in, and lets cameras look through.
Object& AddFence(Vec3 from, Vec3 to);
