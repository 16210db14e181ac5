#pragma once

#include "collections/pets/InventoryPetItem.h"
#include "collections/shops/DisplayItemButton.h"

// A card of the bag: a pet with its strength and level, and whether it is worn or locked.
class InventoryPetButton : public DisplayItemButton {
 public:
  Event<InventoryPetButton&> ButtonSelectedAction;
  bool usePercent = true;

  void Build();
  void Init(const DisplayItem* item) override;
  void ShowPet(const OwnedPet* pet);  // none: the card is gone
  const OwnedPet* Pet() const { return m_pet; }
  void SetChosen(bool chosen) { m_chosen->Enable(chosen); }

 protected:
  virtual void ShowMultiplier(Text& text) const {
    ShowPetMultiplier(text, m_pet->kind->m_currentMultiplier, usePercent);
  }

 private:
  const OwnedPet* m_pet = nullptr;
  Ref<Text> m_multiplierText, m_levelText;
  Ref<Image> m_selectedTick, m_lockedGraphic, m_chosen;
};
