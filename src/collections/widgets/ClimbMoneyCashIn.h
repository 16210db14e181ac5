#pragma once

#include "core/MoneyGainEffect.h"
#include "core/saves/MiniGamePrefs.h"
#include "gameplay/CrackSetter.h"

// Pays what a climb was worth when it is over, with a crack in the ground.
class ClimbMoneyCashIn : public Component {
 public:
  Ref<MoneyGainEffect> m_animator;
  Ref<CrackSetter> m_crackSetter;

  void CashInPotentialMoney() {
    constexpr double kWorthIt = 1;
    MoneyController& money = *m_animator->m_controller;
    const double earned = money.m_currentPotentialMoney;
    money.SetPotentialMoney(0);
    if (earned < kWorthIt) return;
    m_crackSetter->Play();
    m_animator->AddMoney(earned);
  }

 protected:
  // Whoever goes home in the middle of it has climbed all the same.
  void TurnedOff() override {
    if (m_animator)
      m_animator->m_controller->AddMoney(std::exchange(m_animator->m_controller->m_currentPotentialMoney, 0), false);
  }
  // Nor does a program lose it that ends while it is put away. If it goes on, he is paid on the ground.
  void ApplicationPaused(bool paused) override {
    const MoneyController& money = *m_animator->m_controller;
    MiniGamePrefs::SetCoins(money.m_totalMoney + (paused ? money.m_currentPotentialMoney : 0));
  }
};
