/*
 * Runs a shop in which one item is worn and one, m_current, is looked at. Choosing a card moves
 * m_current, and Refresh then redraws the cards and the main button from what the derived shop
 * reports. The main button puts on an owned item or starts a purchase, which ends in OnAdRewarded
 * once the advertisement has been seen.
 */
#include "collections/shops/ShopListDisplayPopup.h"

#include "collections/shops/ItemName.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdRoom.h"
#include "engine/data/Texts.h"
#include "engine/interface/ScrollView.h"

void ShopListDisplayPopup::AddShop(const std::string& title, Colour colour) {
  AddDialog({.title = title, .colour = colour, .width = 670}, [this] {
    Add<Row>({.gap = 18}, [this] {
      Add<Column>({.gap = 14}, [this] {
        m_previewImage = Add<Image>("Preview", {.size = {190, 190}});
        m_name = Add<Text>("Name", {.size = {200, 44}, .textSize = 38});
        m_selectButton = Add<PriceButton>("Take", {.size = {200, 96}, .textSize = 36});
      });
      // Three cards of 118, two gaps of 6 and a padding of 8 on both sides take 382 of the 384.
      m_contentTransform =
          Add<ScrollView>("Items", {.size = {384, 430}, .gap = 6, .padding = 8, .columns = 3}).Contents().object();
    });
  });
  bg->SetColour(Colours::Black.WithAlpha(0.2f));
  main->rect().Hang(At::Bottom(AdRoom::kBottom + 10), {670, 0});
}

void ShopListDisplayPopup::BindButtons() { m_selectButton->OnClick.Add(*this, &ShopListDisplayPopup::OnMainButton); }

void ShopListDisplayPopup::Setup() {
  const Inside list(*m_contentTransform);
  for (int i = 0; i < ItemCount(); ++i) {
    auto& button = Add<ShopItemButton>(ItemAt(i).m_itemName);
    button.Init(&ItemAt(i));
    button.SetState(i, IsOwned(i));
    button.OnClickAction.Add(*this, &ShopListDisplayPopup::ShowItem);
    Tracker().AddListener(button, ItemAt(i).m_itemPrice > 0);
    m_buttons.emplace_back(button);
  }
  const int worn = Selected();
  // Comes after the loop, because ShowItem calls Refresh, which needs a button for every item.
  // When nothing valid is worn the first item is shown, so a shop must have at least one.
  ShowItem(&ItemAt(worn >= 0 && worn < ItemCount() ? worn : 0));
}

// Maps have sold and counted since it was open last.
void ShopListDisplayPopup::Show() {
  ListDisplayPopup::Show();
  Refresh();
}

void ShopListDisplayPopup::ShowItem(const DisplayItem* item) {
  ListDisplayPopup::ShowItem(item);
  // Finds the index by address: ItemAt has to return the same stored object each time, and the
  // item must be one of this shop's, never null.
  for (m_current = 0; &ItemAt(m_current) != item;) ++m_current;
  ShowItemName(*m_name, ItemAt(m_current), IsPrecious(ItemAt(m_current)));
  Refresh();
}

void ShopListDisplayPopup::Refresh() {
  for (int i = 0; i < ItemCount(); ++i) {
    m_buttons[static_cast<std::size_t>(i)]->SetState(i, IsOwned(i));
    m_buttons[static_cast<std::size_t>(i)]->SetChosen(i == Selected(), i == m_current);
  }
  const ShopItem& item = ItemAt(m_current);
  const bool owned = IsOwned(m_current), worn = Selected() == m_current;
  const AdUnlockCounter& counter = Tracker().GetCounter(m_current);
  // The order matters: an owned item is never offered again, and a price goes before the
  // advertisement count.
  if (owned)
    m_selectButton->Say(worn ? "It's on" : "Put on", worn ? Colours::Silver : Colours::Blue);
  else if (item.m_itemPrice > 0)
    m_selectButton->AskWithAd(item.m_itemPrice, m_money);
  else if (Utils_UIController::on_off_reward_button())
    m_selectButton->Say(Format("<icon=film> {0}/{1}", counter.m_current, counter.m_required), Colours::Purple);
  else
    m_selectButton->Say("Locked", Colours::Silver);
}

void ShopListDisplayPopup::OnMainButton() {
  if (Selected() == m_current) return;
  IsOwned(m_current) ? SelectOwned(m_current) : Purchase();
}

// Nobody watches an advertisement for what he can't pay, and nobody pays when it fails.
void ShopListDisplayPopup::Purchase() {
  const double price = ItemAt(m_current).m_itemPrice;
  // A priced item needs a wallet, and one without a price needs reward buttons to be on.
  if (price > 0 ? !m_money : !Utils_UIController::on_off_reward_button()) return;
  if (price > 0 && !m_money->CanAfford(price)) return m_money->OnPurchaseFailure.Raise();
  // The player may choose another card or the popup may go while the advertisement runs, so the
  // item is copied and the popup is held by a Ref that is tested.
  const auto reward = [self = Ref(*this), item = m_current] {
    if (self) self->OnAdRewarded(item);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           Placement());
}

void ShopListDisplayPopup::OnAdRewarded(int item) {
  const double price = ItemAt(item).m_itemPrice;
  if (price <= 0)
    Tracker().AddAdWatched(item);
  else if (m_money->TrySpend(price))
    Tracker().CompleteCounter(item);
  Refresh();
  // Ownership is asked afterwards, so an advertisement that leaves the item locked logs no
  // purchase.
  if (IsOwned(item)) AnalyticsLogger::LogEvent(PurchaseEvent(), {{GameConstants::ParamValueIndex, item}});
}

void ShopListDisplayPopup::Hide() {
  ListDisplayPopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}
