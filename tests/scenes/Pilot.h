#pragma once

#include "characters/WaypointNode.h"
#include "engine/input/Input.h"
#include "engine/motion/CharacterMotor.h"

#include <map>

// Plays a course as a person does who can see: with keys, from waypoint to waypoint. It jumps where the ground ends,
// and only when there is something to land on. What it presses can be written down as a tape.
class Pilot {
 public:
  Pilot();

  void Frame();  // once a frame, before the game's own
  bool Arrived() const { return !m_goal; }
  const WaypointNode* Goal() const { return m_goal.Get(); }
  bool m_waits = false;  // stands still, whatever it sees

  const std::string& Tape() const { return m_tape; }

 private:
  struct Landing {
    Ref<Collider> on;
    Vec3 at{0};  // in its own space
  };
  void GoOn();
  bool FindLanding(Vec3 from, Vec3 way);
  void Steer(Vec3 way, bool jumps);
  void Hold(Key key, bool held);

  Ref<CharacterMotor> m_motor;
  Vec3 m_lastAt;
  Ref<WaypointNode> m_goal;
  Landing m_landing;
  bool m_flies = false;
  bool m_sawLanding = false;
  std::map<Key, double> m_held;
  std::string m_tape;
};
