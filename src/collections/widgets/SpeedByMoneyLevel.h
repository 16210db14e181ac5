#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "collections/widgets/MoneyLevelBar.h"

// With each level the player runs faster.
class SpeedByMoneyLevel : public Component {
 public:
  Ref<MoneyLevelBar> m_fillMoney;
  Ref<G67_CharacterSpeed> m_speedControl;

 protected:
  void Wake() override { m_fillMoney->LevelReached.Add(*this, &SpeedByMoneyLevel::ApplyLevel); }
  void Begin() override { ApplyLevel(m_fillMoney->m_currentLevel); }

 private:
  void ApplyLevel(int level) { m_speedControl->SetSpeed(m_speedControl->_defaultSpeed + level * 2); }
};
