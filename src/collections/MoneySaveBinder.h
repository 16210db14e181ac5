#pragma once

#include "ui/money/MoneyController.h"

// Loads the money of the current mini-game when the scene wakes, and keeps every change of it.
class MoneySaveBinder : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;  // others count on the balance when they wake

  Ref<MoneyController> m_coinMoney, m_gemMoney, m_cupMoney;  // each may be missing

 protected:
  void Wake() override;
};
