#pragma once

#include "characters/moving/PlinthStat.h"
#include "collections/Wallet.h"
#include "props/Pickups.h"

// A part of the lawn on which things lie that the player collects: coins, now and then a gem or a cup. They grow back.
class CoinField : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    int columns = 9, rows = 7;
    float gap = 2.3f;
  };
  void Build(const Settings& settings);

  Ref<Transform> m_player;
  Ref<Wallet> m_wallet;
  Ref<PlinthStat> m_worth;  // of a coin, before his pets

 protected:
  void Wake() override;

 private:
  enum Kind { Coin, Gem, Cup, Kinds };
  void Pay(int kind);
  void GrowBack(int spot);

  Ref<Pickups> m_things[Kinds];
};
