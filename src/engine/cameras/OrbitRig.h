#pragma once

#include "engine/cameras/CameraRig.h"
#include "engine/objects/Layer.h"

// Goes round a target and is turned by drags: third person, and first person at distance 0. It keeps clear of walls:
// pushed close, it rises above the target. It eases after him, so that steps, slopes and jumps don't shake the picture.
class OrbitRig : public CameraRig {
 public:
  Ref<Transform> m_target;
  Vec3 m_offset{0, 2.6f, 0};  // from the target to the point that it goes round; above a head it shows more of the way

  float m_yaw = 0;       // degrees; where it looks
  float m_pitch = 17;    // down is positive
  float m_lowest = -30;  // limits of the pitch
  float m_highest = 75;
  float m_distance = 6.3f;
  float m_pitchSpeed = 0.5f;              // of that at which it turns: the way is rarely up or down; 1 for first person
  LayerMask m_obstacles = kDefaultLayer;  // what it doesn't look through

  // What turns it: see LookInput. An empty name leaves that angle alone.
  std::string m_yawAxis = "look x";
  std::string m_pitchAxis = "look y";

  // The pitch as a share: 0 is the lowest view, 1 the highest.
  float Height() const { return InverseLerp(m_lowest, m_highest, m_pitch); }
  void SetHeight(float height) { m_pitch = Lerp(m_lowest, m_highest, height); }

  void Recenter();  // behind the target at once, as after a respawn

  float ShownDistance() const { return m_shownDistance; }  // near walls less than m_distance: fade who is in the way

 protected:
  void StartsShowing() override { m_cut = true; }
  Shot Aim(float seconds) override;

 private:
  Vec3 Goal() const;
  void Follow(Vec3 goal, float seconds);
  float SteepestPitch() const;  // that no ceiling is in the way of
  float ClearPitch(float pitch) const;  // at which no wall pushes it into the target's head
  float ClearDistance(Vec3 from, Vec3 direction, float radius) const;
  float SeenFrom(Vec3 direction) const;
  float Lowered(float distance) const;
  bool LooksAtWall(float pitch) const;

  Vec3 m_lastGoal{0};
  Vec3 m_centre{0};     // eases after the target
  Vec2 m_angles{0};     // pitch and yaw, which ease after what was asked for
  float m_flatter = 0;  // degrees less than it should look down
  float m_steeper = 0;  // degrees more
  float m_lower = 0;    // share of the offset that is left out
  float m_down = 0;     // degrees that it looks further down than it stands
  float m_shownDistance = 0;
  bool m_cut = true;  // nothing eases in the next frame
};
