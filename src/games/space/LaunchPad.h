#pragma once

#include "gameplay/machines/MotorTriggerZone.h"
#include "games/space/SpaceStateInitializer.h"

// Begins the run-up along its own direction, or the jump at its end.
class LaunchPad : public MotorTriggerZone {
 public:
  Ref<SpaceStateInitializer> m_player;
  bool m_isAtEdge = false;

 protected:
  void OnInteract() override { m_isAtEdge ? m_player->Jump() : m_player->RunUp(transform().Forward()); }
};
