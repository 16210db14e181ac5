#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Object.h"
#include "engine/sound/SoundClip.h"

// Throws up whoever touches its trigger, always equally high, and lets them keep their speed ahead.
class BouncePad : public Component {
 public:
  Vec3 m_upDirection = kUp;
  float m_launchForce = 15;  // metres a second
  SoundClip m_bounceSound = "bounce";
  Event<> OnBounced;

 protected:
  void TriggerEntered(Collider& other) override;
};
