#pragma once

#include "characters/gear/AddSpeed.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Makes the player faster for a while, for an advertisement.
class AdSpeedBoostButton : public Component {
 public:
  struct Settings {
    At at;
    Vec2 size{112};
  };
  void Build(const Settings& settings);

  AddSpeed m_addSpeed;
  Ref<Button> m_button;
  Ref<Image> _imageFill;  // what is left of it
  Ref<Image> _adsImage;
  float _timeDoubleSpeed = 30;  // seconds

 protected:
  void Begin() override;
  void Destroyed() override;
  virtual void ApplyBonus() { m_addSpeed.ApplyBonus(); }
  virtual void RemoveBonus() { m_addSpeed.RemoveBonus(); }

 private:
  void RequestBoost();
  void StartBoost();
  void EndBoost();

  TweenHandle boostTween;
  bool m_boosts = false;
};
