#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/interface/Image.h"
#include "gameplay/waves/GTS_TsunamiPool.h"

// On the player: the ground trembles before a wave is there, a marker tells what comes from behind, and who lies low
// while it passes sees it from within.
class WaveAlarm : public Component {
 public:
  Ref<OrbitRig> m_view;
  Ref<Object> m_marker;    // behind him, on the nearest wave
  Ref<Image> m_water;      // over the whole picture
  float m_halfHeight = 3;  // of what rolls

 protected:
  void LateFrame() override;

 private:
  const GTS_Tsunami* FindNext() const;  // that reaches him first
  void ShowWater();
};
