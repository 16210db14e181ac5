#pragma once

#include "characters/bots/BotIdleState.h"
#include "games/tower_climb/BotFleeWaypointState.h"

// Is dead, and forgets where it has fled to: it will come back elsewhere.
class BotTowerIdleState : public BotIdleState {
 public:
  Ref<BotFleeWaypointState> fleeState;

  void OnEnter() override {
    BotIdleState::OnEnter();
    fleeState->m_currentWaypoint = nullptr;
  }
};
