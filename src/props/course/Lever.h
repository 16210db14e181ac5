#pragma once

#include "gameplay/doors/DoorOpeners.h"

// A switch to pull. It stands on the ground, and sets something going.
class Lever : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    Ref<ISwitchTarget> target;  // none: others listen to its Switch
    std::string action = "Pull";
  };
  void Build(const Settings& settings);

  Switch& GetSwitch() const { return Get<Switch>(); }
};
