#pragma once

#include "gameplay/lessons/TutorialParticipant.h"
#include "games/money_run/screen/BankPopup.h"

#include <array>

class G67_ShopDollarUI;

// One thing that the shop sells. While a lesson is about it, it is all that can be bought.
class G67_UpgradeRow : public Component, public TutorialParticipant {
 public:
  struct Settings {
    int upgrade = 0;  // of the shop's table
  };
  void Build(const Settings& settings);

  Ref<Text> m_change;  // what he has, and what he would have
  Ref<ButtonEffectLogic> m_buy;

  void Refresh();

  bool IsTutorialActive() const override { return m_isTaught; }
  void BeginTutorial() override;
  void EndTutorial() override;

 private:
  G67_ShopDollarUI& Shop() const;
  void Buy();

  int m_upgrade = 0;
  bool m_isTaught = false;
};

// Sells speed, health and income.
class G67_ShopDollarUI : public BankPopup {
 public:
  static constexpr int kUpgrades = 3;

  std::array<Ref<G67_UpgradeRow>, kUpgrades> m_rows;  // speed, health, income: as they are taught

  void Build();
  void Init() override;
  void Refresh();
  void AllowOnly(const G67_UpgradeRow* row);  // none: everything

 protected:
  void OnPopupShown() override { Refresh(); }

 private:
  Ref<Text> m_purse;
};
