#pragma once

#include "gameplay/rides/ParkedCar.h"

// A car that waits for a driver. It looks along its +z, and so does he then.
class CarPark : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    float startSeconds = 0;      // until it drives
    Ref<WaypointNode> waypoint;  // where bots wait until somebody has driven off; may be missing
  };
  void Build(const Settings& settings);
};
