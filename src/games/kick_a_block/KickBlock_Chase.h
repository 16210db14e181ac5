#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/time/TweenHandle.h"
#include "gameplay/waves/GTS_TsunamiPool.h"

struct KickBlockZone;

// The wave that comes after whoever stands out there: it rises behind his field, laughs, and rolls up to the last
// metres before the start line. Its face never loses sight of him.
class KickBlock_Chase : public Component {
 public:
  static constexpr float kSafe = 10;      // metres before the start line
  static constexpr float kHeadStart = 2;  // seconds

  Vec3 m_tsunamiSpawnPosXY{0};
  Ref<Transform> m_runner;
  Ref<OrbitRig> m_tsunamiCam, m_caughtCam;
  Event<> OnTired;  // at the last metres: whoever it was after is safe

  // Both do nothing, if the scene has no wave for that field.
  void Summon(const KickBlockZone& zone);
  void Rise();
  void Roll(const KickBlockZone& zone);
  void Gloat();   // over whom it has caught, until it gives up
  void GiveUp();  // it sinks where it is, and hurts nobody any more
  void End();     // it is gone

  GTS_Tsunami* Wave() const { return m_chaseWave.Get(); }

 protected:
  void LateFrame() override;
  void TurnedOff() override { m_chaseSequence.Stop(); }

 private:
  float FaceGoal() const;

  Ref<GTS_Tsunami> m_chaseWave;
  Ref<Transform> m_face;  // the wave's
  TweenHandle m_chaseSequence;
};
