#pragma once

#include "characters/PlinthStat.h"
#include "collections/Wallet.h"
#include "engine/effects/Particles.h"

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
  void Frame() override;
  void LateFrame() override;

 private:
  enum Kind { Coin, Gem, Cup, Kinds };
  struct Spot {
    Vec3 at{0};
    Kind kind = Coin;
    float growsIn = 0;  // seconds; 0: it is there
  };
  void Collect(Spot& spot);

  std::vector<Spot> m_spots;
  std::vector<Mat4> m_matrices[Kinds];
  Ref<Particles> m_glitter;
};
