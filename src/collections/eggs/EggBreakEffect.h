#pragma once

#include "engine/effects/Particles.h"
#include "engine/events/Event.h"

// On the egg that bursts: hears what its clip tells.
class EggBreakEffect : public Component {
 public:
  Event<> OnEggBreakAnimFinish;
  Ref<Particles> m_particle;  // its shells

  void PlayEggCrackEffect();
  void PlayEffect() { m_particle->Emit(15); }
  void SendFinishSignal() { OnEggBreakAnimFinish.Raise(); }
};
