/*
 * Raises ConditionTriggered when the bar's level is at or past the target, listening from Init
 * until Reset.
 */
#pragma once

#include "collections/widgets/MoneyLevelBar.h"
#include "ui/lessons/TutorialCondition.h"

// The player has come to a level.
class MoneyLevelCondition : public TutorialCondition {
 public:
  Ref<MoneyLevelBar> m_moneyAddon;
  int m_targetValue = 1;

  void Init() override {
    m_moneyAddon->LevelReached.Add(*this, [this](int) {
      // The bar sets its level before it raises LevelReached, so IsMet sees the new one.
      if (IsMet()) ConditionTriggered.Raise();
    });
  }
  void Reset() override {
    m_moneyAddon->LevelReached.Remove(*this);
    TutorialCondition::Reset();
  }
  bool IsMet() override { return m_moneyAddon->m_currentLevel >= m_targetValue; }
};
