#pragma once

#include "characters/player/PlayerSpawnReset.h"
#include "games/obby_course/IObbyActivatable.h"

// Sends the player who sets it off somewhere else.
class Obby_Teleporter : public Component {
 public:
  Ref<Transform> m_teleportLocation;

 protected:
  void Wake() override {
    TriggerActionOf(*this).Add(*this,
                               [this] { PlayerSpawnReset::Instance->TeleportPlayer(*m_teleportLocation, true); });
  }
};
