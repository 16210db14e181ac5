#pragma once

#include "characters/moving/HoveringState.h"

// Flies a carpet, for as long as it is worn.
class FlyingCarpetMovement : public HoveringState {
 public:
  FlyingCarpetMovement() { maxFlyHeight = 8; }

  bool canFly = false;           // while the gear is worn
  Ref<Component> trailRenderer;  // seen while it flies; may be missing

  bool IsFlyAllowed() const { return canFly && m_inputHolder->FlyHeld; }
  bool ShouldLeave() const { return !IsFlyAllowed(); }

  void OnEnter() override;
  void OnExit() override;
  void BeforeMotion(float dt) override;

 protected:
  bool MayFly() const override { return IsFlyAllowed(); }
};
