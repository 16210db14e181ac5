#pragma once

#include "engine/cameras/CameraRig.h"

// Goes round a target that the player follows, turned by drags: third person, and first person at distance 0.
// It keeps clear of walls, and eases after the target so that steps, slopes and jumps don't shake the picture.
class OrbitRig : public CameraRig {
 public:
  Ref<Transform> m_target;
  Vec3 m_offset{0, 1.2f, 0};  // from the target to the point that it looks at

  float m_yaw = 0;       // degrees; where it looks, not where it stands
  float m_pitch = 15;    // down is positive
  float m_lowest = -25;  // limits of the pitch
  float m_highest = 70;
  float m_distance = 6;

  // Where the player turns it by dragging: see LookInput. An empty name leaves that direction alone.
  std::string m_yawAxis = "look x";
  std::string m_pitchAxis = "look y";

  // 0: the lowest view, 1: the highest.
  float Height() const { return InverseLerp(m_lowest, m_highest, m_pitch); }
  void SetHeight(float height) { m_pitch = Lerp(m_lowest, m_highest, height); }

  void Recenter();  // behind the target at once, as after a respawn

 protected:
  Shot Aim(float seconds) override;
};
