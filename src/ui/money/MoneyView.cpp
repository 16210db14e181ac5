/*
 * Writes balances and collectable sums into their texts, and turns numbers into short ones for
 * other screens. ShowBalance remembers the last amount, and from the difference it picks the
 * colour of the hop. The formatting functions are static and need no view; most of them leave
 * scaling and cutting of decimals to ShortNumber.
 */
#include "ui/money/MoneyView.h"

#include "engine/interface/Tweens.h"
#include "ui/GameUtils.h"
#include "ui/money/ShortNumber.h"

using Style = ShortNumber::Style;

void MoneyView::ShowBalance(double amount) {
  if (!m_totalCoinTxt) return;
  SetShortNumberText(amount, *m_totalCoinTxt, true);
  const std::optional<double> before = std::exchange(m_shown, amount);
  constexpr double kNothing = 0.01;  // sums are rounded
  // The first balance, and one that has hardly changed, is written without a hop, so this can be
  // called every frame.
  if (!before || std::abs(amount - *before) < kNothing) return;
  // A change within the 0.9 seconds of the last hop would otherwise leave two tweens pulling at
  // one colour.
  StopTweens(*m_totalCoinTxt);
  Tween(*m_totalCoinTxt)
      .ColourTo(Colours::White)
      .From(amount > *before ? Colours::Lime : Colours::Coral)
      .For(0.9f)
      .Ease(Ease::InQuart);
  Tween(m_totalCoinTxt->transform()).ScaleTo(1).From(1.35f).For(0.3f);
}

void MoneyView::ShowPotential(double amount) {
  if (m_jumpCoinObject) m_jumpCoinObject->SetActive(amount > 0);
  if (m_jumpCoinTxt && amount > 0) SetShortNumberText(amount, *m_jumpCoinTxt, true);
}

void MoneyView::SetShortNumberText(double value, Text& text, bool integerOnly) {
  text.Format("{}", ShortNumber(value, integerOnly ? Style::WholeFirst : Style::Tenths));
}

std::string MoneyView::ToShortNumberText(double value, bool integerOnly) {
  return GameUtils::FormatShortNumber(value, integerOnly);
}

std::string MoneyView::ToShortNumberString(double value, bool integerOnly) {
  // With integerOnly, 12.7 becomes 12. From 1000 on one decimal stays, so 1250 shows 1.2 and its
  // suffix.
  return ShortNumber(value, integerOnly && value < 1000 ? Style::Whole : Style::Exact).Text();
}

void MoneyView::SetShortNumberPair(double a, double b, Text& text, bool integerOnly) {
  text.SetText(ToShortNumberString(a, integerOnly) + " / " + ToShortNumberString(b, integerOnly));
}

void MoneyView::SplitShortNumber(double value, int& scaledWhole, int& suffixIndex) {
  scaledWhole = ToInt(GameUtils::ScaleToSuffix(value, suffixIndex));
}

void MoneyView::SetFormattedShortNumber(double value, Text& text, std::string_view format) {
  const ShortNumber number(value);
  text.Format(format, number.Scaled(), number.Suffix());
}

void MoneyView::SetFormattedShortNumberWithText(double value, Text& text, std::string_view extra,
                                                std::string_view format) {
  const ShortNumber number(value);
  text.Format(format, number.Scaled(), number.Suffix(), extra);
}

void MoneyView::SetFormattedShortNumberPair(double a, double b, Text& text, std::string_view format) {
  const ShortNumber first(a), second(b);
  text.Format(format, first.Scaled(), first.Suffix(), second.Scaled(), second.Suffix());
}
