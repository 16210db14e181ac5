#pragma once

#include "gameplay/creatures/BrainrotInteract.h"

// The stack of creatures on somebody's head.
class BrainrotCarrierGear : public GearBase {
 public:
  std::vector<Ref<BrainrotInteract>> m_brainrots;  // from below
  int m_capacity = 3;
  bool usingRaycastDrop = false;    // dropped, they fall onto whatever is below them;
  float yDrop = -0.5f;              // else to this height
  bool ResetPositionOnDrop = true;  // false: they stay in the air
  Event<> OnDropBrainrot;

  bool IsFull() const { return static_cast<int>(m_brainrots.size()) >= m_capacity; }
  bool Holds(const BrainrotInteract& creature) const;
  bool AddToStack(BrainrotInteract& creature);  // false: it is full
  void RemoveFromStack(const BrainrotInteract& creature);
  void DropAll();

 private:
  void Arrange();
  Vec3 LandingPlace(Vec3 from, int index) const;  // of the one that was dropped as the first, second, ...
};
