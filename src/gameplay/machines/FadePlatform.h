#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/Collider.h"

// Fades away under whoever steps on it, and comes back after a while.
class FadePlatform : public Component {
 public:
  Ref<MeshRenderer> m_renderer;  // none: the one on its object
  Ref<Collider> m_mainCollider;
  Ref<Collider> m_triggerCollider;
  float m_fadeDuration = 0.5f;
  float m_respawnDelay = 3;
  bool m_fadesBack = true;  // else it is back at once

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TriggerEntered(Collider& other) override;
  virtual bool GivesWayTo(const Collider& other) const;

 private:
  Routine Vanish();
  Until Fade(float from, float to);
  void SetSolid(bool solid);

  RoutineHandle m_busy;
};
