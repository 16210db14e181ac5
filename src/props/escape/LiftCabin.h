#pragma once

#include "gameplay/rides/Lift.h"

// A cabin with doors at its front, +z, and a lever beside it.
class LiftCabin : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    Vec3 way{0, 6, 0};
    float seconds = 10;
    Ref<WaypointNode> in, out;  // where bots get in and out; may be missing
  };
  void Build(const Settings& settings);

  Lift& GetLift() const { return *m_lift; }

 private:
  Ref<Lift> m_lift;
};
