#pragma once

#include "characters/player/PlayerStateSetup.h"

// Joins the movement states of somebody who climbs, and tells when he is on the ground again: then it pays.
class ClimberStateSetup : public PlayerStateSetup {
 public:
  Event<> OnGroundHitEvent;  // a climb has ended there, on whatever way

 protected:
  // For the conditions of transitions that end one.
  bool Lands(bool onGround) {
    if (onGround) OnGroundHitEvent.Raise();
    return onGround;
  }
};
