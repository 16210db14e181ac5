#pragma once

#include "gameplay/using/AdUnlockTracker.h"
#include "games/base_stealing/popups/SO_ShopData.h"
#include "ui/buttons/ButtonEffectLogic.h"

// A weapon in the shop: for money, or for a few advertisements.
class ShopItemPanel : public Component, public AdUnlockListener {
 public:
  void Build();

  void Init(const WeaponShopData& row);
  void ResetItem();  // it has been used up
  bool ForAds() const { return m_row->m_adsRequired > 0; }
  bool Bought() const { return m_boughtButton->ActiveSelf(); }

  int Index() const override { return 0; }  // weapons are known by their names
  void UpdateProgress(int current, int required) override;

 protected:
  void Wake() override;
  void Frame() override;
  void Destroyed() override { ReleaseAction.Raise(*this); }

 private:
  void BuyWithMoney();
  void ShowBought(bool bought);

  Ref<Image> m_icon;
  Ref<Text> m_name, m_description;
  Ref<ButtonEffectLogic> m_buyButton, m_adBuyButton;
  Ref<Object> m_boughtButton;
  const WeaponShopData* m_row = nullptr;
};
