#pragma once

#include "engine/effects/Particles.h"
#include "engine/time/Curve.h"
#include "engine/time/Routine.h"
#include "gameplay/machines/RotatingBlock.h"
#include "games/kick_a_block/KickBlock_ZoneProgressBar.h"

// The way of a kicked block over the lawn: in a high arc, and with another look above each field.
class KickBlock_Flight : public Component {
 public:
  Ref<RotatingBlock> m_kickBlockScript;
  std::vector<Ref<MeshRenderer>> m_looks;  // by field
  Ref<KickBlock_ZoneProgressBar> m_progressBar;
  Ref<Particles> m_blockHitParticle;
  float m_shootSpeed = 40;  // metres a second
  float m_leastSeconds = 3;
  float m_heightScale = 0.15f;  // of how far it lands
  float m_leastHeight = 5;      // metres: a weak kick goes up, too
  Curve m_heightCurve{{0, 0}, {0.5f, 1}, {1, 0}};

  float SecondsTo(float z) const;
  void Reset();                     // as it is before a kick
  Routine Fly(Vec3 from, float z);  // until it lands there
  void FlightStep(float share);
  Vec3 Land();

  int Zone() const { return m_flightZoneIndex; }

 private:
  void CrossBorder();
  void ShowLook(int zone);

  Vec3 m_from{0};
  float m_landingZ = 0;
  int m_flightZoneIndex = 0;
  float m_segmentStartZ = 0;  // where that field begins
};
