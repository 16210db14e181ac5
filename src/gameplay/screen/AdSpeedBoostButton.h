#pragma once

#include "characters/gear/AddSpeed.h"
#include "gameplay/screen/LentForAd.h"

// Makes the player faster for a while, for an advertisement. Others lend him other things in the same way: they
// override what is given and taken back.
class AdSpeedBoostButton : public LentForAd {
 public:
  struct Settings {
    At at;
    Vec2 size{112};
    Sprite icon = "speed";
  };
  AdSpeedBoostButton() { m_event = "rw_boost_speed"; }
  void Build(const Settings& settings);

  AddSpeed m_addSpeed;
  Ref<Button> m_button;
  Ref<Image> _imageFill;  // what is left of it
  Ref<Image> _adsImage;
  float _timeDoubleSpeed = 30;  // seconds

  void RequestBoost() { Request(); }

 protected:
  virtual void ApplyBonus() { m_addSpeed.ApplyBonus(); }
  virtual void RemoveBonus() { m_addSpeed.RemoveBonus(); }

  float Seconds() const override { return _timeDoubleSpeed; }
  void Begins() override { ApplyBonus(); }
  void Ends() override { RemoveBonus(); }
  void ShowLeft() override;
};
