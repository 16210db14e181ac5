#pragma once

#include "gameplay/rides/Zipline.h"

// A rope from one post to another, with a handle and a lever at its beginning that hangs the player on.
class RopeRide : public Component {
 public:
  struct Settings {
    Vec3 from{0}, to{0};  // the feet of the posts
    float seconds = 6;
    Ref<Object> player;
  };
  void Build(const Settings& settings);
};
