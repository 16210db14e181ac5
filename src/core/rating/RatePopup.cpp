/*
 * Asks a yes or no question and sends a yes to ReviewFlow. The review is requested as soon as the
 * popup begins, so that it can be ready by the time of the answer.
 */
#include "core/rating/RatePopup.h"

#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"
#include "core/rating/RateManager.h"
#include "core/rating/ReviewFlow.h"
#include "ui/buttons/TappedByKey.h"

void RatePopup::Build() {
  AddDialog({.title = GameConstants::TextRateTitle, .colour = Colours::Orange, .closes = false}, [this] {
    Add<Image>({.size = {150, 150}, .sprite = "heart"});
    Add<Text>(
        {.at = At::Across(), .text = GameConstants::TextRate, .textSize = 38, .colour = Colours::Slate, .wrap = true});
    Add<Row>({.gap = 28}, [this] {
      buttonNo = Add<ButtonEffectLogic>("No", {.size = {270, 100}, .text = "No, thanks", .colour = Colours::Grey});
      buttonNo->With<TappedByKey>();
      buttonYes = Add<ButtonEffectLogic>("Yes", {.size = {240, 100}, .text = "Yes!", .colour = Colours::Green});
    });
  });
}

void RatePopup::Begin() {
  buttonNo->OnClick.Add(*this, [this] { Hide(); });
  buttonYes->OnClick.Add(*this, [this] {
    // A further tap on Yes once the popup no longer shows must not launch a second review.
    if (!isShow) return;
    ReviewFlow::Launch();
    Hide();
  });
  ReviewFlow::Prepare();
}

void RatePopup::TurnedOn() {
  AdsManager::HideMRec(false);
  RateManager::PopupShowing = true;
}

void RatePopup::TurnedOff() {
  // Cleared before the banner is asked for, as banners stay away while it is set.
  RateManager::PopupShowing = false;
  AdsManager::ShowBanner();
  AdsManager::RestoreMRec();
}
