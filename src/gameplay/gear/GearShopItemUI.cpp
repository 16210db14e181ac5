/*
 * Builds one row of a shop, fills it from an offer and reports taps on it. The Init for a gear
 * entry turns it into a ShopOffer and hands that to the other Init, which sets texts, buttons and
 * status. OnBuy and OnBuyAd only tell the listener, who has to change the status through Equip,
 * Equipped or MarkEquipped. Build has to run before Wake and Init, as both use the widgets it
 * makes.
 */
#include "gameplay/gear/GearShopItemUI.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/interface/ScrollView.h"
#include "gameplay/gear/GearDataManager.h"
#include "ui/GameUtils.h"

namespace {
constexpr Vec2 kSize{548, 116};  // three and a half in a list beside an advertisement: one sees that it goes on
}

void GearShopItemUI::Build() {
  Rect::Of(*this).Hang({}, kSize);
  Add<Image>("Ground", {.at = At::Fill(), .colour = Colours::Cloud, .box = {.round = 28}});
  m_background = Add<Image>("Rarity", {.at = At::Fill(), .colour = Colours::Clear, .box = {.round = 28}});
  iconImage = Add<Image>("Icon", {.at = At::Left(14), .size = Vec2(100)});
  nameText = Add<Text>(
      "Name",
      {.at = At::TopLeft(128, 8), .size = {244, 40}, .textSize = 32, .colour = Colours::White, .align = Align::Left});
  powerText = Add<Text>(
      "Power",
      {.at = At::TopLeft(128, 48), .size = {244, 28}, .textSize = 23, .colour = Colours::Ink, .align = Align::Left});
  rarityText =
      Add<Text>("Rarity name", {.at = At::TopLeft(128, 78), .size = {244, 30}, .textSize = 25, .align = Align::Left});
  buyButton = Add<PriceButton>("Buy", {.at = At::Right(14), .size = {150, 86}, .textSize = 32});
  adsButton = Add<ButtonEffectLogic>("Watch", {.at = At::BottomRight(14, 6),
                                               .size = {150, 48},
                                               .text = " ",
                                               .icon = "film",
                                               .colour = Colours::Purple,
                                               .textSize = 24});
  adsText = adsButton->Label();
}

void GearShopItemUI::Wake() {
  buyButton->OnClick.Add(*this, [this] { OnBuy.Raise(*this); });
  adsButton->OnClick.Add(*this, [this] { WatchAd(); });
}

void GearShopItemUI::Init(const ShopOffer& offer) {
  iconImage->SetSprite(offer.icon);
  iconImage->SetColour(offer.tint);
  m_money = offer.money;
  nameText->SetText(offer.name);
  powerText->SetText(offer.power);
  // The same offer shown again keeps its count, say 2 of 3 watched; another id starts at 0.
  if (std::exchange(m_id, offer.id) != offer.id) m_adsWatched = 0;
  m_adsRequired = offer.adsRequired;
  const bool forAds = m_adsRequired > 0 && !offer.owned && Utils_UIController::on_off_reward_button();
  adsButton->object().SetActive(forAds);
  // With advertisements both buttons share the height of 116: 6 and 54 for the price, 2 between,
  // then 48 and 6 for the other. Without them the price button has the side to itself.
  buyButton->rect().Hang(forAds ? At::TopRight(14, 6) : At::Right(14), {150, forAds ? 54.0f : 86.0f});
  RefreshAds();
  offer.owned ? Equip() : Sell(offer.price);
  // A row that is filled again may still show the rarity of its last offer, and not every offer
  // has one.
  rarityText->SetText("");
  if (offer.rarity) ApplyRarity(CollectibleRarity_SO::Of(*offer.rarity));
}

void GearShopItemUI::Init(const GearEntry& entry, const Ref<MoneyController>& money) {
  _curData = entry.Data;
  const GearToolData& tool = entry.Data->gearsData;
  Init({.id = entry.Data->id,
        .icon = tool.m_icon,
        .name = tool.m_name,
        .power = tool.m_content,
        .price = entry.Data->price,
        .rarity = entry.Data->rarity,
        .owned = entry.IsUnlocked,
        .money = money});
}

Button& GearShopItemUI::MakeIconButton() {
  iconImage->CatchPointers();
  return iconImage->With<ButtonEffectLogic>();
}

void GearShopItemUI::ComeFirst() {
  // Each turn sends the front row to the end, so the order goes round: A B C D, called on C,
  // becomes C D A B.
  for (Object& list = *object().Parent(); &list.Child(0) != &object();) list.Child(0).MoveLast();
  object().FindInParents<ScrollView>()->SetPosition(1);
}

// --- States ---

void GearShopItemUI::Sell(double price) {
  _status = Status::ForSale;
  buyButton->Ask(price, m_money);
}

void GearShopItemUI::Equip() {
  _status = Status::Owned;
  buyButton->Say(ownedText, Colours::Blue);
}

void GearShopItemUI::Equipped() {
  _status = Status::Equipped;
  buyButton->Say(equippedText, Colours::Silver);
  // Init hides this button for owned offers, but here the row may have been for sale until a
  // moment ago.
  adsButton->object().SetActive(false);
}

void GearShopItemUI::ApplyRarity(const CollectibleRarity_SO& rarity) {
  m_background->SetColour(rarity.m_rarityColor * 0.5f);
  rarityText->SetText(rarity.Title());
  if (rarity.m_colorsText) rarityText->SetColour(rarity.m_rarityColor);
}

// --- For advertisements ---

void GearShopItemUI::WatchAd() {
  // Without a function set, watching is always allowed.
  if (m_mayWatch && !m_mayWatch()) return;
  ShowRewardedFor(*this, m_placement, &GearShopItemUI::OnAdWatched);
}

void GearShopItemUI::OnAdWatched() {
  ++m_adsWatched;
  RefreshAds();
  // Of three needed, the first two only change the label. The third logs the event, sets the count
  // back, hides the button and raises OnBuyAd.
  if (m_adsWatched < m_adsRequired) return;
  AnalyticsLogger::LogEvent(m_adEvent(), {{m_adParameter, m_id}});
  m_adsWatched = 0;
  adsButton->object().SetActive(false);
  OnBuyAd.Raise(*this);
}

void GearShopItemUI::RefreshAds() { adsText->Format("{0}/{1}", m_adsWatched, m_adsRequired); }
