#pragma once

#include "gameplay/using/Kestrin_BaseInteract.h"
#include "gameplay/using/Kestrin_BuyType.h"

class BoxCollider;

// Something in the prison that is used by who looks at it.
class Dig_BaseInteract : public Kestrin_BaseInteract {
 public:
  Kestrin_BuyType buyType = Kestrin_BuyType::None;
  int price = 0;  // shown on the button, where it asks for money

  // By which it is looked at. It has to reach out of whatever solid things stand there, as those hide it. A collider of
  // its own object; one that needs others puts them on objects below, which lead here, too.
  BoxCollider& AddReach(Vec3 size, Vec3 centre = kZero);
  void AddOutline();  // shown while he looks at it

  // In a lesson: whether the hand points at it. It does if the arrows lead there; an open door would only be shut
  // again.
  virtual bool HelpsLearner() const;
};
