#pragma once

#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "engine/sound/SoundClip.h"
#include "gameplay/traps/ComesBack.h"

// A pane that holds the player, or doesn't. Either way it is as before after a while.
class Bridge_BreakableTile : public ComesBack {
 public:
  Bridge_BreakableTile() { RespawnDelay = 30; }
  bool m_isSafe = false;
  Ref<MeshRenderer> m_meshRenderer;  // none: the one on its object
  int m_slot = 0;                    // of the material that shows that it holds
  Colour m_safeColor{0, 1, 0};
  Ref<Particles> m_breakParticle;  // may be missing
  SoundClip m_holdSound = "glass-holds", m_breakSound = "glass-breaks";

 protected:
  void Wake() override;
  void Came(Collider& who) override;
  void ComeBack() override;

 private:
  Colour m_usualColour;
};
