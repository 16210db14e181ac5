#pragma once

#include "engine/physics/Body.h"

// Lets a character go limp: the parts of its figure fall and tumble, and the character follows its hips. It gets up
// where it lies. Movement states and tools only switch it.
class Ragdoll : public Component {
 public:
  bool Limp() const { return m_limp; }
  void GoLimp(Vec3 velocity = kZero);  // thrown like this
  void GetUp();

 protected:
  void TurnedOff() override;

 private:
  bool m_limp = false;
};
