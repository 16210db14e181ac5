/*
 * Mirrors a slider's value in a bar's colour and a percentage, and changes an icon and the text's
 * alpha while a finger is down.
 */
#include "ui/SliderEffectLogic.h"

#include "engine/interface/Tweens.h"

void SliderEffectLogic::Begin() {
  ShowValue(slider->Value());
  slider->OnChanged.Add(*this, [this](float value) {
    if (hasEffect) ShowValue(value);
  });
  // Kept so that Released can undo the scale that Pressed sets.
  iconRestScale = icon->transform().LocalScale();
}

void SliderEffectLogic::ShowValue(float value) {
  // Only the colour is clamped: 1.5 gives pure green, but the text says 150%.
  const float share = Clamp01(value);
  fillImageSlider->SetColour({1 - share, share, 0});
  sliderText->Format("{0}%", ToInt(value * 100));
}

void SliderEffectLogic::Pressed(const Touch&) {
  onDown.Raise();
  React(iconScaleEffect, iconRotationEffect, 1);
}

void SliderEffectLogic::Released(const Touch&) {
  onUp.Raise();
  React(iconRestScale, kZero, 0);
}

void SliderEffectLogic::React(Vec3 scale, Vec3 degrees, float textAlpha) {
  if (!hasEffect) return;
  icon->transform().SetLocalScale(scale);
  icon->transform().SetLocalEulerAngles(degrees);
  StopTweens(*sliderText);
  Tween(*sliderText).FadeTo(textAlpha).For(0.5f).Ease(Ease::Linear).RealTime();
}
