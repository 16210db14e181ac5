#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

#include <cstdint>

// Dollars that buy a rebirth some day: more than that costs don't fit in. Beside them are the cups and keys of the same
// game. Whoever shows or celebrates any of it listens.
class CappedPurse : public Component {
 public:
  Event<> OnDollarsChanged;  // or the cups
  Event<> OnDollarsGained, OnDollarsSpent, OnDollarsCapped, OnKeysChanged;

  int64_t Dollars() const { return _currentDollars; }
  int Cups() const { return _currentCup; }
  int Keys() const { return _currentKey; }

  void AddDollars(int64_t amount);  // less than nothing: what he pays, or loses

  // Prices and rewards grow in single precision, and end at the largest number that there is.
  static int64_t Times(int64_t amount, float factor);

 protected:
  void Frame() override;
  void Put(int64_t amount);  // without a cap; nobody hears of it

  int64_t _currentDollars = 0;
  int _currentCup = 0, _currentKey = 0;
};
