#pragma once

#include "engine/objects/Component.h"

#include <vector>

// The player's bag of finds.
class Dig_Inventory : public Component {
 public:
  void LoadFromSave();

  bool IsFull() const { return CountItems() >= capacity; }
  bool AddItem(int item);  // false: there is no room
  int GetCount(int item) const { return counts[static_cast<std::size_t>(item)]; }
  const std::vector<int>& GetItems() const { return items; }  // in the order of finding
  int CountItems() const { return static_cast<int>(items.size()); }
  int SellAll();  // tells what they are worth; whoever calls it pays that

 protected:
  void Wake() override;

 private:
  void Upgrade();
  void Tell() const;

  std::vector<int> items, counts;
  int capacity = 0;
};
