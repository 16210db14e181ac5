#pragma once

#include "engine/objects/Component.h"

// Where the eye is, where it looks and how wide.
struct Shot {
  Vec3 at{0};
  Quat turn = kNoRotation;
  float fieldOfView = 60;
};

// One way to look at the scene. Of those that run, the one with the highest priority shows; on a tie, the one that
// was switched on or raised last. The picture glides from one to the next.
class CameraRig : public Component {
 public:
  void SetPriority(int priority);
  int Priority() const { return m_priority; }
  bool Showing() const;

  // Open to tweens and to direct writing.
  float m_fieldOfView = 60;
  float m_roll = 0;          // degrees
  float m_blendSeconds = 1;  // to glide here from another rig; 0 cuts

 protected:
  virtual Shot Aim(float seconds) = 0;  // once a frame while it shows or is glided from

 private:
  int m_priority = 10;
};
