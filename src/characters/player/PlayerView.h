#pragma once

#include "engine/cameras/OrbitRig.h"

// Follows the player's character, and swings by itself to where the way goes on. Until the player steers anew, the
// character then leaves the ground only by a jump: whoever just holds the stick isn't carried over an edge.
class PlayerView : public OrbitRig {
 public:
  static inline Ref<PlayerView> Instance;

  void SwingTo(float yaw);  // whoever else turns the view on the way ends it

 protected:
  void Wake() override { Instance = *this; }
  Shot Aim(float seconds) override;

 private:
  void Swing(float seconds);
  void KeepOnGround();
  Vec3 AskedWay() const;

  float m_swung = 1;  // share of the way
  float m_from = 0, m_to = 0;
  float m_set = 0;  // the yaw that it has given last
  bool m_keepsOnGround = false;
  Vec3 m_heldWay{0};
};
