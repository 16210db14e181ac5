/*
 * Holds the dialogs that stop the game: one for a lost network, one for a required update. Both
 * get their content from AddMessage and share the fade and the pause of BlockingPopup. The network
 * dialog watches the device and closes itself, while the update dialog offers only its button.
 */
#include "core/SystemPopups.h"

#include "core/GameConstants.h"
#include "engine/interface/Tweens.h"
#include "engine/program/Device.h"

namespace {
constexpr float kFadeSeconds = 0.5f;
}

ButtonEffectLogic& BlockingPopup::AddMessage(const Message& message) {
  ButtonEffectLogic* button = nullptr;
  AddDialog({.title = message.title, .colour = Colours::Orange, .closes = false}, [&] {
    Add<Image>({.size = {180, 180}, .sprite = message.icon});
    Add<Text>({.at = At::Across(), .text = message.text, .textSize = 36, .colour = Colours::Slate, .wrap = true});
    // The button is made inside the dialog's callback, so its address is carried out through the
    // local pointer.
    button = &Add<ButtonEffectLogic>({.size = {360, 104}, .text = message.button, .colour = Colours::Green});
  });
  return *button;
}

void BlockingPopup::Show() {
  isShow = true;
  object().SetActive(true);
  m_pause.Hold();
  // A fade-out still under way would end by turning the popup off and releasing the pause just
  // taken.
  StopTweens(*main);
  // Real time, because the popup itself holds the game's pause.
  Tween(*main).FadeTo(1).From(0).For(kFadeSeconds).RealTime();
}

void BlockingPopup::FadeOut() {
  // Only the first call after Show starts a fade. NoInternetPopup calls this every frame while the
  // device is online.
  if (!std::exchange(isShow, false)) return;
  Tween(*main).FadeTo(0).For(kFadeSeconds).RealTime().OnDone([this] {
    object().SetActive(false);
    // The game stays paused until the popup has faded completely.
    m_pause.Release();
  });
}

void NoInternetPopup::Build() {
  btnWifi = AddMessage({"No internet", "no_wifi", "Please check your connection. The game goes on once you are back online.",
                        "Open settings"});
}

void NoInternetPopup::Wake() {
  BlockingPopup::Wake();
  // Where the device has no such settings to open, the message stands without a button.
  btnWifi->object().SetActive(Device::HasNetworkSettings());
  btnWifi->OnClick.Add(*this, [] { Device::OpenNetworkSettings(); });
}

void NoInternetPopup::Frame() {
  if (Device::Online()) Hide();
}

void NoInternetPopup::Hide() { FadeOut(); }

void ForceUpdatePopup::Build() {
  buttonForce = AddMessage({"New version", "download", "A new version is here! Update the game to go on playing.", "Update"});
}

void ForceUpdatePopup::Wake() {
  BlockingPopup::Wake();
  buttonForce->OnClick.Add(*this, [] { Device::OpenLink(GameConstants::StorePage); });
}
