#pragma once

#include "characters/moving/PlinthStateController.h"
#include "characters/moving/PlinthTrussClimbingState.h"
#include "characters/moving/WalkingState.h"

// Joins the movement states on its object: walking and climbing. Other kinds of characters derive from it, and add
// their rows before and after these.
class PlayerStateSetup : public Component {
 protected:
  void Wake() override;
  virtual void AddTransitions();
  void AddDeath(const std::vector<Ref<PlinthMovementState>>& from);  // and back, as the killable flag says
  virtual void CheckKill(Collider& collider);

  Ref<PlinthStateController> StateController;
  Ref<WalkingState> m_normalMovement;
  Ref<PlinthTrussClimbingState> m_trussClimbing;
  bool m_killed = false;      // has run into something deadly
  bool m_trussFound = false;  // and into something to climb, in the next frame
};
