#pragma once

#include "characters/bots/WaypointNode.h"
#include "engine/input/Input.h"
#include "engine/motion/CharacterMotor.h"
#include "games/obby_course/Obby_TrafficLight.h"

#include <map>

// Plays a course as a person does who can see: with keys, from waypoint to waypoint. It jumps where the ground ends,
// and only when there is something to land on. What it presses can be written down as a tape.
class Pilot {
 public:
  // With eyes only, it never goes where the picture doesn't show the ground.
  enum class Eyes { Everywhere, Only };

  // Its tape counts from the given moment.
  explicit Pilot(double start = 0, Eyes eyes = Eyes::Everywhere);

  void Frame();                                              // once a frame, before the game's own
  const WaypointNode* Goal() const { return m_goal.Get(); }  // none when it has arrived
  void LetGo() { Steer(kZero, false); }
  void Walk(Vec3 to) { Steer(to - m_motor->Position(), false); }  // straight there, in place of a Frame

  const std::string& Tape() const { return m_tape; }

 private:
  struct Landing {
    Ref<Collider> on;
    Vec3 at{0};  // in its own space
  };
  void GoOn();
  void GoBackAfter(float seconds);
  bool MustFreeze();
  bool FindLanding(Vec3 from, Vec3 way);
  void Steer(Vec3 way, bool jumps);
  void Hold(Key key, bool held);

  Ref<CharacterMotor> m_motor;
  Ref<Obby_TrafficLight> m_light;
  double m_start;
  double m_sawWarning = -1;
  double m_wentOn = 0;
  Vec3 m_lastAt;
  Ref<WaypointNode> m_goal;
  Landing m_landing;
  Eyes m_eyes;
  bool m_flies = false;
  bool m_sawLanding = false;
  std::map<Key, double> m_held;
  std::string m_tape;
};
