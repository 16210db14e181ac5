/*
 * Wake restores the saved level and then listens to UpdateSaveMoney. OnMoneySaved takes full bars
 * off the total and moves up as many levels. Show changes the level without saving it, which is
 * left to Keep.
 */
#include "collections/widgets/MoneyLevelBar.h"

#include "core/saves/MiniGamePrefs.h"
#include "engine/scenes/Scene.h"
#include "ui/money/ShortNumber.h"

void MoneyLevelBar::Build() {
  Rect::Of(*this).Hang({}, {420, 92});
  m_levelText = Add<Text>("Level", {.at = At::Top(), .textSize = 34});
  m_bar = Add<ProgressBar>("Bar", {.at = At::Bottom(), .size = {420, 48}, .colour = Colours::Amber});
}

void MoneyLevelBar::Wake() {
  Show(std::max(0, MiniGamePrefs::GetIntFor(m_saveString, GamePrefs::CurrentMinigame, 0)));
  LevelReached.Raise(m_currentLevel);
  RefreshFill(*m_moneyController);
  m_moneyController->UpdateSaveMoney.Add(*this, &MoneyLevelBar::OnMoneySaved);
}

void MoneyLevelBar::SetLevel(int level) {
  Show(level);
  Keep();
  RefreshFill(*m_moneyController);
  LevelReached.Raise(level);
}

void MoneyLevelBar::Show(int level) {
  m_currentLevel = level;
  // With 100 and 2, levels 0, 1 and 2 need 100, 200 and 400.
  m_currentMax = m_baseMax * std::pow(static_cast<double>(m_multiplyPerLevel), level);
  m_levelText->SetText(Format(m_levelFormat, level));
}

void MoneyLevelBar::Keep() const { MiniGamePrefs::SetIntFor(m_saveString, GamePrefs::CurrentMinigame, m_currentLevel); }

void MoneyLevelBar::OnMoneySaved(MoneyController& money) {
  int level = m_currentLevel;
  double left = money.m_totalMoney;
  // With 350 at level 0, 100 and then 200 are taken, which leaves 50 at level 2. A bar that is
  // exactly full doesn't count yet.
  for (double full = m_currentMax; left > full; full *= m_multiplyPerLevel, ++level) left -= full;
  if (level == m_currentLevel) return RefreshFill(money);
  Show(level);
  Keep();
  money.m_totalMoney = left;
  // This calls OnMoneySaved again. Level and total are already new, so the inner call only
  // refreshes the bar.
  money.UpdateSaveMoney.Raise(money);  // what is left belongs to the new level, also after a restart
  money.RefreshView(left);
  LevelReached.Raise(level);
  LevelUpReached.Raise();
}

void MoneyLevelBar::RefreshFill(const MoneyController& money) {
  m_bar->SetValue(static_cast<float>(std::clamp(money.m_totalMoney / m_currentMax, 0.0, 1.0)));
  m_bar->Label().Format("{} / {}", ShortNumber(money.m_totalMoney), ShortNumber(m_currentMax));
}
