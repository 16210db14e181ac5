/*
 * Builds the layers that lie over the scenes, which are the settings popup, the loading cover and
 * the toasts, each on a canvas with its own order. Other code reaches them through static calls
 * that look up the shared instance. A change of place runs behind the cover: ShowLoading hands it
 * the work to do halfway, and GoHome is such a change.
 */
#include "core/HomeUIController.h"

#include "core/AudioManager.h"
#include "core/MiniGameLauncher.h"
#include "core/ScreenOrder.h"
#include "engine/interface/Canvas.h"
#include "ui/SettingPopup.h"

void HomeUIController::Build() {
  Add<Canvas>("Popups", {.order = ScreenOrder::Popups}, [this] { settingPopup = Add<SettingPopup>("Settings popup"); });
  settingPopup->object().SetActive(false);
  Add<Canvas>("Cover", {.order = ScreenOrder::Cover}, [this] { uiLoading = Add<UILoading>("Loading"); });
  Add<Canvas>("Toasts", {.order = ScreenOrder::Toasts}, [this] { uiNotify = Add<UINotify>("Toasts"); });
}

void HomeUIController::Begin() {
  if (skinPopup) skinPopup->Init();
}

void HomeUIController::ShowLoading(int miniGameId, std::function<void()> onHalfway, bool fadeOutAfter,
                                   bool showHomeButton) {
  if (!Instance) return;
  // This runs later, when the cover calls it, so it owns the callback and asks for Instance again.
  // The home button changes here, after the caller's own step.
  const auto change = [onHalfway = std::move(onHalfway), showHomeButton] {
    if (onHalfway) onHalfway();
    if (Instance) Instance->settingPopup->SetHomeButtonVisible(showHomeButton);
  };
  Instance->uiLoading->ShowProgressCover(miniGameId, change, fadeOutAfter);
}

void HomeUIController::HideLoading() {
  if (Instance) Instance->uiLoading->HideProgressCover();
}

void HomeUIController::GoHome() {
  const auto leave = [] {
    // The mini-game is left first, so that the home screen and its music start after that.
    MiniGameLauncher::BackToHome();
    ShowHome();
  };
  ShowLoading(-1, leave, true, false);
}

void HomeUIController::ShowHome() {
  if (Instance) {
    Instance->settingPopup->SetHomeButtonVisible(false);
    if (Instance->uiHome) Instance->uiHome->Show();
  }
  // The music doesn't depend on the interface and starts even where there is no instance.
  if (AudioManager::Instance) AudioManager::Instance->PlayMusicTrack(MusicType::Home);
}

void HomeUIController::OpenSettings() {
  if (Instance) Instance->settingPopup->Show();
}

void HomeUIController::ShowNotify(std::string_view text) {
  if (Instance) Instance->uiNotify->ShowNotify(text);
}
