/*
 * Builds the canvases for popups, cover and toasts, and passes static calls on to Instance. A
 * change of scene begins with ShowLoading, which runs the launch under the cover. MiniGameLauncher
 * then raises OnMoved, and PlayerMoved takes the cover away, after a failure only once the old
 * place is restored.
 */
#include "core/home/HomeUIController.h"

#include "core/GameConstants.h"
#include "core/ScreenOrder.h"
#include "core/SettingPopup.h"
#include "core/home/MiniGameLauncher.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Canvas.h"

void HomeUIController::Build() {
  Add<Canvas>("Popups", {.order = ScreenOrder::Popups}, [this] {
    settingPopup = Add<SettingPopup>("Settings popup");
    OnBuilt.Raise(*this);
  });
  // Comes after OnBuilt, so that popups added by its listeners are switched off too.
  for (BasePopup* popup : object().FindAllBelow<BasePopup>(Search::All)) popup->object().SetActive(false);
  Add<Canvas>("Cover", {.order = ScreenOrder::Cover}, [this] { uiLoading = Add<UILoading>("Loading"); });
  Add<Canvas>("Toasts", {.order = ScreenOrder::Toasts}, [this] { uiNotify = Add<UINotify>("Toasts"); });
}

void HomeUIController::Wake() {
  Instance = *this;
  MiniGameLauncher::OnMoved.Add(*this, &HomeUIController::PlayerMoved);
}

void HomeUIController::Begin() {
  for (const auto& shop : {skinPopup, wingPopup})
    if (shop) shop->Init();
}

void HomeUIController::ShowLoading(int miniGameId, std::function<void()> onHalfway, bool fadeOutAfter,
                                   bool showHomeButton) {
  if (!Instance) return;
  const auto change = [onHalfway = std::move(onHalfway), showHomeButton] {
    if (onHalfway) onHalfway();
    // Instance is asked again, because this runs later than the check above, and after onHalfway.
    if (Instance) Instance->settingPopup->SetHomeButtonVisible(showHomeButton);
  };
  Instance->uiLoading->ShowProgressCover(miniGameId, change, fadeOutAfter);
}

void HomeUIController::HideLoading() {
  if (Instance) Instance->uiLoading->HideProgressCover();
}

void HomeUIController::GoHome() {
  ShowLoading(
      -1, [] { MiniGameLauncher::BackToHome(); }, true, false);
}

void HomeUIController::PlayerMoved(bool moved) {
  if (!moved) {
    ShowNotify(GameConstants::TextCantOpen);
    // The launcher has put CurrentMiniGameId back before it raises OnMoved, so -1 means that the
    // player never left home. LaunchGame has hidden the home screen by then, and it must be shown
    // again.
    if (MiniGameLauncher::CurrentMiniGameId == -1)
      ShowHome();
    else
      settingPopup->SetHomeButtonVisible(true);  // he still wants to go home
  }
  HideLoading();
}

void HomeUIController::ShowHome() {
  if (Instance) {
    Instance->settingPopup->SetHomeButtonVisible(false);
    if (Instance->uiHome) Instance->uiHome->Show();
  }
  AudioManager::PlayMusicTrack(MusicType::Home);
}

void HomeUIController::OpenSettings() {
  if (Instance) Instance->settingPopup->Show();
}

void HomeUIController::ClosePopups() {
  if (!Instance) return;
  for (BasePopup* popup : Instance->object().FindAllBelow<BasePopup>())
    if (popup->isShow) popup->CloseImmediate();
}

void HomeUIController::ShowNotify(std::string_view text) {
  if (Instance) Instance->uiNotify->ShowNotify(text);
}
