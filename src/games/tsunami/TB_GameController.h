#pragma once

#include "gameplay/TB_MusicZone.h"
#include "gameplay/creatures/StockedField.h"
#include "gameplay/using/AdBoard.h"

// Begins all of the game in its order, and shows on the boards at the shore when its two events are due.
class TB_GameController : public StockedField {
 public:
  Ref<TB_MusicZone> m_musicSwap;
  Ref<AdBoard> m_skipCelestial, m_skipAdmin;
  Ref<Object> m_raining;  // shown in place of the clock

 protected:
  void BeginGame() override;

 private:
  void ShowRain(bool rains);
};
