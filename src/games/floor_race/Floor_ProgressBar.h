#pragma once

#include "gameplay/screen/RaceIconBar.h"

class ClimberAIBase;

// Beside the screen: how far the player and his rivals have run.
class Floor_ProgressBar : public Component {
 public:
  std::vector<Ref<ClimberAIBase>> m_bots;
  Ref<Component> m_player;
  float mapStart = 0, raceLength = 100;  // along x

  void Build();

 protected:
  void Wake() override;

 private:
  Ref<RaceIconBar> m_icons;
};
