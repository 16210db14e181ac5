#pragma once

#include "engine/interface/Text.h"
#include "gameplay/screen/RaceBar.h"

// How high everybody has climbed, and the player's height as a number.
class HeightProgressBar : public RaceBar {
 public:
  float m_trussHeight = 100;   // where the top is, in metres,
  float m_fakeHeight = 12000;  // and how high it is said to be
  Ref<Text> m_playerHeight;

  void Build(Sprite goal = "trophy");

 protected:
  float ToProgress(Vec3 position) const override { return position.y / m_trussHeight; }
  void UpdateProgress(float progress) override;

 private:
  int m_shown = -1;
};
