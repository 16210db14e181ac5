/*
 * Builds the two blocking popups and decides when they appear. Watch waits for loading to end,
 * takes over the configured switches and compares versions once, while Frame keeps looking for a
 * lost network. Closing the network popup is left to that popup.
 */
#include "core/Utils_UIController.h"

#include "core/GameConstants.h"
#include "core/ScreenOrder.h"
#include "core/saves/GamePrefs.h"
#include "core/start/GameStart.h"
#include "engine/interface/Canvas.h"
#include "engine/program/Device.h"

void Utils_UIController::Build() {
  // The popup's type is read from the reference passed in, so one lambda serves both. The
  // reference is filled inside the canvas callback and can be used right after it.
  const auto addPopup = [](const char* name, int order, auto& popup) {
    using Popup = std::decay_t<decltype(*popup)>;
    Add<Canvas>(name, {.order = order}, [&] { popup = Add<Popup>(name); });
    popup->object().SetActive(false);
  };
  addPopup("No internet", ScreenOrder::Warnings, noInternetPopup);
  // One higher, so that the demand for an update covers the network warning when both show.
  addPopup("Update", ScreenOrder::Warnings + 1, forceUpdatePopup);
}

bool Utils_UIController::on_off_reward_button() { return GamePrefs::IsRewardButtonOn() && GamePrefs::IsAdsOn(); }

Routine Utils_UIController::Watch() {
  // Read before the wait as well, so that Frame has the stored choice even if it runs before this
  // routine goes on.
  checkNoInternet = GamePrefs::IsNoInternetCheckOn();
  co_await Until([] { return GameStart::LoadCompleted; });
  checkNoInternet = GamePrefs::IsNoInternetCheckOn();  // the remote configuration may have changed it
  if (GamePrefs::IsAppUpdateCheckOn() && IsOlder(GameConstants::Version, GamePrefs::GetAppUpdateMinVersion()))
    forceUpdatePopup->Show();
}

void Utils_UIController::Frame() {
  // Asking isShow keeps Show from running again each frame, which would start the fade anew every
  // time.
  if (GameStart::LoadCompleted && checkNoInternet && !noInternetPopup->isShow && !Device::Online())
    noInternetPopup->Show();
}

// Number by number, so that 1.10 is newer than 1.9. A text that is no version is never older, nor newer.
bool Utils_UIController::IsOlder(std::string_view version, std::string_view than) {
  const auto numbers = [](std::string_view text) -> std::optional<std::vector<int>> {
    std::vector<int> all;
    for (const std::string_view piece : Split(text, '.')) {
      const auto number = ParseInt(piece);
      // One piece that is no number makes the whole text count as no version.
      if (!number) return std::nullopt;
      all.push_back(*number);
    }
    while (!all.empty() && all.back() == 0) all.pop_back();  // 1.0 is 1
    return all;
  };
  const auto a = numbers(version), b = numbers(than);
  // Compares the lists from the left: {1, 9} is less than {1, 10}, and {1, 2} is less than {1, 2,
  // 1}. Equal versions aren't older.
  return a && b && *a < *b;
}
