/*
 * Sells speed in packs and keeps the character's speed, the saved level and the next price in
 * step. Money goes through BuyWithMoney, and advertisements through WatchAd and the offer's
 * counter to GrantByAd; both end in ApplySpeedLevels. The price follows from the saved level, so
 * it survives a restart. Init must run before anything is bought, reset or shown, as it finds the
 * character and sets the price.
 */
#include "collections/shops/TB_UIShopSpeed.h"

#include "collections/shops/TB_ShopLabels.h"
#include "core/AnalyticsLogger.h"
#include "core/ParticleManager.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/saves/GamePrefs.h"
#include "ui/money/ShortNumber.h"

void TB_UIShopSpeed::Build() {
  AddDialog({.title = "Speed", .colour = Colours::Blue, .gap = 12}, [this] {
    m_speedText = Add<Text>("Speed", {.text = "20", .textSize = 50, .colour = Colours::Cyan});
    for (int pack = 0; pack < static_cast<int>(kPacks.size()); ++pack) AddOffer(pack);
  });
}

void TB_UIShopSpeed::AddOffer(int pack) {
  // The pack number is the index into m_offers, kPacks and kPackAds alike, so these must keep the
  // same order and length.
  Offer& offer = m_offers[static_cast<std::size_t>(pack)];
  const int levels = kPacks[static_cast<std::size_t>(pack)];
  Add<Row>("Offer", {.gap = 14, .padding = 8, .colour = Colours::Slate.WithAlpha(0.12f), .box = {.round = 28}}, [&] {
    Add<Column>("What", {.size = {130, 86}, .gap = 0}, [&] {
      Add<Text>({.text = "+" + std::to_string(levels), .textSize = 44, .colour = Colours::Lime});
      offer.next = Add<Text>("Then", {.text = " ", .textSize = 28, .colour = Colours::Slate});
    });
    offer.buy = Add<PriceButton>("Buy", {.size = {220, 86}});
    offer.ads.m_button =
        Add<ButtonEffectLogic>("Watch", {.size = {160, 86}, .text = "0/1", .icon = "film", .colour = Colours::Purple});
  });
  offer.ads.m_text = offer.ads.m_button->Label();
  offer.ads.m_adAmount = kPackAds[static_cast<std::size_t>(pack)];
  offer.ads.m_button->With<RewardButtonGate>();
}

void TB_UIShopSpeed::Init() {
  dialog->ShowPurse(m_moneyController);
  if (!_CharacterSpeed) _CharacterSpeed = G67_CharacterSpeed::Instance;
  const int level = GamePrefs::GetSpeedLevel();
  // Gives the character the levels bought in earlier sessions. A second Init on the same character
  // would add them again.
  _CharacterSpeed->AddSpeed(level);
  _DollarsRequirment_speed = PriceAt(level);
  for (int pack = 0; pack < static_cast<int>(kPacks.size()); ++pack) {
    Offer& offer = m_offers[static_cast<std::size_t>(pack)];
    const int levels = kPacks[static_cast<std::size_t>(pack)];
    offer.buy->OnClick.Add(*this, [this, levels] { BuyWithMoney(levels); });
    offer.ads.m_button->OnClick.Add(*this, [this, pack] { WatchAd(pack); });
    // Runs when the offer's advertisements are complete, not after each one.
    offer.ads.OnFilled = [this, levels] { GrantByAd(levels); };
    offer.ads.Init();
  }
  RefreshTexts();
}

void TB_UIShopSpeed::Show() {
  // Raised first, so what a listener changes is already in the texts.
  OnShow.Raise();
  RefreshTexts();
  MRecPopup::Show();
}

// --- Prices ---

int64_t TB_UIShopSpeed::PriceAt(int level) const {
  // Level 0 costs 233, level 1 about 271.9 and level 5 about 504.3, before the conversion to a
  // whole number.
  return ToInt64(std::pow(_speedRate, static_cast<float>(level)) * static_cast<float>(kFirstPrice));
}

// Ignores how many were bought and reads the saved level, which must therefore be updated before
// this is called.
int64_t TB_UIShopSpeed::PriceAfter(int /*bought*/) const { return PriceAt(GamePrefs::GetSpeedLevel()); }

// As much as all of them one by one.
double TB_UIShopSpeed::PackFactor(int levels) const {
  float factor = 0;
  // For one level the factor is 1. For five it is 1 + 1.167 + 1.362 + 1.589 + 1.855, about 6.97,
  // so the first five cost about 1625 together.
  for (int i = 0; i < levels; ++i) factor += std::pow(_speedRate, static_cast<float>(i));
  return factor;
}

// --- Buying ---

void TB_UIShopSpeed::BuyWithMoney(int levels) {
  // The same product as RefreshTexts puts on the button, so the player pays what he saw. Nothing
  // is logged or granted when the money is short.
  if (!m_moneyController->TrySpend(PackFactor(levels) * static_cast<double>(NextPrice()))) return;
  AnalyticsLogger::LogEvent(TB_ShopLabels::GetSpeedCoinPurchaseEventName(),
                            {{TB_ShopLabels::AmountParameterName, std::to_string(levels)}});
  ApplySpeedLevels(levels);
}

void TB_UIShopSpeed::WatchAd(int pack) {
  ShowRewardedFor(*this, where::rw_upgrade_speed,
                  [pack](TB_UIShopSpeed& shop) { shop.m_offers[static_cast<std::size_t>(pack)].ads.AddProgress(1); });
}

void TB_UIShopSpeed::GrantByAd(int levels) {
  // Levels from advertisements raise the next price just as bought ones do.
  ApplySpeedLevels(levels);
  AnalyticsLogger::LogEvent(TB_ShopLabels::GetSpeedPurchaseEventName(),
                            {{TB_ShopLabels::AmountParameterName, std::to_string(levels)}});
}

void TB_UIShopSpeed::ApplySpeedLevels(int levels) {
  ParticleManager::PlayConfetti();
  _CharacterSpeed->AddSpeed(levels);
  // Saved before the price is worked out, because PriceAfter reads it: from level 3, a pack of
  // five gives the price of level 8.
  GamePrefs::SetSpeedLevel(GamePrefs::GetSpeedLevel() + levels);
  _DollarsRequirment_speed = PriceAfter(levels);
  RefreshTexts();
}

void TB_UIShopSpeed::ResetSpeedUpgrades() {
  _CharacterSpeed->ResetSpeed();
  GamePrefs::SetSpeedLevel(0);
  // Equals PriceAt(0), since any rate to the power of 0 is 1. Progress on the advertisement
  // counters is left as it is.
  _DollarsRequirment_speed = kFirstPrice;
  RefreshTexts();
}

void TB_UIShopSpeed::RefreshTexts() {
  const float speed = _CharacterSpeed->GetCurrentSpeed();
  m_speedText->Format("Speed {:.0f}", speed);
  for (std::size_t pack = 0; pack < kPacks.size(); ++pack) {
    const Offer& offer = m_offers[pack];
    // Counts one unit of speed for each level: at speed 20 the pack of five shows 25.
    offer.next->Format("{:.0f}", speed + static_cast<float>(kPacks[pack]));
    offer.buy->Ask(PackFactor(kPacks[pack]) * static_cast<double>(NextPrice()), m_moneyController);
  }
}
