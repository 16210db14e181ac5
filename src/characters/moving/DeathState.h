#pragma once

#include "characters/moving/DeadMovementState.h"

// Says when it has lasted long enough.
class DeathState : public DeadMovementState {
 public:
  float m_respawnTime = 2;       // seconds
  Event<> OnDeathStateComplete;  // every frame from then on, until the state is left

  void OnEnter() override {
    DeadMovementState::OnEnter();
    m_elapsed = 0;
  }
  void OnTick(float dt) override {
    if ((m_elapsed += dt) >= m_respawnTime) OnDeathStateComplete.Raise();
  }

 private:
  float m_elapsed = 0;
};
