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
  // Whoever is above the top stays there.
  float ToProgress(Vec3 position) const override { return std::min(position.y / m_trussHeight, 1.0f); }
  void Frame() override;

 private:
  int m_shown = -1;
};
