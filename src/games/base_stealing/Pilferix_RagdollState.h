#pragma once

#include "characters/PlinthMovementState.h"

// Lies about for as long as the last hit says.
class Pilferix_RagdollState : public PlinthMovementState {
 public:
  Event<> OnStateExit;

  void SetRagdollTime(float seconds) { m_timeLeft = seconds; }
  bool IsOver() const { return m_timeLeft <= 0; }

 private:
  float m_timeLeft = 0;
};
