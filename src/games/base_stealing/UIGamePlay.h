#pragma once

#include "engine/interface/Group.h"
#include "ui/buttons/ButtonEffectLogic.h"

// What is always on the screen in the yard: money, buttons, notices and offers.
class UIGamePlay : public Component {
 public:
  static inline Ref<UIGamePlay> Instance;

  void Build();

  Ref<ButtonEffectLogic> buttonCollection, buttonRebirth, buttonShop, buttonInventory, buttonLucky, serverLuckyButton;
  Ref<ButtonEffectLogic> buttonAction;  // uses the weapon
  Ref<ButtonEffectLogic> buttonTeleportHome, buttonBaseSkins, buttonBonusMoney;
  Ref<Text> moneyText;
  Ref<Object> notiShop;        // there is something new
  Ref<Object> notiBootsMoney;  // a boost runs;
  Ref<Image> imageFillMoney;   // so much of it is left,
  Ref<Image> fillMoney;        // and so much of the offer of one

  void SetRebirthButtonVisible(bool shown) { buttonRebirth->object().SetActive(shown); }
  void ShowShopNotice() { notiShop->SetActive(true); }
  void OpenStore();
  void OnMoneyChanged(int64_t amount, bool gain);
  void ShowNotifyMoney(int64_t amount, Colour colour);
  static void ShowNotifyText(std::string_view text, Colour colour);

  void SetBoostFill(float share) { imageFillMoney->SetFill(share); }
  void SetBoostNotice(bool shown) { notiBootsMoney->SetActive(shown); }
  void StartOfferCountdown();

  void SetBaseSkinsButtonVisible(bool shown);
  void SetTeleportHomeButtonVisible(bool shown);

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;

 private:
  void AddOffers();
  void ShowBootsButton();
  void HideBootsButton();
  void OnBoostOfferClicked();
  void OnBoostOfferRewarded();

  bool m_offers = false;
};
