#pragma once

#include "characters/ShieldComponent.h"
#include "engine/time/TweenHandle.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Puts up the player's shield for a while, for an advertisement, and shows how long it still holds.
class ShieldButton : public Component {
 public:
  struct Settings {
    At at;
    Vec2 size{112};
  };
  void Build(const Settings& settings);

  Ref<Image> shieldFiller;
  Ref<Object> shieldAdIcon;
  Ref<Text> shieldCountdownText;  // may be missing
  Ref<Button> shieldButton;
  int m_shieldDuration = 30;  // seconds

  void StartShield(float seconds);                  // a new one replaces what is left of the old one
  void StartDefaultCountdown() { StartShield(3); }  // after a revival

 protected:
  void Wake() override;

 private:
  void OnShieldClicked();
  void OnShieldAdWatched();
  void SetShieldActive(bool active);
  void ShowSeconds(float left);

  TweenHandle m_fillTween;
};
