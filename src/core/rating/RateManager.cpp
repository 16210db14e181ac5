/*
 * Keeps a hidden template of the rating popup and shows a copy of it at most once in the life of
 * this component. TryShowRatePopup answers at once, while a routine waits for the right moment.
 */
#include "core/rating/RateManager.h"

#include "core/GlobalGameSettings.h"
#include "core/ScreenOrder.h"
#include "core/home/HomeUIController.h"
#include "core/rating/RatePopup.h"
#include "core/saves/GamePrefs.h"
#include "core/start/GameStart.h"
#include "engine/interface/Canvas.h"

void RateManager::Build() {
  canvasTrans = Add<Canvas>("Rating", {.order = ScreenOrder::Popups}, [this] {
                  rateTemplate = Add<RatePopup>("Template");
                  rateTemplate->object().SetActive(false);
                }).object();
}

void RateManager::Wake() {
  Instance = *this;
  hasShown = GamePrefs::IsRated();
  if (hasShown && canvasTrans) canvasTrans->Destroy();
}

bool RateManager::TryShowRatePopup() {
  if (hasShown || !GameStart::on_off_rate) return false;
  GlobalGameSettings::SetRatePromptShown(true);
  // Set before the wait begins, so a second call meanwhile is refused.
  hasShown = true;
  Start(AskBehindCover());
  return true;
}

Routine RateManager::AskBehindCover() {
  co_await Seconds(0.7f);
  // A missing home screen counts as ready, or the wait might never end.
  co_await Until([] { return !HomeUIController::Instance || !HomeUIController::Instance->uiLoading->Showing(); });
  SpawnRatePopup();
}

void RateManager::SpawnRatePopup() {
  if (rateTemplate) Copy(*rateTemplate, {.parent = canvasTrans.Get()}).Show();
}
