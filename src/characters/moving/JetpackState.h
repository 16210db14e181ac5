#pragma once

#include "characters/moving/HoveringState.h"

// Flies with a jetpack, for as long as `canJetpack` says: its fuel, or whoever lends the jetpack, sets it.
class JetpackState : public HoveringState {
 public:
  bool canJetpack = false;
  float BonusOrientationSharpness = 10;  // with which it comes upright

  bool IsJetpackBlocked() const { return !canJetpack; }
  void ReleaseButton() const;  // as if the player let go of it

  void BeforeMotion(float dt) override;
  void UpdateRotation(Quat& rotation, float dt) override;

 protected:
  bool MayFly() const override { return canJetpack; }
};
