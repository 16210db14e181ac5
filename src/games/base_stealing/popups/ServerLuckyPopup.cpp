/*
 * Raises the luck of the yard by one for each rewarded video. The level lives in the static
 * ServerLucky, not in the popup; OnClaimClicked starts the video, OnClaimRewarded raises the
 * level, and RefreshTexts then writes it both here and on the button of the game's own interface.
 * That order matters, as the texts are made from the stored level.
 */
#include "games/base_stealing/popups/ServerLuckyPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/popups/WatchAd.h"

void ServerLuckyPopup::Build() {
  AddDialog({.title = "Lucky yard", .colour = Colours::Purple}, [this] {
    Add<Image>({.size = Vec2(170), .sprite = "star"});
    luckyServerText = Add<Text>("Luck", {.text = "x1", .textSize = 72, .colour = Colours::Lime});
    Add<Text>(
        {.at = At::Across(), .text = "Rarer creatures come on the belt.", .colour = Colours::Slate, .wrap = true});
    Add<ButtonEffectLogic>("Claim", {.size = {320, 108},
                                     .text = "MORE LUCK",
                                     .icon = "film",
                                     .colour = Colours::Green,
                                     .click = [this] { OnClaimClicked(); }})
        .With<RewardButtonGate>();
  });
}

void ServerLuckyPopup::RefreshTexts() {
  const int luck = Pilferix_DataManager::ServerLucky;
  // Shows the present level and the one a video leads to: at 1 it reads x1, the icon, then x2.
  luckyServerText->Format("x{} <icon=play> x{}", luck, luck + 1);
  if (UIGamePlay::Instance && UIGamePlay::Instance->serverLuckyButton)
    UIGamePlay::Instance->serverLuckyButton->SetText("x" + std::to_string(luck));
}

void ServerLuckyPopup::OnClaimClicked() {
  // Logged at the tap, with the level the video would lead to, so it counts attempts and not
  // rewards.
  AnalyticsLogger::LogEvent("rw_server_lucky",
                            {{GameConstants::ParamValueIndex, std::to_string(Pilferix_DataManager::ServerLucky + 1)}});
  ShowRewardedFor(*this, where::rw_brainrot_server_lucky, &ServerLuckyPopup::OnClaimRewarded);
}

void ServerLuckyPopup::OnClaimRewarded() {
  ++Pilferix_DataManager::ServerLucky;
  RefreshTexts();
  if (isShow) Hide();
  // The luck is raised by now; without a player only the sound and the particles are left out.
  if (!Pilferix::Player::Instance) return;
  Pilferix::Player::Instance->PlayBuySuccess();
  Pilferix_EffectManager::PlayAt(Pilferix::Player::Instance->Position() + kUp,
                                 &Pilferix_EffectManager::m_gratzParticle);
}
