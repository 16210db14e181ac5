#pragma once

#include "characters/gear/ActionGear.h"
#include "gameplay/gear/Lucky_PickaxeDataController.h"

// Strikes all blocks before its owner, half-way through a swing. The player's is the one that he has chosen; bots begin
// with one that is about as good, and follow him when he gets another.
class Lucky_Pickaxe : public ActionGear {
 public:
  void OnSetup() override;
  void Unequip() override;
  const Lucky_PickaxeData& Data() const { return *m_pickaxeData; }

 protected:
  void GearAction() override;

 private:
  void ApplyPickaxe(bool exact);
  void Strike();

  const Lucky_PickaxeData* m_pickaxeData = nullptr;
};
