/*
 * Offers a skin for advertisements alone, or for its price plus one advertisement. SetZone picks
 * the skin and Watch starts the advertisement. OnAdWatched then counts it or takes the price and,
 * once the skin is owned, logs that and hides the popup.
 */
#include "collections/shops/UnlockSkinPopup.h"

#include "collections/shops/ItemName.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"

void UnlockSkinPopup::SetZone(const AdUnlockListener& zone) {
  m_skin = zone.Index();
  const SkinShopData& skin = Skin(m_skin);
  ShowOffer(skin, IsPrecious(skin) || skin.m_itemAdAmount > 2);
  RefreshPrice();
}

void UnlockSkinPopup::RefreshPrice() {
  const SkinShopData& skin = Skin(m_skin);
  const AdUnlockCounter& counter = ShopState->m_skins->GetCounter(m_skin);
  if (skin.m_itemPrice > 0) {
    m_watchButton->AskWithAd(skin.m_itemPrice, m_moneyController);
    dialog->ShowPurse(m_moneyController);
  } else
    ShowAds(counter.m_current, counter.m_required);
}

// Nobody watches an advertisement for what he can't pay.
void UnlockSkinPopup::Watch() {
  const double price = Skin(m_skin).m_itemPrice;
  if (price > 0 && !m_moneyController->CanAfford(price)) return m_moneyController->OnPurchaseFailure.Raise();
  // Skin is captured by value, as SetZone may have put another one on offer before the
  // advertisement ends.
  WatchAd(where::rw_buy_skin, [self = Ref(*this), skin = m_skin] {
    if (self) self->OnAdWatched(skin);
  });
}

void UnlockSkinPopup::OnAdWatched(int skin) {
  const double price = Skin(skin).m_itemPrice;
  // Money is taken only now, after the advertisement. If TrySpend fails, nothing is unlocked and
  // the popup stays.
  if (price <= 0)
    ShopState->m_skins->AddAdWatched(skin);
  else if (m_moneyController->TrySpend(price))
    ShopState->m_skins->CompleteCounter(skin);
  RefreshPrice();
  if (!ShopState->IsSkinOwned(skin)) return;
  AnalyticsLogger::LogEvent(GameConstants::RewardedBuySkinInMapEventName(), {{GameConstants::ParamValueIndex, skin}});
  if (isShow && skin == m_skin) Hide();
}
