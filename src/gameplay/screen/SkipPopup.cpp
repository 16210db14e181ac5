/*
 * Offers two buttons that both close the dialog; whether rewards for advertisements are on decides
 * which are shown and which one answers to the key. Build has to run before Init, which uses its
 * buttons.
 */
#include "gameplay/screen/SkipPopup.h"

#include "core/Utils_UIController.h"
#include "ui/buttons/TappedByKey.h"

void SkipPopup::Build() {
  AddDialog({.title = "Tricky, isn't it?", .colour = Colours::Purple, .closes = false}, [this] {
    Add<Row>({.gap = 28}, [this] {
      m_respawnButton = Add<ButtonEffectLogic>("Again", {.size = {230, 100}, .text = "Again", .icon = "back"});
      m_skipButton = Add<ButtonEffectLogic>(
          "Skip", {.size = {230, 100}, .text = "Skip", .icon = "play", .colour = Colours::Green});
    });
  });
}

void SkipPopup::Init() {
  const auto close = [this] { Hide(); };
  m_skipButton->OnClick.Add(*this, close);
  m_respawnButton->OnClick.Add(*this, close);
  // With them off a single button is left, which reads "Go on" and takes the key. With both shown,
  // the key means another try, so that nobody skips by accident.
  const bool offersAds = Utils_UIController::on_off_reward_button();
  m_respawnButton->object().SetActive(offersAds);
  m_skipButton->SetText(offersAds ? "Skip" : "Go on");
  (offersAds ? m_respawnButton : m_skipButton)->With<TappedByKey>();
}
