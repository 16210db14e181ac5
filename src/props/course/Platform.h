#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scene.h"

// Something to stand on. Its object is in the middle of the top, so that what is added below it stands there:
//
//   Add<Platform>("Ferry", {.at = {0, 0, 8}, .size = {4, 0.6f, 4}, .colour = Colours::Moving}).With<MovingPlatform>();
class Platform : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    Vec3 size{3, 0.6f, 3};
    Colour colour = Colours::Sky;
    Vec3 turn{0};
    Ground ground = Ground::Tiles;
  };
  void Build(const Settings& settings);
};
