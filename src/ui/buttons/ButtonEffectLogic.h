#pragma once

#include "engine/interface/Button.h"

// The game's button: it grows under the finger, and clicks.
class ButtonEffectLogic : public Button {
 public:
  static inline Event<> OnAnyClicked;  // only those that have a sound

  Ref<Transform> renderTransform;  // what grows; none: the button itself
  bool hasEffect = true;
  bool hasSound = true;

  Event<> onEnter, onDown, onExit, onUp;

  void TouchEntered(const Touch& touch) override;
  void TouchLeft(const Touch& touch) override;
  void Pressed(const Touch& touch) override;
  void Released(const Touch& touch) override;

 private:
  void Grow(float from, float to);

  TweenHandle m_growth;
};
