#include "collections/MoneySaveBinder.h"

#include "core/saves/MiniGamePrefs.h"

// Loaded before anybody can change it: a change that came first would be kept in its place.
void MoneySaveBinder::Wake() {
  const auto bind = [this](const Ref<MoneyController>& money, double total, void (*save)(double)) {
    money->m_totalMoney = total;
    money->RefreshView(total);
    money->UpdateSaveMoney.Add(*this, [save](const MoneyController& changed) { save(changed.m_totalMoney); });
  };
  if (m_cupMoney) bind(m_cupMoney, MiniGamePrefs::GetCups(), MiniGamePrefs::SetCups);
  if (m_coinMoney)
    bind(m_coinMoney, MiniGamePrefs::GetCoins(std::to_string(m_coinMoney->m_defaultValue)), MiniGamePrefs::SetCoins);
  if (m_gemMoney) bind(m_gemMoney, MiniGamePrefs::GetGems(), MiniGamePrefs::SetGems);
}
