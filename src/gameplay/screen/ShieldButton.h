#pragma once

#include "characters/ShieldComponent.h"
#include "gameplay/screen/LentForAd.h"

// Puts up the player's shield for a while, for an advertisement, and shows how long it still holds.
class ShieldButton : public LentForAd {
 public:
  struct Settings {
    At at;
    Vec2 size{112};
  };
  ShieldButton() { m_placement = where::rw_shield; }
  void Build(const Settings& settings);

  Ref<Image> shieldFiller, shieldAdIcon;
  Ref<Text> shieldCountdownText;  // may be missing
  Ref<Button> shieldButton;
  int m_shieldDuration = 30;  // seconds

  void StartShield(float seconds) { Lend(seconds); }  // a new one replaces what is left of the old one
  void StartDefaultCountdown() {                      // after a revival; what he has watched for may last longer
    constexpr float kSeconds = 3;
    if (SecondsLeft() < kSeconds) StartShield(kSeconds);
  }
  void OnShieldAdWatched();

 protected:
  float Seconds() const override { return static_cast<float>(m_shieldDuration); }
  void Begins() override { SetShieldActive(true); }
  void Ends() override { SetShieldActive(false); }
  bool MayAsk() const override { return !ShieldComponent::isShield; }
  void Watched() override { OnShieldAdWatched(); }
  void ShowLeft() override;

 private:
  static void SetShieldActive(bool active);
};
