/*
 * Keeps the finds both as a list in the order of finding and as a count for each kind, and raises
 * OnBagCountChanged whenever the bag or its capacity changes. LoadFromSave has to come before
 * AddItem, since it is what gives counts its size.
 */
#include "games/prison_dig/Dig_Inventory.h"

#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"

void Dig_Inventory::Wake() { g_dig->OnBagUpgraded.Add(*this, &Dig_Inventory::Upgrade); }

void Dig_Inventory::LoadFromSave() {
  capacity = Dig_DataController::GetBagCapacity();
  const auto kinds = static_cast<int>(Dig_DataController::Items().size());
  items.clear();
  counts.assign(static_cast<std::size_t>(kinds), 0);
  // A full bag ends the filling: with room for 3 and saved counts of 2 and 2, it takes two of the
  // first kind and one of the second.
  for (int item = 0; item < kinds; ++item)
    for (int i = 0; i < Dig_DataController::GetItemCount(item) && AddItem(item); ++i) continue;
  Tell();
}

bool Dig_Inventory::AddItem(int item) {
  if (IsFull()) return false;
  items.push_back(item);
  ++counts[static_cast<std::size_t>(item)];
  Tell();
  return true;
}

int Dig_Inventory::SellAll() {
  int total = 0;
  for (const int item : items) total += Dig_DataController::Items()[static_cast<std::size_t>(item)].price;
  for (int item = 0; std::cmp_less(item, counts.size()); ++item)
    if (std::exchange(counts[static_cast<std::size_t>(item)], 0) > 0) Dig_DataController::SetItemCount(item, 0);
  items.clear();
  Tell();
  return total;
}

void Dig_Inventory::Upgrade() {
  Dig_DataController::SetBagLevel(Dig_DataController::BagLevel() + 1);
  capacity = Dig_DataController::GetBagCapacity();
  Tell();
}

void Dig_Inventory::Tell() const { g_dig->OnBagCountChanged.Raise(CountItems(), capacity); }
