#pragma once

#include "engine/animation/Animator.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "gameplay/using/InteractObj.h"

// The cake that she had baked for herself. Whoever takes it eats it in his hand.
class G3_Cake : public InteractObj {
 public:
  Ref<Transform> cake;  // the part that is taken off its plate
  Ref<Transform> hand;
  AnimatorRef playerAnimator;
  Ref<Particles> particle;  // crumbs
  Event<> OnTaken;

  void Interact() override;
  void FinishCake();  // nothing is left of it

 private:
  void SetEating(bool eats) const;
};
