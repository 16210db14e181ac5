#include "collections/MoneySaveBinder.h"

#include "core/MiniGamePrefs.h"

void MoneySaveBinder::Wake() {
  const auto keep = [this](const Ref<MoneyController>& money, void (*save)(double)) {
    if (money)
      money->UpdateSaveMoney.Add(*this, [save](const MoneyController& changed) { save(changed.m_totalMoney); });
  };
  keep(m_cupMoney, MiniGamePrefs::SetCups);
  keep(m_coinMoney, MiniGamePrefs::SetCoins);
  keep(m_gemMoney, MiniGamePrefs::SetGems);
}

void MoneySaveBinder::Begin() {
  const auto load = [](MoneyController& money, double total) {
    money.m_totalMoney = total;
    money.RefreshView(total);
  };
  if (m_cupMoney) load(*m_cupMoney, MiniGamePrefs::GetCups());
  if (m_coinMoney) load(*m_coinMoney, MiniGamePrefs::GetCoins(std::to_string(m_coinMoney->m_defaultValue)));
  if (m_gemMoney) load(*m_gemMoney, MiniGamePrefs::GetGems());
}
