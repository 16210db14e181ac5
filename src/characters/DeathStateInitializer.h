#pragma once

#include "characters/PlayerStateSetup.h"
#include "characters/RagdollState.h"

// Walks, climbs, flies a jetpack if there is one, and dies; a slap throws it to the ground.
class DeathStateInitializer : public PlayerStateSetup {
 protected:
  void AddTransitions() override;

 private:
  void OnSlapAttempt(Vec3 force);

  Ref<RagdollState> m_ragdoll;
};
