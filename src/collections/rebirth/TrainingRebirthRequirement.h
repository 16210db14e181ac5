#pragma once

#include "collections/rebirth/RebirthRequirement.h"
#include "ui/money/MoneyController.h"

// A rebirth for training points: ten times as many each time. They are spent, unless advertisements have paid.
class TrainingRebirthRequirement : public RebirthRequirement {
 public:
  Ref<MoneyController> m_trainingComponent;  // counts the points
  double m_first = 100;                      // for the first
  std::string m_points = "your points";      // what the player calls them

  void ApplyRebirth(int rebirth) override;
  std::string WhatGoes() const override { return m_points; }

 protected:
  double Have() const override { return m_trainingComponent->m_totalMoney; }
  double Need(int rebirth) const override { return m_first * std::pow(10.0, rebirth); }
};
