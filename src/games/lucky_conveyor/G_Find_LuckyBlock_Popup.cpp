/*
 * Shows what the block in reach may give, opens it, and grants more luck for watched ads. Build
 * makes a fixed set of rows once; Init fills them for one block, while Refresh updates only the
 * luck and the two boost buttons. Rewards go to G_Find_LuckMultiplier, whose countdown calls
 * Refresh every second, so the popup keeps no clock of its own.
 */
#include "games/lucky_conveyor/G_Find_LuckyBlock_Popup.h"

#include "collections/album/CollectibleManager.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdsManager.h"
#include "engine/scenes/Scene.h"
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"

namespace {
// Entries of the odds beyond this number get no row.
constexpr std::size_t kMostRows = 5;
}

void G_Find_LuckyBlock_Popup::Build(const Settings&) {
  auto& panel = With<Column>();
  panel.Build(
      {.at = At::Top(150), .gap = 12, .padding = 18, .colour = Colours::Ink.WithAlpha(0.78f), .box = {.round = 32}});
  titleText = Add<Text>("Title", {.text = "Lucky Block", .textSize = 42, .colour = Colours::Yellow});
  // The leading :: picks the layout; a plain Row in this class is its own struct of references.
  Add<::Row>("Odds", {.gap = 14}, [this] {
    for (std::size_t i = 0; i < kMostRows; ++i) {
      Row row;
      row.object = Add<Column>("Row", {.gap = 2}, [&row] {
                     row.picture = Add<Image>("Picture", {.size = Vec2(78)});
                     row.percent = Add<Text>("Percent", {.textSize = 28});
                   }).object();
      m_rows.push_back(row);
    }
  });
  Add<::Row>("Buttons", {.gap = 16}, [this] {
    x2LuckButton =
        Add<ButtonEffectLogic>("x2", {.size = {160, 88}, .text = "x2", .icon = "film", .colour = Colours::Purple});
    openButton = Add<ButtonEffectLogic>("Open", {.size = {190, 88}, .text = "Open!", .colour = Colours::Green});
    x5LuckButton =
        Add<ButtonEffectLogic>("x5", {.size = {220, 88}, .text = "x5 0/3", .icon = "film", .colour = Colours::Purple});
  });
  luckMultiplierText = Add<Text>("Luck", {.text = "Luck x1", .textSize = 28});
}

void G_Find_LuckyBlock_Popup::Wake() {
  // Instance is used without a check, so the multiplier has to be awake before the popup.
  G_Find_LuckMultiplier& luck = *G_Find_LuckMultiplier::Instance;
  openButton->OnClick.Add(*this, [&luck] {
    if (luck.targetLuckyBlock) luck.targetLuckyBlock->Open();
  });
  x2LuckButton->OnClick.Add(*this, [this] {
    WatchFor([] {
      AnalyticsLogger::LogEvent(GameConstants::RewardedBuffLuckEventName(), {{GameConstants::BuffIndexParam(), "x2"}});
      G_Find_LuckMultiplier::Instance->StartBoost(&G_Find_LuckMultiplier::x2);
    });
  });
  x5LuckButton->OnClick.Add(*this, [this] {
    WatchFor([] {
      // The event is logged only for the ad that completes the three.
      if (G_Find_LuckMultiplier::Instance->AddX5Ad())
        AnalyticsLogger::LogEvent(GameConstants::RewardedBuffLuckEventName(),
                                  {{GameConstants::BuffIndexParam(), "x5"}});
    });
  });
  for (const auto& button : {x2LuckButton, x5LuckButton})
    button->object().SetActive(Utils_UIController::on_off_reward_button());
  Refresh();
}

void G_Find_LuckyBlock_Popup::WatchFor(std::function<void()> reward) {
  // An ad can outlast the scene, so the callback checks what is left. Without the multiplier there
  // is no reward; if only the popup is gone, the reward still counts and just the redraw is
  // skipped.
  const auto watched = [self = Ref(*this), reward = std::move(reward)] {
    if (!G_Find_LuckMultiplier::Instance) return;
    reward();
    if (self) self->Refresh();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), watched, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_buff_luck);
}

void G_Find_LuckyBlock_Popup::Init(const std::string& title, const std::vector<RarityWeight>& odds) {
  titleText->SetText(title);
  // Weights of 45, 30, 17, 7 and 2 add up to 101. After the first four only 1 is left, so the last
  // row shows 1% and the sum stays 100. The player's luck isn't worked into these numbers.
  int left = 100;  // of the rolls; the last ones may be fewer than their weight
  for (std::size_t i = 0; i < m_rows.size(); ++i) {
    m_rows[i].object->SetActive(i < odds.size());
    if (i >= odds.size()) continue;
    const int share = std::min(odds[i].m_weight, left);
    left -= share;
    // The first id stands for the whole entry, so m_ids must not be empty.
    m_rows[i].picture->SetSprite(CollectibleManager::Instance->At(odds[i].m_ids.front()).m_sprite);
    m_rows[i].percent->Format("{}%", share);
  }
}

void G_Find_LuckyBlock_Popup::Refresh() {
  const G_Find_LuckMultiplier& luck = *G_Find_LuckMultiplier::Instance;
  luckMultiplierText->Format("Luck x{:.0f}", luck.multy);
  const auto show = [](ButtonEffectLogic& button, int seconds, const std::string& offer) {
    button.Icon()->object().SetActive(seconds == 0);
    // 60 seconds read 1:00 and 5 read 0:05. At 0 the offer comes back together with the film icon.
    button.SetText(seconds > 0 ? fmt::format("{}:{:02}", seconds / 60, seconds % 60) : offer);
  };
  show(*x2LuckButton, luck.x2.timer, "x2");
  show(*x5LuckButton, luck.x5.timer, fmt::format("x5 {}/{}", luck.x5TimerAdsCount, luck.kAdsForX5));
}
