#pragma once

#include "ui/money/MoneyController.h"

// Shows what the player has at a second place, such as the title of a shop.
class Purse : public MoneyView {
 public:
  Ref<MoneyController> m_money;

 protected:
  void TurnedOn() override { Forget(); }
  void Frame() override {
    if (m_money) ShowBalance(m_money->m_totalMoney);
  }
};
