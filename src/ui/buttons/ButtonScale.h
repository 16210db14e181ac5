#pragma once

#include "engine/interface/Touch.h"
#include "engine/time/TweenHandle.h"

// Grows under the finger, at a steady speed.
class ButtonScale : public Component, public TouchReceiver {
 public:
  Ref<Transform> _tfTarget;  // none: its own
  Vec2 _scaleValue{1, 1.1f};  // at rest, and pressed
  float _scaleSpeed = 1;     // a second
  bool _playSound = true;    // for whoever plays it

  void TouchEntered(const Touch& touch) override;
  void TouchLeft(const Touch& touch) override;
  void Pressed(const Touch& touch) override;
  void Released(const Touch& touch) override;

 protected:
  void Wake() override;

 private:
  void ScaleTo(float scale);

  bool isPressed = false;
  TweenHandle scaleTween;
};
