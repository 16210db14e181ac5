#pragma once

#include "collections/rebirth/RebirthRequirement.h"
#include "games/money_run/screen/BankPopup.h"

// How full the purse is: once nothing more fits in, it buys a rebirth.
class DollarsForRebirth : public RebirthRequirement {
 public:
  std::string WhatGoes() const override { return "your dollars and upgrades"; }
  void ApplyRebirth(int /*rebirth*/) override {}

 protected:
  double Have() const override;
  double Need(int rebirth) const override;
  void Write(Text& text) const override;  // whole percents
};

// Trades a full purse for better pay.
class G67_RebirthUI : public BankPopup {
 public:
  Ref<Text> _requirmentText, _multyAfterRebirth;
  Ref<ButtonEffectLogic> _rebirthButton;

  void Build();
  void Init() override;
  void Refresh();

 protected:
  void OnPopupShown() override { Refresh(); }

 private:
  Ref<DollarsForRebirth> m_progress;
};
