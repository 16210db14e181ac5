#pragma once

#include "characters/KillableFlag.h"
#include "characters/player/PlayerStateSetup.h"

// Walks and climbs, and dies in every state in which its killable flag counts.
class PlayerDeathStateSetup : public PlayerStateSetup {
 protected:
  void AddTransitions() override {
    AddDeath(Get<KillableFlag>().m_killableStates);
    PlayerStateSetup::AddTransitions();
  }
};
