/*
 * A dialog with a picture, a text and a button that starts out with stand-by contents and gets its
 * real ones from SetOffer. Build has to run first, as the other methods write into what it
 * creates. Hide sets the giants moving before it closes the popup.
 */
#include "games/money_run/screen/G67_ADsPopup.h"

#include "core/ads/RewardButtonGate.h"
#include "games/money_run/giants/G67_EnemyManager.h"

void G67_ADsPopup::Build() {
  AddDialog({.title = "Offer", .colour = Colours::Purple, .gap = 18}, [this] {
    m_picture = Add<Image>("Picture", {.size = Vec2(150), .sprite = "gift"});
    m_about =
        Add<Text>("About", {.at = At::Across(), .text = " ", .textSize = 34, .colour = Colours::Slate, .wrap = true});
    buttonReward = Add<ButtonEffectLogic>(
        "Watch", {.size = {320, 104}, .text = "Watch", .icon = "film", .colour = Colours::Green});
    countText = Add<Text>("Watched", {.text = " ", .textSize = 30, .colour = Colours::Slate});
    // Stays hidden until SetAdCount has something to tell.
    countText->object().SetActive(false);
  });
  buttonReward->With<RewardButtonGate>();
}

void G67_ADsPopup::SetOffer(const Offer& offer, std::function<void()> accept) {
  dialog->SetTitle(offer.title, Colours::Purple);
  m_picture->SetSprite(offer.picture);
  m_about->SetText(offer.about);
  buttonReward->SetText(offer.accept);
  buttonReward->OnClick.Add(*this, std::move(accept));
}

void G67_ADsPopup::SetAdCount(int watched, int required) {
  // A count beyond what is required leaves the text as it was: 2 of 2 is still shown, 3 of 2 is
  // not.
  if (required < watched) return;
  countText->object().SetActive(true);
  countText->Format("{0} of {1} watched", watched, required);
}

void G67_ADsPopup::Hide() {
  G67_EnemyManager::Instance->SetEnemiesMoving(true);
  MRecPopup::Hide();
}
