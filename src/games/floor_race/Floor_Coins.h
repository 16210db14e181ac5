#pragma once

#include "collections/Wallet.h"
#include "engine/effects/Particles.h"

// Coins along the track and gems beside it. Whoever runs over them has them; they are there again for the next run.
class Floor_Coins : public Component {
 public:
  struct Settings {
    std::vector<Vec3> coins, gems;
    double worth = 5;  // of a coin
  };
  void Build(const Settings& settings);

  Ref<Transform> m_player;
  Ref<Wallet> m_wallet;

  void GrowBack();

 protected:
  void TurnedOn() override;
  void Frame() override;
  void LateFrame() override;

 private:
  struct Kind {
    const char* model;
    float size;
    std::vector<Vec3> spots;
    std::vector<bool> taken;
  };
  void Take(const Kind& kind, Vec3 spot);

  Kind m_kinds[2]{{"coin", 0.95f, {}, {}}, {"gem", 1.1f, {}, {}}};
  double m_worth = 5;
  Vec3 m_playerWas{0};
  Ref<Particles> m_glitter;
  std::vector<Mat4> m_matrices;
};
