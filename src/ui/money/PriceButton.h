#pragma once

#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/money/MoneyController.h"

// Says what something costs. It is grey as long as the player can't pay, and still answers a tap: who fails to pay is
// offered money.
//
//   m_buy = Add<PriceButton>("Buy", {.size = {220, 86}, .click = [this] { Buy(); }});
//   m_buy->Ask(250, wallet.coins);  // again whenever the price changes
class PriceButton : public ButtonEffectLogic {
 public:
  void Build(Settings settings);

  void Ask(double price, const Ref<MoneyController>& money);
  void AskWithAd(double price, const Ref<MoneyController>& money);  // who pays watches an advertisement, too
  void Say(std::string_view text, Colour colour);                   // in place of a price: "Owned"

 protected:
  void TurnedOn() override { ShowWhetherHeCanPay(); }
  void Frame() override { ShowWhetherHeCanPay(); }

 private:
  void Ask(std::string_view format, double price, const Ref<MoneyController>& money, Colour colour);
  void ShowWhetherHeCanPay();

  Colour m_colour;  // if he can
  double m_price = 0;
  Ref<MoneyController> m_money;
};
