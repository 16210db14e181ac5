/*
 * Declares the popup whose one current offer is shared by the money button and the ad button.
 */
#pragma once

#include "gameplay/screen/MRecPopup.h"
#include "games/prison_dig/Dig_Assets.h"
#include "ui/money/PriceButton.h"

// What a prisoner offers: for money, or for an advertisement.
class Dig_TradePopup : public MRecPopup {
 public:
  Ref<ButtonEffectLogic> adsButton;
  Ref<PriceButton> tradeButton;

  void Build();
  void Init() override;
  void ShowOffer(const std::string& namePeople, const Dig_ItemTool_SO& offer);

 private:
  void OnTradeClicked();
  void OnAdWatched(const Dig_ItemTool_SO& offer);
  void Deliver(const Dig_ItemTool_SO& offer);

  Ref<Image> avatarImage;
  Ref<Text> nameItemText, usingText, priceSellText;
  const Dig_ItemTool_SO* item = nullptr;
  // True until ShowOffer brings an offer, so a tap before that does nothing.
  bool traded = true;
};
