#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "engine/interface/ProgressBar.h"
#include "engine/interface/Text.h"
#include "gameplay/screen/RaceIconBar.h"

// How many flags the player has, and how far his rivals are.
class KeyboardTower_ProgressBar : public Component {
 public:
  Ref<CheckpointManager> m_checkpointManager;
  std::vector<Ref<CheckpointProgress>> m_ais;
  Ref<RaceIconBar> m_icons;
  Ref<ProgressBar> m_fillBar;
  Ref<Text> m_checkpointText;

  void Build();

 protected:
  void Begin() override;

 private:
  void Refresh();
};
