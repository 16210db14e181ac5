#pragma once

#include "characters/moving/RagdollState.h"
#include "characters/player/PlayerStateSetup.h"

// Walks, climbs, flies a jetpack if there is one, and dies; a slap throws it to the ground. It needs LetSlapsThrow.
class DeathStateInitializer : public PlayerStateSetup {
 protected:
  void AddTransitions() override;

 private:
  void OnSlapAttempt(Vec3 force);

  Ref<RagdollState> m_ragdoll;
};

void LetSlapsThrow(Object& character);
