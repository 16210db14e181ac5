#pragma once

#include "games/punch_wall/WallHpDisplay.h"

// A small wall from the sky, for who has to earn something. Its spawner lends it.
class FallingWall : public Component {
 public:
  struct Settings {};
  void Build(const Settings& settings);

  Ref<WallHpDisplay> m_stats;
  double m_hp = 0, m_maxHp = 0;
  int SpawnId = 0;     // where it stands, among the places of the spawner
  float LandingY = 0;  // the ground there
};
