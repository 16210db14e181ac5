/*
 * Keeps ownership as a string in the saved game, one character per item with '1' for owned, and
 * reads it anew on each call.
 */
#include "collections/items/OwnedItems.h"

#include "core/saves/MiniGamePrefs.h"

bool OwnedItems::Has(int item) const {
  const std::string flags = m_place.flags(m_scope);
  return item >= 0 && item < static_cast<int>(flags.size()) && flags[static_cast<std::size_t>(item)] == '1';
}

int OwnedItems::Count() const { return static_cast<int>(std::ranges::count(m_place.flags(m_scope), '1')); }

void OwnedItems::Add(int item) {
  // What he has already is neither written nor announced again.
  if (Has(item)) return;
  m_place.setFlags(MiniGamePrefs::ReplaceCharAt(m_place.flags(m_scope), item, 1, "1"), m_scope);
  OnOwned.Raise(item);
}

void OwnedItems::Select(int item) {
  m_place.select(item, m_scope);
  OnSelected.Raise(item);
}
