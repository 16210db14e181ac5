#pragma once

#include "characters/moving/PlinthStat.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/rebirth/RebirthRequirement.h"
#include "collections/widgets/MoneyLevelBar.h"
#include "engine/interface/Group.h"

// After each rebirth training gives more.
class KB_RebirthMoneyMultiplier : public RebirthMoneyPreview {
 public:
  Ref<PlinthStat> m_stat;

  void Build() { RebirthMoneyPreview::Build("speed"); }
  void SetupForRebirth(int rebirth) override {
    RebirthMoneyPreview::SetupForRebirth(rebirth);
    m_stat->SetBase(Multiplier());
  }
};

// A rebirth takes a level of speed, and all levels begin anew.
class KB_RebirthTrainingRequirement : public RebirthRequirement {
 public:
  std::vector<int> m_levelReq;          // for each rebirth; at the last entry there are no more
  Ref<MoneyController> m_moneyControl;  // points of speed
  Ref<MoneyLevelBar> m_fillMoney;
  Ref<Group> m_maxRebirthReached;      // is shown then,
  std::vector<Ref<Object>> m_buttons;  // and these are gone: all that promises another one
  Event<> OnSpent;                     // the points have changed for good

  void Build();
  bool IsMet() override;
  void Refresh(int rebirth) override;
  void ApplyRebirth(int rebirth) override;
  bool AsksForMore() const;  // there is another rebirth, and he hasn't the levels for it
  std::string WhatGoes() const override { return "your levels of speed"; }

 protected:
  double Have() const override { return m_fillMoney->m_currentLevel; }
  double Need(int rebirth) const override;
  void Write(Text& text) const override;

 private:
  int Last() const { return static_cast<int>(m_levelReq.size()) - 1; }
};
