/*
 * Shows the player's settings and passes each change to GlobalGameSettings, which stores it. Build
 * lays out the dialog, and Wake connects the buttons and fills in the stored values. The lower row
 * holds the privacy and home buttons and is seen only while at least one of them is. Opening and
 * closing the popup also drives advertisements.
 */
#include "core/SettingPopup.h"

#include "core/AnalyticsTracker.h"
#include "core/GlobalGameSettings.h"
#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"
#include "core/consent/ConsentManager.h"
#include "core/consent/PrivacyConsentFlow.h"
#include "core/home/HomeUIController.h"
#include "core/sound/AudioManager.h"

namespace {

Ref<ButtonEffectLogic> AddSwitch(const char* caption) {
  Ref<ButtonEffectLogic> button;
  Add<Column>({.gap = 8}, [&] {
    // Every switch starts with the same icon; ShowSwitch puts in the right one when the popup
    // wakes.
    button = Add<ButtonEffectLogic>(caption, {.size = {140, 120}, .icon = "sound"});
    Add<Text>({.text = caption, .textSize = 30, .colour = Colours::Slate});
  });
  return button;
}

void ShowSwitch(ButtonEffectLogic& button, const std::string& icon, bool on) {
  button.SetColour(on ? Colours::Green : Colours::Silver);
  // The sprite for a switch that is off has the same name with an ending, so "music" becomes
  // "music_off".
  button.Icon()->SetSprite(on ? icon : icon + "_off");
}

}  // namespace

void SettingPopup::Build() {
  AddDialog({.title = "Settings"}, [this] {
    Add<Row>({.gap = 32}, [this] {
      btnMusic = AddSwitch("Music");
      btnSound = AddSwitch("Sound");
      btnVibration = AddSwitch("Vibration");
    });
    Add<Text>({.text = "Camera speed", .textSize = 34, .colour = Colours::Slate});
    sensitivitySliderBar = Add<Slider>({.at = At::Across()});
    m_moreButtons = Add<Row>({.gap = 24}, [this] {
      btnConsent = Add<ButtonEffectLogic>({.text = "Privacy", .icon = "lock", .colour = Colours::Purple});
      m_buttonHome = Add<ButtonEffectLogic>({.text = "Home", .icon = "home", .colour = Colours::Orange});
    }).object();
    m_buttonHomeContainer = m_buttonHome->object();
  });
  btnConsent->object().SetActive(false);
  // Must come after the privacy button is turned off, since it looks at that button to decide
  // whether the whole row goes.
  SetHomeButtonVisible(false);
  main->rect().SetAnchoredY(AdRoom::kMiddle);
}

void SettingPopup::Wake() {
  BasePopup::Wake();
  btnMusic->OnClick.Add(*this, [this] { ToggleMusic(); });
  btnSound->OnClick.Add(*this, [this] { ToggleSound(); });
  btnVibration->OnClick.Add(*this, [this] { ToggleVibration(); });
  m_buttonHome->OnClick.Add(*this, [this] { GoHome(); });
  ShowSwitch(*btnMusic, "music", GlobalGameSettings::MusicEnabled);
  ShowSwitch(*btnSound, "sound", GlobalGameSettings::SoundEnabled);
  ShowSwitch(*btnVibration, "vibration", GlobalGameSettings::VibrationEnabled);

  // The slider runs from 0 to 1 between the two speeds: a sensitivity of 0.025 between 0.01 and
  // 0.08 stands at about 0.21. The value is set before the handler is added, so that filling in
  // the slider doesn't save anything.
  sensitivitySliderBar->SetValue(InverseLerp(minSpeed, maxSpeed, GlobalGameSettings::CameraSensitivity));
  sensitivitySliderBar->OnChanged.Add(*this, [this](float value) { OnSensitivityChanged(value); });

  // What follows is for the privacy button alone. Set-up that every player needs has to stand
  // above this line.
  if (!ConsentManager::RequireCmp) return;
  btnConsent->object().SetActive(true);
  // The row was turned off in Build together with both buttons, so turning on the privacy button
  // alone wouldn't show it.
  m_moreButtons->SetActive(true);
  btnConsent->OnClick.Add(*this, [] { PrivacyConsentFlow::ShowPrivacyOptionsForm(); });
}

void SettingPopup::Show() {
  BasePopup::Show();
  AdsManager::ShowMRec();
}

void SettingPopup::Hide() {
  BasePopup::Hide();
  AdsManager::HideMRec(true);
  // Every way of closing that goes through Hide asks for an interstitial, the way home included.
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

void SettingPopup::SetHomeButtonVisible(bool visible) {
  m_buttonHomeContainer->SetActive(visible);
  // At home the privacy button can still keep the row open; without it, the row goes with the home
  // button.
  m_moreButtons->SetActive(visible || btnConsent->object().ActiveSelf());
}

void SettingPopup::ToggleMusic() {
  GlobalGameSettings::SetMusicEnabled(!GlobalGameSettings::MusicEnabled);
  ShowSwitch(*btnMusic, "music", GlobalGameSettings::MusicEnabled);
  // The new value has to be in GlobalGameSettings before the audio manager is told to apply it.
  AudioManager::ApplySoundSettings();
}

void SettingPopup::ToggleSound() {
  GlobalGameSettings::SetSoundEnabled(!GlobalGameSettings::SoundEnabled);
  ShowSwitch(*btnSound, "sound", GlobalGameSettings::SoundEnabled);
  AudioManager::ApplySoundSettings();
}

void SettingPopup::ToggleVibration() {
  GlobalGameSettings::SetVibrationEnabled(!GlobalGameSettings::VibrationEnabled);
  ShowSwitch(*btnVibration, "vibration", GlobalGameSettings::VibrationEnabled);
}

void SettingPopup::OnSensitivityChanged(float sliderValue) {
  // The reverse of the step in Wake: the middle of the slider, 0.5, gives 0.045. Each change the
  // slider reports is saved at once.
  GlobalGameSettings::SetCameraSensitivity(Lerp(minSpeed, maxSpeed, sliderValue));
}

void SettingPopup::GoHome() {
  // Closes first, so that the advertisement is requested with the mini-game's id before the move
  // home begins.
  Hide();
  HomeUIController::GoHome();
}
