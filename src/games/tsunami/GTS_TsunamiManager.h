#pragma once

#include "gameplay/waves/GTS_TsunamiPool.h"

// Sends a wave after some seconds, of any kind; after the twentieth, three at once.
class GTS_TsunamiManager : public Component {
 public:
  static constexpr int kSingles = 20;
  static constexpr std::array kVolley{GTS_TsunamiType::_veryFast, GTS_TsunamiType::_fast, GTS_TsunamiType::_normal2};

  static inline Ref<GTS_TsunamiManager> Instance;

  Ref<Transform> m_startPos, m_endPos;

  void Spawn();  // the next one, or the volley; nothing, if the scene has no wave of the kind that was drawn
  int SecondsToNext() const { return _timeSpawn; }

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { Start(SendWaves()); }

  int m_countAfterVolley = 0;

 private:
  Routine SendWaves();
  void Launch(GTS_Tsunami& wave) const;

  int _waveCount = 0;
  int _timeSpawn = 16;
};

// The same with logs: after the first volley, there are 21 before the next.
class ELB_LogsManager : public GTS_TsunamiManager {
 public:
  ELB_LogsManager() { m_countAfterVolley = -1; }
};
