/*
 * Offers money for a rewarded video. Show works out the amount and keeps it in m_offer;
 * OnRewardClicked hands a copy of it to the reward callback, which closes the popup and pays.
 */
#include "games/base_stealing/popups/FreeMoneyPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "ui/GameUtils.h"

void FreeMoneyPopup::Build() {
  AddDialog({.title = "Free money", .colour = Colours::Forest}, [this] {
    Add<Image>({.size = Vec2(170), .sprite = "bill"});
    _textReward = Add<Text>("Amount", {.text = "$5000", .textSize = 72, .colour = Colours::Gold});
    Add<Text>({.at = At::Across(), .text = "Yours for a short film.", .colour = Colours::Slate, .wrap = true});
    Add<ButtonEffectLogic>(
        "Watch", {.size = {320, 108}, .text = "GET IT", .icon = "film", .colour = Colours::Green, .click = [this] {
                    OnRewardClicked();
                  }});
  });
}

void FreeMoneyPopup::Show() {
  constexpr float kShare = 0.05f;
  constexpr int kAtLeast = 5000;
  // Without reward buttons there is no way to earn the offer, so the popup stays closed and the
  // old m_offer remains.
  if (!Utils_UIController::on_off_reward_button()) return;
  BasePopup::Show();
  // The fixed 5000 comes on top of the share: if TotalValue gives 1200, the offer is 6200.
  m_offer = Pilferix::Player::Instance->m_base->TotalValue(kShare) + kAtLeast;
  GameUtils::SetBrainrotValueText(m_offer, *_textReward, TypeTextDisplayBrainRot::Price);
}

void FreeMoneyPopup::OnRewardClicked() {
  AnalyticsLogger::LogEvent("rw_free_money", {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  // Copied at the tap, so the player gets the amount he agreed to, even if m_offer changes before
  // the video ends.
  WatchAd(*this, where::rw_brainrot_free_money, [offer = m_offer](FreeMoneyPopup& self) {
    if (self.isShow) self.Hide();
    Pilferix::Player::Instance->AddMoney(offer);
  });
}
