#pragma once

#include "engine/events/Event.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/Collider.h"

// Fades away and comes back, again and again. It can be stood on until it is gone. Switched off, it stays as it is.
class FadingPlatform : public Component {
 public:
  float m_duration = 1;      // it fades
  float m_waitDelay = 2;     // it is gone
  float m_startDelay = 3;    // it is there
  Ref<MeshRenderer> m_mesh;  // none: the one on its object
  Ref<Collider> m_collider;
  Event<> m_onColliderDisappear, m_onColliderAppear;

 protected:
  void Begin() override;
  void TurnedOff() override { m_motion.Stop(); }

 private:
  void Vanish();
  void Return();

  TweenHandle m_motion;
};
