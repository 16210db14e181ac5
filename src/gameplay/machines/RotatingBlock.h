#pragma once

#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "engine/graphics/MeshRenderer.h"
#include "gameplay/machines/TweenPlayers.h"

// A block that spins in flight and swells when it is hit.
class RotatingBlock : public Component {
 public:
  Ref<EulerAnglesTweenPlayer> m_rotate;  // on what is seen of it
  Ref<Transform> m_rotateTransform;
  Ref<MeshRenderer> m_block;
  Ref<Particles> m_particle;
  Ref<Trail> m_trail;

  void StartRotate() { m_rotate->Play(); }
  void StopRotate();
  void PlayHitPulse();
  void ApplyZoneLook(const MeshRenderer& look, Colour trail);

 protected:
  void Wake() override { StopRotate(); }
};
