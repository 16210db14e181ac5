#pragma once

#include "engine/events/Event.h"

#include <string>

// Which things of a list are the player's, and which one of them he has chosen. It remembers nothing itself: whoever
// asks about the same list is told the same, and every change is saved at once.
//
//   OwnedItems trails{{MiniGamePrefs::GetOwnedTrailFlags, MiniGamePrefs::SetOwnedTrailFlags,
//                      MiniGamePrefs::GetSelectedTrail, MiniGamePrefs::SetSelectedTrail}, shop};
class OwnedItems {
 public:
  // Where the saved game has them. There may be nothing to choose.
  struct Place {
    std::string (*flags)(int scope);
    void (*setFlags)(const std::string& flags, int scope);
    int (*selected)(int scope) = nullptr;
    void (*select)(int item, int scope) = nullptr;
  };

  OwnedItems() = default;
  explicit OwnedItems(const Place& place, int scope = -1) : m_place(place), m_scope(scope) {}

  Event<int> OnOwned;     // an item has become his
  Event<int> OnSelected;  // also again: -1 for none

  bool Has(int item) const;
  int Count() const;
  void Add(int item);
  int Selected() const { return m_place.selected(m_scope); }
  void Select(int item);

 private:
  Place m_place{};
  int m_scope = -1;  // a mini-game, a shop, or -1 for the whole game
};
