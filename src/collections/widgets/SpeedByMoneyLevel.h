#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "collections/widgets/MoneyLevelBar.h"

#include <algorithm>
#include <limits>

// With each level the player runs faster.
class SpeedByMoneyLevel : public Component {
 public:
  Ref<MoneyLevelBar> m_fillMoney;
  Ref<G67_CharacterSpeed> m_speedControl;
  int m_lastLevel = std::numeric_limits<int>::max();  // no later one makes him faster

 protected:
  void Wake() override { m_fillMoney->LevelReached.Add(*this, &SpeedByMoneyLevel::ApplyLevel); }
  void Begin() override { ApplyLevel(m_fillMoney->m_currentLevel); }

 private:
  void ApplyLevel(int level) {
    m_speedControl->SetSpeed(m_speedControl->_defaultSpeed + std::min(level, m_lastLevel) * 2);
  }
};
