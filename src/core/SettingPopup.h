#pragma once

#include "engine/interface/Slider.h"
#include "ui/popups/BasePopup.h"

// Music, sound, vibration and camera speed; in a mini-game also the way home.
class SettingPopup : public BasePopup {
 public:
  // The camera's sensitivity at both ends of the slider.
  float minSpeed = 0.01f;
  float maxSpeed = 0.08f;

  void Build();
  void Show() override;
  void Hide() override;
  void SetHomeButtonVisible(bool visible);

  void ToggleMusic();
  void ToggleSound();
  void ToggleVibration();
  void OnSensitivityChanged(float sliderValue);
  void GoHome();

 protected:
  void Wake() override;

 private:
  Ref<Slider> sensitivitySliderBar;
  Ref<ButtonEffectLogic> btnMusic, btnSound, btnVibration, btnConsent, m_buttonHome;
  Ref<Object> m_buttonHomeContainer;
  Ref<Object> m_moreButtons;  // the row that holds the last two
};
