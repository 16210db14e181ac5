#pragma once

#include "core/MoneyGainEffect.h"

// The player's coins and gems: their counters on the screen, what flies into them, and that they are kept.
//
//   auto& wallet = Add<Wallet>("Wallet", {.at = At::TopRight(28, 28)});
//   wallet.coins->TrySpend(250);  // says so if there are too few
//   wallet.coinGain->AddMoney(25);
class Wallet : public Component {
 public:
  struct Settings {
    At at = At::TopRight(28, 28);
    int firstCoins = 0;  // what a new player has
    bool gems = true;
  };
  void Build(const Settings& settings);

  Ref<MoneyController> coins, gems;
  Ref<MoneyGainEffect> coinGain, gemGain;
};
