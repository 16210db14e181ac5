#pragma once

#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"
#include "gameplay/gear/GearData.h"
#include "ui/money/PriceButton.h"

// What a row of a shop sells.
struct ShopOffer {
  std::string id;  // in events
  Sprite icon;
  std::string name;
  std::string power;  // what it does, or how strong it is
  double price = 0;
  std::optional<CollectibleRarityEnum> rarity = {};
  int adsRequired = 0;  // advertisements that pay for it, too; 0: only money does
  bool owned = false;
  Ref<MoneyController> money;    // what pays for it
  Colour tint = Colours::White;  // of its own icon
};

// A row of a shop: for money, or for advertisements. It only shows and tells; the shop decides what a tap means.
class GearShopItemUI : public Component {
 public:
  enum class Status { ForSale, Owned, Equipped };

  Event<GearShopItemUI&> OnBuy;    // the button was tapped
  Event<GearShopItemUI&> OnBuyAd;  // all of its advertisements have been watched
  std::string ownedText = "Owned", equippedText = "Owned";
  where m_placement = where::rw_lucky_shop_weight;                             // of its advertisements
  std::string (*m_adEvent)() = GameConstants::RewardedBuyUpgradableEventName;  // is told when they have paid
  const char* m_adParameter = GameConstants::ParamValueIndex;                  // with its id
  std::function<bool()> m_mayWatch;  // asked before each: nobody watches one for nothing

  void Build();

  void Init(const ShopOffer& offer);
  void Init(const GearEntry& entry, const Ref<MoneyController>& money);
  const GearData_SO* GetGear() const { return _curData; }
  Button& MakeIconButton();  // for who wants to know more of it
  // Who only taps sees no more than the first rows of a list: it begins with this one, and what stood before comes last.
  void ComeFirst();

  void Sell(double price);
  void Equip();     // owned: a tap puts it on
  void Equipped();  // it is on
  void MarkEquipped() {
    if (_status != Status::Equipped) Equipped();
  }
  Status GetStatus() const { return _status; }
  void ApplyRarity(const CollectibleRarity_SO& rarity);

 protected:
  void Wake() override;

 private:
  void WatchAd();
  void OnAdWatched();
  void RefreshAds();

  Ref<Text> nameText, rarityText, powerText, adsText;
  Ref<Image> m_background, iconImage;
  Ref<PriceButton> buyButton;
  Ref<ButtonEffectLogic> adsButton;
  const GearData_SO* _curData = nullptr;
  Status _status = Status::ForSale;
  std::string m_id;
  Ref<MoneyController> m_money;
  int m_adsRequired = 0, m_adsWatched = 0;
};
