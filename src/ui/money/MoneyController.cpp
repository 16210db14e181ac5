/*
 * Changes the balance, raises UpdateSaveMoney once the new value is in place, and then refreshes
 * the view. Spending is adding a negative amount, after TrySpend has checked it.
 */
#include "ui/money/MoneyController.h"

#include "engine/program/Log.h"

#include <limits>

void MoneyController::AddMoney(double amount, bool refreshView) {
  if (std::isnan(amount) || amount == -std::numeric_limits<double>::infinity())
    return Log::Error("'{}' was given {} coins: that is no amount", object().Name(), amount);
  // An endless balance could neither be shown nor saved.
  m_totalMoney = std::min(m_totalMoney + amount, std::numeric_limits<double>::max());
  UpdateSaveMoney.Raise(*this);
  if (refreshView) RefreshView(m_totalMoney);
}

bool MoneyController::TrySpend(double amount) {
  // A negative price would add money, so it fails like one that is too high. NaN fails as well,
  // since CanAfford's comparison is false for it.
  if (amount < 0 || !CanAfford(amount)) {
    OnPurchaseFailure.Raise();
    return false;
  }
  AddMoney(-amount);
  return true;
}

void MoneyController::ResetMoney() {
  m_totalMoney = 0;
  UpdateSaveMoney.Raise(*this);
  RefreshView(m_totalMoney);
}

void MoneyController::RefreshView(double value) {
  if (m_view) m_view->ShowBalance(value);
}

void MoneyController::SetPotentialMoney(double amount) {
  m_currentPotentialMoney = amount;
  if (m_view) m_view->ShowPotential(amount);
}

void MoneyController::UpdatePotentialMoney() {
  double value = 0;
  GetPotentialBase(value);
  if (m_moneyMultiplier * value != m_currentPotentialMoney) SetPotentialMoney(m_moneyMultiplier * value);
}
