#pragma once

#include "engine/objects/Component.h"

// Where the eye is, where it looks and how wide.
struct Shot {
  Vec3 at{0};
  Vec3 angles{0};  // pitch, yaw and roll in degrees
  float fieldOfView = 60;
};

// One way to look at the scene. Of those that run, the one with the highest priority shows; on a tie, the one that
// was switched on or raised last. The picture glides from one to the next.
class CameraRig : public Component {
 public:
  CameraRig& SetPriority(int priority);
  int Priority() const { return m_priority; }
  bool Showing() const;

  // Open to tweens and to direct writing.
  float m_fieldOfView = 60;
  float m_roll = 0;          // degrees
  float m_tremble = 0;       // strength; 1 is felt, 5 is wild
  float m_blendSeconds = 1;  // to glide here from another rig; 0 cuts

  static void Cut();  // whichever rig shows in the next frame, the picture doesn't glide there

  // A jolt to the picture, whichever rig shows: 1 is a good hit.
  static void Jolt(float force = 1);

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

  virtual void StartsShowing() {}
  virtual Shot Aim(float seconds) = 0;  // once a frame while it shows

 private:
  static void Direct();
  void Show(class Camera& camera, float seconds);
  static const bool s_joined;

  int m_priority = 10;
};
