#pragma once

#include "core/MoneyGainEffect.h"

// The player's coins, gems and cups: their counters on the screen, what flies into them, and a word for who is short of
// them. They are kept for each mini-game.
//
//   auto& wallet = Add<Wallet>("Wallet");
//   if (wallet.coins->TrySpend(250)) ...
//   wallet.coinGain->AddMoney(25);  // with coins that fly
class Wallet : public Component {
 public:
  template <std::derived_from<MoneyController> Money>
  static MoneyController& AddMoney(Object& counter) {
    return counter.With<Money>();
  }
  struct Settings {
    At at = At::TopRight(28, 36);
    int firstCoins = 0;                                                         // what a new player has
    bool cups = false;                                                          // the game has them, too
    MoneyController& (*addCoins)(Object& counter) = AddMoney<MoneyController>;  // for coins of the game's own kind
  };
  void Build(const Settings& settings);

  Ref<MoneyController> coins, gems, cups;  // the last may be missing
  Ref<MoneyGainEffect> coinGain, gemGain, cupGain;
};
