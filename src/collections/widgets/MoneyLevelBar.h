#pragma once

#include "engine/interface/ProgressBar.h"
#include "ui/money/MoneyController.h"

// Turns money into levels: whatever fills the bar is spent, and each level needs more. The level and what is left are
// kept for each mini-game.
class MoneyLevelBar : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;  // after the money has been loaded

  Ref<MoneyController> m_moneyController;
  double m_baseMax = 100;        // for the first level
  float m_multiplyPerLevel = 2;  // more for each of the next
  std::string m_saveString = "money_level";
  std::string m_levelFormat = "Level {0}";
  Event<int> LevelReached;  // also when it is set
  Event<> LevelUpReached;

  Ref<ProgressBar> m_bar;
  Ref<Text> m_levelText;

  int m_currentLevel = 0;
  double m_currentMax = 100;

  void Build();
  void SetLevel(int level);

 protected:
  void Wake() override;

 private:
  void OnMoneySaved(MoneyController& money);
  void RefreshFill(const MoneyController& money);
  void Show(int level);
  void Keep() const;
};
