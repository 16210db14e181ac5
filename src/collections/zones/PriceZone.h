#pragma once

#include "gameplay/machines/MotorTriggerZone.h"
#include "ui/money/MoneyController.h"

// Who comes pays, each time. A subclass says what for.
class PriceZone : public MotorTriggerZone {
 public:
  Ref<MoneyController> m_money;
  int64_t m_price = 0;

 protected:
  void OnInteract() override {
    if (m_money->TrySpend(static_cast<double>(m_price))) OnPurchased();
  }
  virtual void OnPurchased() {}
};
