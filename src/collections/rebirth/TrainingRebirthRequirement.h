#pragma once

#include "collections/rebirth/RebirthRequirement.h"
#include "ui/money/MoneyController.h"

// A rebirth for training points: ten times as many each time. They are spent, unless advertisements have paid.
class TrainingRebirthRequirement : public RebirthRequirement {
 public:
  Ref<MoneyController> m_trainingComponent;  // counts the points
  double m_first = 100;                      // for the first

  void ApplyRebirth(int rebirth) override;

 protected:
  double Have() const override { return m_trainingComponent->m_totalMoney; }
  double Need(int rebirth) const override { return m_first * std::pow(10.0, rebirth); }
};
