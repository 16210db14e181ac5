#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Layer.h"

class Gun;

// Flies straight on, and ends at the first solid thing that it meets, however thin: see Shootable.
class Bullet : public Component {
 public:
  float m_radius = 0.12f;
  float m_lives = 3;  // seconds

  // Set by the gun that shoots it.
  float speed = 0;
  LayerMask m_meets;
  Ref<Gun> m_gun;

 protected:
  void TurnedOn() override { m_flown = 0; }
  void Frame() override;

 private:
  float m_flown = 0;
};
