#pragma once

#include "engine/interface/Slider.h"
#include "engine/interface/Text.h"

// Beside a slider: its bar goes from red to green, a text tells the share, and an icon ducks under the finger.
class SliderEffectLogic : public Component, public TouchReceiver {
 public:
  Event<> onEnter, onDown, onExit, onUp;
  bool hasEffect = true;
  Ref<Slider> slider;
  Ref<Image> fillImageSlider;
  Ref<Graphic> icon;
  Ref<Text> sliderText;
  Vec3 iconRotationEffect{0, 0, 20};
  Vec3 iconScaleEffect{0.9f, 0.9f, 0.9f};

  void TouchEntered(const Touch&) override { onEnter.Raise(); }
  void TouchLeft(const Touch&) override { onExit.Raise(); }
  void Pressed(const Touch& touch) override;
  void Released(const Touch& touch) override;

 protected:
  void Begin() override;

 private:
  void ShowValue(float value);
  void React(Vec3 scale, Vec3 degrees, float textAlpha);

  Vec3 iconRestScale{1};
};
