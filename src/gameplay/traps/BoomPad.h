#pragma once

#include "gameplay/traps/ComesBack.h"

// Explodes under whoever can be slapped, and throws all who are near: the nearer, the farther.
class BoomPad : public ComesBack {
 public:
  BoomPad() { m_tags.push_back(kBotTag); }
  float ExplosionRadius = 4;
  float HitStrength = 18;  // metres a second in its middle, less than half of it at the edge
  float UpwardBias = 0.4f;

 protected:
  void Came(Collider& who) override;

 private:
  void Explode() const;
};
