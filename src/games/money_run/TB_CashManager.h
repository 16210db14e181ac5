#pragma once

#include "games/money_run/CappedPurse.h"

// The purse of a game with waves: it also earns and loses keys.
class TB_CashManager : public CappedPurse {
 public:
  static inline Ref<TB_CashManager> Instance;

  int _Speed = 200;
  float _speedRate = 1.3f;
  Event<int> OnKeysGained, OnKeysLost;  // so many, for who celebrates it

  int64_t GetSpeedCost() const { return _DollarsRequirment_speed; }
  void AddKeys(int amount);

 protected:
  void Wake() override { Instance = *this; }

 private:
  int64_t _DollarsRequirment_speed = 233;
};
