/*
 * Joins walking, climbing, jumping off and falling into one machine. Walking leads onto the mast,
 * and a jump off it ends on the ground or, once it is fast enough, in a fall.
 */
#include "games/truss_climb/TrussClimbStateInitializer.h"

#include "gameplay/climbing/ClimbFallState.h"
#include "games/truss_climb/ClimbJumpState.h"
#include "games/truss_climb/TrussClimbState.h"

void TrussClimbStateInitializer::AddTransitions() {
  auto& climbs = Get<TrussClimbState>();
  auto& jumps = Get<ClimbJumpState>();
  auto& falls = Get<ClimbFallState>();
  PlinthMovementState& walks = *m_normalMovement;
  const auto add = [this](PlinthMovementState& from, PlinthMovementState& to, std::function<bool()> when) {
    StateController->AddTransition(from, to, std::move(when));
  };
  // Taken as it is read, so one find starts one climb.
  add(walks, climbs, [this] { return std::exchange(m_trussFound, false); });
  add(walks, falls, [this] { return Falls(m_fallSpeedThreshold); });
  add(falls, walks, [this, &falls] { return Lands(falls.HitGround); });
  add(climbs, jumps, [&climbs] { return climbs.TakeJump(); });
  // CanLeaveTruss has to be asked first, since it sets what LeavesAtTop returns; over the top he
  // need not land.
  add(climbs, walks, [this, &climbs] { return climbs.CanLeaveTruss() && (climbs.LeavesAtTop() || Lands(true)); });
  add(jumps, walks, [this, &jumps] { return Lands(jumps.Get<CharacterMotor>().Ground().any); });
  add(jumps, falls, [this] { return Falls(m_fallSpeedThreshold - 1); });
}

bool TrussClimbStateInitializer::Falls(float speed) const {
  const auto& motor = Get<CharacterMotor>();
  return !motor.Ground().any && motor.BaseVelocity().y < speed;
}
