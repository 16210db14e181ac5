#pragma once

#include "engine/time/TweenHandle.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Gives something for watching an advertisement, and then rests for a while.
class CooldownButton : public Component {
 public:
  Ref<Image> m_fill;  // shows what is left of the rest
  Ref<Image> m_adIcon;
  Ref<Button> m_button;
  int m_time = 60;  // seconds
  Event<> OnStart, OnEnd;

 protected:
  void Wake() override;
  void Destroyed() override { cooldownTween.Stop(); }

 private:
  void Request();
  void Reward();
  void StartCooldown();

  TweenHandle cooldownTween;
};
