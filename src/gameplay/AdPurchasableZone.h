#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/time/TweenHandle.h"
#include "gameplay/MotorTriggerZone.h"

// A pad that offers something for advertisements: its ring empties while the player stands there, then one begins. It
// counts by itself, and stays for whatever its owner offers next.
class AdPurchasableZone : public MotorTriggerZone {
 public:
  struct Settings {
    Vec3 at{0};
    float radius = 1.3f;
    Colour colour = Colours::Usable;
  };
  void Build(const Settings& settings);

  Ref<Image> missionFill;  // the ring
  Ref<Text> m_adText;
  float m_duration = 1;  // seconds
  bool Instant = false;  // at the first touch
  Event<> OnUnlock;

  void Init(int advertisements);

 protected:
  void Wake() override;
  void OnMotorEnter(CharacterMotor& motor) override;
  void OnMotorExit(CharacterMotor& motor) override;
  void OnInteract() override;
  void TurnedOff() override;

 private:
  void ShowAd();
  void OnAdWatched();
  void RefillRing();

  int m_maxAd = 1, m_currentAd = 0;
  TweenHandle fillTween;
};
