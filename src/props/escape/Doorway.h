#pragma once

#include "gameplay/doors/DoorOpeners.h"

// A door in the hole of a wall, made from a model with leaves. It opens away from its front, +z.
class Doorway : public Component {
 public:
  struct Settings {
    std::string model;
    Vec3 at{0};
    float yaw = 0;
    bool byHand = true;          // else it opens for a key, a switch, a code
    Ref<WaypointNode> waypoint;  // that bots don't set out for before; may be missing
  };
  void Build(const Settings& settings);

  Door& GetDoor() const { return Get<Door>(); }
};
