#pragma once

#include "characters/gear/AddSpeed.h"
#include "core/ads/AdsManager.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Makes the player faster for a while, for an advertisement. Others lend him other things in the same way: they
// override what is given and taken back.
class AdSpeedBoostButton : public Component {
 public:
  struct Settings {
    At at;
    Vec2 size{112};
    Sprite icon = "speed";
  };
  void Build(const Settings& settings);

  where m_placement = where::rw_boost_speed;
  std::string m_event = "rw_boost_speed";
  AddSpeed m_addSpeed;
  Ref<Button> m_button;
  Ref<Image> _imageFill;  // what is left of it
  Ref<Image> _adsImage;
  float _timeDoubleSpeed = 30;  // seconds

  void RequestBoost();  // what the button does; nothing while it lasts
  bool Boosts() const { return m_boosts; }

 protected:
  void Begin() override;
  void Destroyed() override;
  virtual void ApplyBonus() { m_addSpeed.ApplyBonus(); }
  virtual void RemoveBonus() { m_addSpeed.RemoveBonus(); }

 private:
  void StartBoost();
  void EndBoost();

  TweenHandle boostTween;
  bool m_boosts = false;
};
