#pragma once

#include "core/MoneyGainEffect.h"

// What a punch pays where it is worth the same each time, with coins that fly.
class PunchCoinRate : public Component {
 public:
  Ref<MoneyGainEffect> m_coinMoney;

  void SetDamage(double damage) { m_baseCoinPerPunch = damage * kPays; }
  void SetMultiplier(double multiplier) { m_currentMultiplier = multiplier; }
  double CoinPerPunch() const { return m_baseCoinPerPunch * m_currentMultiplier; }
  void Play() { m_coinMoney->AddMoney(CoinPerPunch()); }

 private:
  static constexpr double kPays = 0.1;
  double m_baseCoinPerPunch = 0, m_currentMultiplier = 1;
};
