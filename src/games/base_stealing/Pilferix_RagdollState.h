#pragma once

#include "characters/moving/RagdollState.h"

// Lies about for as long as the last hit says.
class Pilferix_RagdollState : public RagdollState {
 public:
  Event<> OnStateExit;

  void SetRagdollTime(float seconds) {
    RagdollDuration = seconds;
    m_elapsed = 0;
  }
  void OnExit() override {
    RagdollState::OnExit();
    OnStateExit.Raise();
  }
};
