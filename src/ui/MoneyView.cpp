/*
 * Writes amounts in short form, and shows the waiting one only while it is above zero.
 */
#include "ui/MoneyView.h"

#include "ui/GameUtils.h"

void MoneyView::ShowPotential(double amount) {
  if (m_jumpCoinObject) m_jumpCoinObject->SetActive(amount > 0);
  if (m_jumpCoinTxt && amount > 0) SetShortNumberText(amount, *m_jumpCoinTxt, true);
}

void MoneyView::SetShortNumberText(double value, Text& text, bool integerOnly) {
  int index = 0;
  const double scaled = GameUtils::ScaleToSuffix(value, index);
  const std::string_view suffix = GameUtils::suffixes[static_cast<std::size_t>(index)];
  // 1250 scales to 1.25 with a K and gives 1.2K; 12.4 has no suffix, so integerOnly makes it 12.
  if (GameUtils::HasTenths(scaled) && (index > 0 || !integerOnly))
    text.Format("{:.1f}{}", std::trunc(scaled * 10) / 10, suffix);
  else
    text.Format("{}{}", ToInt64(scaled), suffix);
}
