#pragma once

#include "engine/time/Tween.h"

// Tweens, pauses and calls in a row:
//
//   Sequence(*this)
//       .Then(Tween(skin).MoveLocalTo(Axis::Y, 1.8f).For(0.4f))
//       .With(Tween(skin).ScaleTo(1.2f).For(0.4f))
//       .Wait(0.2f)
//       .Then([this] { Land(); });
//
// It starts at the end of the statement, or when the variable that holds it ends, and it ends with its owner.
// A part whose target is gone leaves its time empty. On the way back of a sequence nothing is called.
class Sequence : public TweenOptions<Sequence> {
 public:
  explicit Sequence(const TweenOwner& owner);

  Sequence&& Then(const TweenStart& part);  // after all before it
  Sequence&& With(const TweenStart& part);  // together with the one before it
  Sequence&& At(float seconds, const TweenStart& part);  // beside the others
  Sequence&& Wait(float seconds);

  Sequence&& Then(std::function<void()> call);
  Sequence&& With(std::function<void()> call);
  Sequence&& At(float seconds, std::function<void()> call);

 private:
  Sequence&& Add(tweens::Part::Start start, const TweenStart& part, float at = 0);
};
