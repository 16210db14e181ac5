/*
 * Keeps the stock of one pet and draws it into a row of the shop. SetItem and TakeOne change the
 * numbers, then RefreshView fills the whole row anew. SetItem must come first, as the others need
 * a pet.
 */
#include "collections/boosts/BoostItemTab.h"

#include "collections/items/SO_Rarity.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "ui/GameUtils.h"

void BoostItemTab::SetItem(const PetItem& pet) {
  m_currentPetItem = &pet;
  // Both start equal: a draw of 2 reads "2/2 left", and "1/2 left" after one TakeOne.
  m_stock = m_maxStock = Random::Between(1, 3);
  RefreshView();
}

void BoostItemTab::TakeOne() {
  --m_stock;
  RefreshView();
}

void BoostItemTab::RefreshView() {
  const PetItem& pet = *m_currentPetItem;
  m_row->Init({.id = GameUtils::ToLowerSnakeCase(pet.m_itemName),
               .icon = pet.m_displayIcon,
               .name = pet.m_itemName,
               .power = Format("+{0:.0f} %   {1}/{2} left", pet.m_baseMultiplier * 100, m_stock, m_maxStock),
               .price = static_cast<double>(pet.m_cupPrice),
               .rarity = SO_Rarity::Of(pet.m_rarityIndex).m_enum,
               .adsRequired = pet.m_itemAdAmount,
               .money = m_money});
  // A row that counts as equipped shows its equippedText, which the boost shop has set to "Sold
  // out".
  if (IsOutOfStock()) m_row->Equipped();
}
