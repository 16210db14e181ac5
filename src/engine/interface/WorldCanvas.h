#pragma once

#include "engine/interface/Canvas.h"

// A canvas over or beside a thing in the world, for names, prices and small panels. Its front is seen looking along +z.
//
//   Add<WorldCanvas>("Name", {.at = {0, 2.2f, 0}}, [&] { nameText = Add<Text>({.text = "Bob"}); });
class WorldCanvas : public Canvas {
 public:
  struct Settings {
    Vec3 at{0};
    Vec3 turn{0};
    Vec2 size{400, 200};  // in units
    float unit = 0.01f;   // how long one is, in metres
  };
  void Build(const Settings& settings);
};
