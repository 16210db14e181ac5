/*
 * Lets the shown amount climb to a total that is already booked. Celebrate sets the counter back
 * by the gain and starts the icons, and Climb raises it from FlightsStart on.
 */
#include "core/MoneyGainEffect.h"

void MoneyGainEffect::AddMoney(double amount) {
  m_controller->AddMoney(amount, false);
  Celebrate(amount);
}

void MoneyGainEffect::Celebrate(double amount) {
  counterRoutine.Stop();
  m_afterAmount = m_controller->m_totalMoney;
  // Never below zero, even if the gain is larger than what is left of the total.
  m_beforeAmount = std::max(m_afterAmount - amount, 0.0);
  m_controller->RefreshView(m_beforeAmount);
  Play();
}

// The money is there, whether anybody saw it come or not.
void MoneyGainEffect::TurnedOff() {
  // Asked first, because the lines below end both the icons and the climb.
  const bool showsLess = Bursts() || counterRoutine.Running();
  FlyingIcons::TurnedOff();
  counterRoutine.Stop();
  if (showsLess && m_controller) m_controller->RefreshView(m_controller->m_totalMoney);
}

Routine MoneyGainEffect::Climb() {
  // A gain of 300 in 30 phases climbs by 10 every 0.1 seconds. A gain of 12 climbs by 1 and is
  // done after 12 steps.
  const double step = std::max(1.0, (m_afterAmount - m_beforeAmount) / m_increasePhases);
  co_await Seconds(1);
  // Who spends it meanwhile sees what is left.
  while (m_beforeAmount < m_afterAmount && m_controller->m_totalMoney >= m_afterAmount) {
    m_beforeAmount = std::min(m_afterAmount, m_beforeAmount + step);
    m_controller->RefreshView(m_beforeAmount);
    co_await Seconds(m_increaseTime / static_cast<float>(m_increasePhases));
  }
  m_controller->RefreshView(m_controller->m_totalMoney);
}
