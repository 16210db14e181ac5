/*
 * Display for the carpet's remaining time; Build leaves it inactive until StartCountdown shows it.
 */
#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/time/TweenHandle.h"

// How long the carpet still flies.
class FuelCarpetGraphic : public Component {
 public:
  struct Settings {
    At at;
  };
  void Build(const Settings& settings);

  Ref<Image> fillImage;
  Ref<Text> countdownText;
  Colour normalColor = Colours::White, warningColor = Colours::Red;
  // Compared with the rounded number on display, so the colour changes just as the 3 appears.
  float warningSeconds = 3;
  bool IsRunning = false;

  void StartCountdown(float duration);  // seconds
  void Hide();

 private:
  void Refresh(float share);

  TweenHandle m_countdown;
  float m_duration = 0;
};
