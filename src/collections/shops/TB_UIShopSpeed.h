#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "gameplay/screen/MRecPopup.h"
#include "ui/buttons/AdButton.h"
#include "ui/money/PriceButton.h"

#include <array>

// Sells speed: one, five or ten at a time, for money or advertisements. Each makes the next one dearer.
//
//   auto& shop = popups.AddPopup<TB_UIShopSpeed>();
//   shop.m_moneyController = wallet.coins;
//   rebirth.AddPart<SpeedRebirthRequirement>().OnSpeedSpent.Add(shop, &TB_UIShopSpeed::ResetSpeedUpgrades);
class TB_UIShopSpeed : public MRecPopup {
 public:
  static constexpr int64_t kFirstPrice = 233;
  static constexpr std::array kPacks{1, 5, 10};
  static constexpr std::array kPackAds{1, 3, 5};  // advertisements

  Ref<MoneyController> m_moneyController;
  Ref<G67_CharacterSpeed> _CharacterSpeed;  // none: the player's
  float _speedRate = 1.167f;
  Event<> OnShow;

  void Build();
  void Init() override;
  void Show() override;

  int64_t NextPrice() const { return _DollarsRequirment_speed; }  // of a single one
  bool CanAffordSpeedUpgrade() const { return m_moneyController->CanAfford(static_cast<double>(NextPrice())); }
  void BuyWithMoney(int levels);
  void GrantByAd(int levels);
  void ResetSpeedUpgrades();  // after a rebirth
  ButtonEffectLogic& BuyButton(int pack = 0) const { return *m_offers[static_cast<std::size_t>(pack)].buy; }

 protected:
  virtual double PackFactor(int levels) const;   // how often the price of a single one
  virtual int64_t PriceAfter(int bought) const;  // of the next one, when so many have just been bought
  int64_t PriceAt(int level) const;

 private:
  struct Offer {
    Ref<PriceButton> buy;
    Ref<Text> next;  // the speed with it
    AdButton ads;
  };
  void AddOffer(int pack);
  void WatchAd(int pack);
  void ApplySpeedLevels(int levels);
  void RefreshTexts();

  std::array<Offer, kPacks.size()> m_offers;
  Ref<Text> m_speedText;
  int64_t _DollarsRequirment_speed = kFirstPrice;
};
