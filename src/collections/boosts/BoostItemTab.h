#pragma once

#include "collections/items/PetItem.h"
#include "gameplay/gear/GearShopItemUI.h"

// A row of the boost shop: a few of one pet, until they are sold out.
class BoostItemTab : public Component {
 public:
  Ref<GearShopItemUI> m_row;
  Ref<MoneyController> m_money;

  void SetItem(const PetItem& pet);  // with a new stock
  void TakeOne();
  bool IsOutOfStock() const { return m_stock <= 0; }
  int Stock() const { return m_stock; }
  const PetItem* Pet() const { return m_currentPetItem; }

 private:
  void RefreshView();

  const PetItem* m_currentPetItem = nullptr;
  int m_stock = 0, m_maxStock = 0;
};
