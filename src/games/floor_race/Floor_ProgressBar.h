#pragma once

#include "gameplay/screen/RaceBar.h"

// How far everybody has run along x. Whoever is on the terrace is below the bar.
class Floor_ProgressBar : public RaceBar {
 public:
  float mapStart = 0, raceLength = 100;

 protected:
  float ToProgress(Vec3 position) const override { return (position.x - mapStart) / raceLength; }
};
