#pragma once

#include "gameplay/screen/RaceBar.h"

// How far everybody has come over the bridge. With many bots it shows the nearest of them, and the farthest.
class G67_MiniMap : public RaceBar {
 public:
  static constexpr float kLooksEvery = 0.3f;  // seconds
  int _maxNearBots = 4;

 protected:
  void Begin() override;
  float ToProgress(Vec3 position) const override;

 private:
  void ChooseBots();
};
