/*
 * Lays out the dialog for a single offer and joins its buttons to what a derived popup does.
 * AddOffer must come first, because Init and the Show methods use the widgets it creates. A
 * derived popup then fills in the item, and the price or the advertisement count as it needs them.
 */
#include "collections/shops/OfferPopup.h"

#include "collections/shops/ItemName.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/ads/RewardButtonGate.h"
#include "engine/data/Texts.h"
#include "ui/buttons/TappedByKey.h"

void OfferPopup::AddOffer(const std::string& title, Colour colour) {
  AddDialog({.title = title, .colour = colour, .closes = false}, [this, colour] {
    m_stage = Add<RewardStage>("Item", {.colour = colour});
    m_name = Add<Text>("Name", {.textSize = 46});
    m_gain = Add<Text>("Gain", {.textSize = 42, .colour = Colours::Slate});
    Add<Row>({.gap = 18}, [this] {
      m_cancelButton = Add<ButtonEffectLogic>("Later", {.size = {170, 96}, .text = "Later", .colour = Colours::Grey});
      m_cancelButton->With<TappedByKey>();
      m_buyButton = Add<PriceButton>("Buy", {.size = {180, 96}});
      m_watchButton = Add<PriceButton>("Watch", {.size = {180, 96}});
    });
  });
  m_watchButton->With<RewardButtonGate>();
  // Hidden until ShowPrice is called, so an offer for advertisements alone has no money button.
  m_buyButton->object().SetActive(false);
  m_gain->object().SetActive(false);
}

void OfferPopup::Init() {
  m_cancelButton->OnClick.Add(*this, [this] { Hide(); });
  // Buy and Watch are virtual and are called at the click, so the derived popup's version runs.
  m_buyButton->OnClick.Add(*this, [this] { Buy(); });
  m_watchButton->OnClick.Add(*this, [this] { Watch(); });
}

void OfferPopup::ShowOffer(const ShopItem& item, bool nameMoves) {
  m_stage->SetPrize(item.m_displayIcon);
  ShowItemName(*m_name, item, nameMoves);
}

void OfferPopup::ShowPrice(double price, const Ref<MoneyController>& money) {
  m_buyButton->object().SetActive(true);
  m_buyButton->Ask(price, money);
  dialog->ShowPurse(money);
}

void OfferPopup::ShowAds(int watched, int required) {
  // One advertisement seen out of three reads 1/3.
  m_watchButton->Say(Format("<icon=film> {0}/{1}", watched, required), Colours::Purple);
}

// Static, so it keeps nothing of the popup. A reward that needs the popup has to hold its own Ref
// and test it, as UnlockPetPopup::Watch does.
void OfferPopup::WatchAd(where placement, std::function<void()> reward) {
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), std::move(reward),
                           GameConstants::ShowWatchVideoFailedToast, placement);
}
