#include "collections/shops/OfferPopup.h"

#include "collections/shops/ItemName.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/RewardButtonGate.h"

void OfferPopup::AddOffer(const std::string& title, Colour colour) {
  AddDialog({.title = title, .colour = colour, .closes = false}, [this] {
    m_image = Add<Image>("Item", {.size = {220, 220}});
    m_name = Add<Text>("Name", {.textSize = 46});
    Add<Row>({.gap = 18}, [this] {
      m_cancelButton = Add<ButtonEffectLogic>("Later", {.size = {170, 96}, .text = "Later", .colour = Colours::Grey});
      m_buyButton = Add<ButtonEffectLogic>("Buy", {.size = {180, 96}, .text = " ", .colour = Colours::Amber});
      m_watchButton =
          Add<ButtonEffectLogic>("Watch", {.size = {180, 96}, .text = " ", .icon = "film", .colour = Colours::Green});
    });
  });
  m_watchButton->With<RewardButtonGate>();
  m_buyButton->object().SetActive(false);
}

void OfferPopup::Init() {
  m_cancelButton->OnClick.Add(*this, [this] { Hide(); });
  m_buyButton->OnClick.Add(*this, [this] { Buy(); });
  m_watchButton->OnClick.Add(*this, [this] { Watch(); });
}

void OfferPopup::Hide() {
  MRecPopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

void OfferPopup::ShowOffer(const ShopItem& item, bool nameMoves) {
  m_image->SetSprite(item.m_displayIcon);
  ShowItemName(*m_name, item, nameMoves);
}

void OfferPopup::ShowMoney(Sprite money, double price) {
  m_buyButton->object().SetActive(true);
  m_buyButton->Label()->Format("<icon={0}> {1}", money.Name(), MoneyView::ToShortNumberText(price, true));
}

void OfferPopup::ShowAds(int watched, int required) { m_watchButton->Label()->Format("{0}/{1}", watched, required); }

void OfferPopup::WatchAd(where placement, std::function<void()> reward) {
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), std::move(reward),
                           GameConstants::ShowWatchVideoFailedToast, placement);
}
