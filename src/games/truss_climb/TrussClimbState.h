#pragma once

#include "gameplay/climbing/TiringClimbState.h"

class BoxCollider;

// Climbs a mast in the open air. Hanging still makes tired arms fresh again, and the way down gives strength back.
class TrussClimbState : public TiringClimbState {
 public:
  TrussClimbState();

  bool CanLeaveTruss();  // he is over its top, stands at its foot and wants to leave, or was put elsewhere
  bool LeavesAtTop() const { return m_leavesAtTop; }
  bool TakeJump();  // he wants to let go; once
  BoxCollider* TrussCollider() const;

  void OnEnter() override;
  void OnExit() override;
  void OnTick(float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 protected:
  float CostOf(float effort) const override { return effort; }

 private:
  bool m_leavesAtTop = false, m_jumpRequested = false;
};
