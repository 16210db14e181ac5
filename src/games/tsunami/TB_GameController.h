#pragma once

#include "core/TutorialRunner.h"
#include "gameplay/TB_MusicZone.h"
#include "gameplay/creatures/StockedField.h"
#include "gameplay/using/AdBoard.h"

// Begins all of the game in its order, and shows on the boards at the shore when its two events are due.
class TB_GameController : public StockedField {
 public:
  Ref<TB_MusicZone> m_musicSwap;
  Ref<TutorialRunner> m_tutorial;
  Ref<AdBoard> m_skipCelestial, m_skipAdmin;
  Ref<Object> m_raining;  // shown in place of the clock

 protected:
  void Begin() override;

 private:
  void ShowRain(bool rains);
};
