#pragma once

#include "characters/moving/DeathState.h"
#include "characters/player/PlayerStateSetup.h"

// Walks, climbs, and dies of what is deadly to touch.
class PlinthPlayerStateSetup : public PlayerStateSetup {
 public:
  Event<> OnDeathAction;  // when the death is over

  void MarkDead() { m_killed = true; }

 protected:
  void AddTransitions() override;
  virtual void DeathOver();  // every frame, once it has lasted long enough
};
