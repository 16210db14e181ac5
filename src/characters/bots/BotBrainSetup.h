#pragma once

#include "characters/KillableFlag.h"
#include "characters/bots/BotBrain.h"
#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/bots/BotIdleState.h"
#include "characters/bots/BotWaitState.h"

// A bot that follows its waypoints and, at their end, loiters there until somebody sends it on.
class BotBrainSetup : public Component {
 public:
  Ref<BotBrain> StateController;
  Ref<BotFollowWaypointsState> m_followWps;
  Ref<BotWaitState> m_wanderAround;

 protected:
  void Wake() override {
    StateController->AddTransition(*m_followWps, *m_wanderAround, [this] { return m_followWps->Finished; });
    StateController->AddTransition(*m_wanderAround, *m_followWps, [this] { return !m_followWps->Finished; });
  }
};

// The same, and it lies still while it is dead.
class BotBrainSetupWithDeath : public BotBrainSetup {
 public:
  Ref<BotIdleState> m_doNothing;
  Ref<KillableFlag> m_deathToggler;

 protected:
  void Wake() override {
    const auto isDead = [this] { return m_deathToggler->IsDead; };
    StateController->AddTransition(*m_wanderAround, *m_doNothing, isDead);
    BotBrainSetup::Wake();
    StateController->AddTransition(*m_followWps, *m_doNothing, isDead);
    // Who died at the end of its way has nowhere to go on to.
    StateController->AddTransition(*m_doNothing, *m_wanderAround,
                                   [this, isDead] { return !isDead() && !m_followWps->m_currentWaypoint; });
    StateController->AddTransition(*m_doNothing, *m_followWps, [isDead] { return !isDead(); });
  }
};
