#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/interface/Image.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "gameplay/waves/GTS_TsunamiPool.h"
#include "games/tsunami/Strips.h"

// On the player: the ground trembles before a wave is there, a marker tells what comes from behind, and who lies low
// while it passes sees it from within.
class WaveAlarm : public Component {
 public:
  Ref<OrbitRig> m_view;
  Ref<Object> m_marker;              // behind him, on the nearest wave
  Ref<Image> m_water;                // over the whole picture
  Ref<G67_NotifyManager> m_notices;  // tell who still learns what to do
  Ref<Strips> m_strips;
  float m_halfHeight = 3;  // of what rolls

 protected:
  void LateFrame() override;

 private:
  const GTS_Tsunami* FindNext() const;  // that reaches him first
  void ShowWater();
  void TellWhatToDo(const GTS_Tsunami& wave);

  Ref<const GTS_Tsunami> m_toldOf;
};
