#pragma once

#include "characters/moving/PlinthMovementState.h"

// Lies where it died; nobody bumps into it.
class DeadMovementState : public PlinthMovementState {
 public:
  bool DisableCapsule = true;  // off: it is still in the way, and may be moved
  Event<bool> OnDeadChanged;

  void OnEnter() override;
  void OnExit() override;

 private:
  void SetDead(bool dead);
};
