/*
 * Adds events to the touch handling of the engine's button, and a scale effect to press and
 * release.
 */
#include "ui/buttons/ButtonEffectLogic.h"

#include "engine/time/Tween.h"

namespace {
constexpr float kPressedScale = 1.1f;
constexpr float kPressSeconds = 0.2f;
}  // namespace

void ButtonEffectLogic::TouchEntered(const Touch& touch) {
  Button::TouchEntered(touch);
  onEnter.Raise();
}

void ButtonEffectLogic::TouchLeft(const Touch& touch) {
  Button::TouchLeft(touch);
  onExit.Raise();
}

void ButtonEffectLogic::Pressed(const Touch& touch) {
  // Goes out on the press itself, before the base button has handled it.
  if (hasSound) OnAnyClicked.Raise();
  Button::Pressed(touch);
  onDown.Raise();
  Grow(1, kPressedScale);
}

void ButtonEffectLogic::Released(const Touch& touch) {
  Button::Released(touch);
  onUp.Raise();
  Grow(kPressedScale, 1);
}

void ButtonEffectLogic::Grow(float from, float to) {
  if (!hasEffect) return;
  Transform& target = renderTransform ? *renderTransform : transform();
  // A quick release comes while the press is still growing; without this, two tweens would set the
  // same scale.
  m_growth.Stop();
  m_growth = Tween(target).ScaleTo(to).From(from).For(kPressSeconds).RealTime();
}
