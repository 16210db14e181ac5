#pragma once

#include "collections/rebirth/PaidRebirthPopup.h"
#include "collections/rebirth/RebirthComponent.h"
#include "collections/rebirth/RebirthCondition.h"
#include "engine/interface/Image.h"
#include "engine/interface/ProgressBar.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"

// What a rebirth means in the quarry. The requirement stands first on its popup: it takes everything away, then the
// others give.

// Money, and certain creatures at home. Both are spent, and all the others at home with them.
class Lucky_RebirthRequirementPanel : public Component, public RebirthCondition, public RebirthComponent {
 public:
  static constexpr int kMostCreatures = 4;
  Ref<MoneyController> m_coinMoney;
  Ref<Brainrot_BaseManager> m_playerBase;

  void Build();

  bool IsMet() override;
  void RefreshProgress() override;
  void Refresh(int rebirth) override;
  void ApplyRebirth(int rebirth) override;
  void SetupForRebirth(int rebirth) override { m_requiredMoney = 10000.0 * rebirth + 10000; }
  std::string WhatGoes() const override { return "all your coins and all creatures at home"; }
  double RequiredMoney() const { return m_requiredMoney; }
  const std::vector<int>& RequiredCreatures() const { return m_required; }

 private:
  struct Place {
    Ref<Object> place;
    Ref<Image> picture;
    Ref<Text> name;
  };
  bool Has(int creature) const { return m_playerBase->m_brainrotOwnedAmount[static_cast<std::size_t>(creature)] > 0; }

  double m_requiredMoney = 0;
  std::vector<int> m_required;
  Ref<ProgressBar> m_moneyBar;
  std::vector<Place> m_places;
};

// A sum to begin anew with.
class Lucky_MoneyDisplay : public Component, public RebirthComponent {
 public:
  Ref<MoneyController> m_moneyController;

  void Build();
  void Refresh(int rebirth) override;
  void ApplyRebirth(int /*rebirth*/) override { m_moneyController->AddMoney(m_moneyAmount); }
  void SetupForRebirth(int rebirth) override { m_moneyAmount = 5000.0 * rebirth + 5000; }

 private:
  double m_moneyAmount = 0;
  Ref<Text> m_moneyText;
};

// Two more slots at home, until all are open.
class Lucky_SlotUnlockDisplay : public Component, public RebirthComponent {
 public:
  static constexpr int kSlots = 2;

  void Build();
  void Refresh(int rebirth) override;
  void ApplyRebirth(int rebirth) override;
  void SetupForRebirth(int /*rebirth*/) override {}
  static int SlotsLeft();

 private:
  Ref<Text> m_slotText;
};

// A smaller rebirth, for money alone: it only counts.
class Lucky_RebirthPopup : public PaidRebirthPopup {
 protected:
  int RebirthCount() const override;
  void Rebirth() override;
};
