#pragma once

#include "gameplay/using/EventInteract.h"

#include <functional>

// A market stall at which the player uses something, as a rule a shop. Its front looks to +z.
//
//   Add<Stall>("Speed shop", {.at = {3, 0, 2}, .offers = "Speed", .shown = {"speed-coil"}, .use = [] { ... }});
class Stall : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    std::string offers;  // the name on its button
    std::string model = "gear-stand";
    std::vector<std::string> shown;  // up to three models on its counter,
    float shownSize = 0.95f;
    float shownYaw = 0;
    std::function<void()> use;  // none: others listen to its EventInteract
  };
  void Build(const Settings& settings);
};
