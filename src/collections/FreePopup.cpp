/*
 * Shows one offer of coins or gems and pays it after a rewarded advertisement. SetupOpen() has to
 * come before Show(), since it picks the entry of the list, works out the amount and fills in
 * title, icon and text. The button hands a copy of the reward with that amount to a callback,
 * which pays through the reward manager or, without one, through the money effect. Then the popup
 * closes if it is still open.
 */
#include "collections/FreePopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/GlobalGameSettings.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"

namespace {
constexpr double kRichFrom = 1'000'000;  // from then on the list's coins would be a joke
constexpr float kShareOfRecord = 0.1f;

// Ten seconds of what the creatures of a base earn.
double OfferTo(const Brainrot_BaseManager& base) {
  double income = 0;
  for (const auto& slot : base.m_activeSlots)
    if (const PlinthBaseBrainrot* creature = slot->Creature()) income += static_cast<double>(creature->Profit);
  // Creatures that earn 5,000 in all give 50,000; with 1,000 or less, or an empty base, the offer
  // is 10,000.
  return std::max(10'000.0, 10 * income);
}
}  // namespace

void FreePopup::Build() {
  AddDialog({.title = "Free coins", .colour = Colours::Orange, .gap = 14}, [this] {
    m_typeImage = Add<Image>("Kind", {.size = Vec2(110), .sprite = "coin"});
    m_amountText = Add<Text>("Amount", {.textSize = 72, .colour = Colours::Yellow});
    Add<Text>({.at = At::Across(),
               .text = "Watch a short video, and they are yours!",
               .textSize = 34,
               .colour = Colours::Slate,
               .wrap = true});
    m_acceptButton = Add<ButtonEffectLogic>(
        "Watch", {.size = {320, 108}, .text = "Watch", .icon = "film", .colour = Colours::Green});
  });
  main->rect().SetAnchoredY(AdRoom::kMiddle);
}

// Without a reward manager the balance comes from the effect that pays, so m_animator must be set
// in that case.
void FreePopup::Init() { m_coinController = m_rewardManager ? m_rewardManager->m_coin : m_animator->m_controller; }

void FreePopup::Wake() {
  BasePopup::Wake();
  m_acceptButton->object().SetActive(Utils_UIController::on_off_reward_button());
  m_acceptButton->OnClick.Add(*this, &FreePopup::WatchAdForReward);
}

void FreePopup::SetupOpen(int id) {
  m_currentId = id;
  const RewardInfo& offer = m_availableRewards.at(static_cast<std::size_t>(id));
  const bool isCoins = offer.m_type == RewardType::COIN;
  // Raised first, because the share below is taken from it: a new record of 5,000,000 makes an
  // offer of about 500,000.
  GlobalGameSettings::RaiseBestRecord(m_coinController->m_totalMoney);
  m_currentAmount = static_cast<double>(offer.m_amount);
  // A base goes before the record, however high that is. Gems keep the amount from the list.
  if (isCoins && m_playerBase)
    m_currentAmount = OfferTo(*m_playerBase);
  else if (isCoins && GlobalGameSettings::BestRecord > kRichFrom)
    m_currentAmount = GlobalGameSettings::BestRecord * kShareOfRecord;

  dialog->Title()->SetText(!m_namePopup.empty() ? m_namePopup : isCoins ? "Free coins" : "Free gems");
  m_typeImage->SetSprite(offer.Icon());
  MoneyView::SetFormattedShortNumber(m_currentAmount, *m_amountText, "+{0}{1}");
}

void FreePopup::ShowWithMRecOption(bool hideMRecOnClose) {
  m_hideMRecOnClose = hideMRecOnClose;
  Show();
}

void FreePopup::Show() {
  BasePopup::Show();
  AdsManager::ShowMRec();
}

void FreePopup::Hide() {
  BasePopup::Hide();
  // The choice holds for one opening: exchange reads it and puts the default back, so a later
  // plain Show() has the MRec hidden on closing.
  if (std::exchange(m_hideMRecOnClose, true)) AdsManager::HideMRec(true);
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

// It pays what it has shown, not what the list says, nor what it shows when the advertisement ends.
void FreePopup::WatchAdForReward() {
  if (m_currentId < 0) return;  // nothing has been offered yet
  RewardInfo reward = m_availableRewards[static_cast<std::size_t>(m_currentId)];
  reward.m_amount = ToInt64(m_currentAmount);
  // The popup may be gone when the advertisement ends, so the callback holds a Ref and checks it
  // instead of using a bare this.
  const auto pay = [self = Ref(*this), reward] {
    if (self) self->OnRewardWatched(reward);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), pay, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_free);
}

void FreePopup::OnRewardWatched(const RewardInfo& reward) {
  AnalyticsLogger::LogEvent(reward.m_type == RewardType::COIN ? "rw_free_coins" : "rw_free_gems",
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  if (m_rewardManager) {
    m_rewardManager->GrantReward(reward);
  } else {
    ParticleManager::PlayConfetti();
    m_animator->AddMoney(static_cast<double>(reward.m_amount));
  }
  // Hide() also asks for an interstitial, so it isn't called for a popup that has been closed in
  // the meantime.
  if (isShow) Hide();
}
