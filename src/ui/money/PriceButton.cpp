/*
 * Formats a price with the icon of its money, and keeps price, money and colour so that each frame
 * can compare them with the balance again. Ask and AskWithAd start that check, and Say ends it.
 */
#include "ui/money/PriceButton.h"

#include "ui/money/ShortNumber.h"

void PriceButton::Build(Settings settings) {
  if (settings.text.empty()) settings.text = " ";
  settings.colour = Colours::Green;
  ButtonEffectLogic::Build(settings);
}

void PriceButton::Ask(double price, const Ref<MoneyController>& money) {
  Ask(price > 0 ? "<icon={}> {}" : "Free!", price, money, Colours::Green);
}

void PriceButton::AskWithAd(double price, const Ref<MoneyController>& money) {
  Ask("<icon=film> <icon={}> {}", price, money, Colours::Purple);
}

void PriceButton::Ask(std::string_view format, double price, const Ref<MoneyController>& money, Colour colour) {
  Label()->Format(format, money ? money->m_icon.Name() : "coin", ShortNumber(price, ShortNumber::Style::WholeFirst));
  m_price = price;
  m_money = money;
  m_colour = colour;
  SetColour(colour);
  ShowWhetherHeCanPay();
}

void PriceButton::Say(std::string_view text, Colour colour) {
  // Without money the check in Frame leaves the colour alone; otherwise it would replace the one
  // set below.
  m_money = nullptr;
  SetText(text);
  SetColour(colour);
}

void PriceButton::ShowWhetherHeCanPay() {
  if (m_money) SetColour(m_money->CanAfford(m_price) ? m_colour : Colours::Grey);
}
