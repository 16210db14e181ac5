#pragma once

#include "characters/bots/BotState.h"
#include "gameplay/creatures/BrainrotCarrier.h"

// How a game's bots get hold of a creature: its own rules, up to the moment when they are home again.
class BotFetchState : public BotState {
 public:
  Ref<BrainrotCarrier> m_thisUser;
  Ref<Transform> m_home, m_waitingLine;  // where it sets things down, and where it sets out
  bool WentHome = false;

  void OnEnter() override {
    BotState::OnEnter();
    WentHome = false;
    m_targetInteract = nullptr;
  }

 protected:
  // Takes what it has come for. False if that has gone in the meantime, and perhaps lies elsewhere as another one.
  bool TakeTarget();

  Ref<BrainrotInteract> m_targetInteract;
  Vec3 m_currentDestination{0};
};
