#pragma once

#include "engine/effects/Particles.h"
#include "engine/physics/Collider.h"
#include "gameplay/waves/GTS_Tsunami.h"

// On a trigger at which waves break: they come no farther.
class GTS_TsunamiDespawnZone : public Component {
 public:
  Ref<Particles> m_spray;  // what is left of them; may be missing

 protected:
  void TriggerEntered(Collider& other) override {
    auto* wave = other.Find<GTS_Tsunami>();
    if (!wave) return;
    if (m_spray) m_spray->Play();
    wave->Despawn();
  }
};
