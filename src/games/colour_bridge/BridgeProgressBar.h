#pragma once

#include "engine/interface/ProgressBar.h"

// How much of the way across is done.
class BridgeProgressBar : public Component {
 public:
  Ref<Transform> m_player;
  float m_startZ = 0, m_endZ = 0;
  Ref<ProgressBar> m_fillBar;
  Ref<Image> m_playerIcon;

  void Build();

 protected:
  void Frame() override;
};
