#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/time/TweenHandle.h"
#include "gameplay/waves/GTS_TsunamiPool.h"

struct KickBlockZone;

// The wave that comes after whoever stands out there: it rises behind his field, laughs, and rolls up to the last
// metres before the start line.
class KickBlock_Chase : public Component {
 public:
  static constexpr float kSafe = 10;      // metres before the start line
  static constexpr float kHeadStart = 2;  // seconds

  Vec3 m_tsunamiSpawnPosXY{0};
  Ref<OrbitRig> m_tsunamiCam;

  // Both do nothing, if the scene has no wave for that field.
  void Summon(const KickBlockZone& zone);
  void Rise();
  void Roll(const KickBlockZone& zone);
  void GiveUp();  // it sinks where it is, and hurts nobody any more
  void End();     // it is gone

  GTS_Tsunami* Wave() const { return m_chaseWave.Get(); }

 protected:
  void TurnedOff() override { m_chaseSequence.Stop(); }

 private:
  Ref<GTS_Tsunami> m_chaseWave;
  TweenHandle m_chaseSequence;
};
