#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Sprite.h"
#include "ui/money/MoneyView.h"

// One kind of money: coins, gems, cups. It keeps nothing itself: whoever owns it loads the balance, and saves it when
// told that it has changed.
class MoneyController : public Component {
 public:
  Ref<MoneyView> m_view;
  Sprite m_icon = "coin";              // beside prices
  double m_currentPotentialMoney = 0;  // what there is to collect
  double m_moneyMultiplier = 1;
  double m_totalMoney = 0;
  Event<MoneyController&> UpdateSaveMoney;
  Event<> OnPurchaseFailure;
  int m_defaultValue = 0;  // the first balance

  void AddMoney(double amount, bool refreshView = true);
  bool TrySpend(double amount);
  bool CanAfford(double amount) const { return amount <= m_totalMoney; }
  void ResetMoney();
  void RefreshView(double value);

  void SetPotentialMoney(double amount);
  void UpdatePotentialMoney();
  void CollectPotential(bool refreshView = true) { AddMoney(m_currentPotentialMoney, refreshView); }

  virtual void AddMultiplier(double amount) { m_moneyMultiplier += amount; }

 protected:
  virtual void GetPotentialBase(double& /*value*/) {}  // without the multiplier
};
