/*
 * Wires walking, run-up, jump, fall and stand into a loop. RunUp and Jump only set a shared flag,
 * which the next transition takes; the state he is in decides what it launches.
 */
#include "games/space/SpaceStateInitializer.h"

#include "characters/moving/SharedSpeed.h"
#include "ui/DebugLog.h"

void SpaceStateInitializer::RunUp(Vec3 direction) {
  if (!IsWalking()) return;
  m_spaceRun->SetRunDirection(direction);
  m_canSpaceJump = true;
}

void SpaceStateInitializer::Jump() {
  if (!IsRunningUp()) return;
  const float strength = ClimbingSpeed(object()).Value();
  // Strength 20 gives 100 m/s upwards and a gravity of -20, so the rise lasts kRises seconds at
  // any strength.
  m_spaceJump->m_jumpUpSpeed = strength * kRises;
  m_spaceJump->m_gravity = -strength;
  constexpr float kLeast = 50, kShare = kRises / kFalls;
  // The factor is 25/36, so the floor of 50 holds up to a strength of 72.
  m_climbFall->m_fallSpeed = std::max(kLeast, strength * kShare * kShare);
  m_canSpaceJump = true;
}

bool SpaceStateInitializer::TakeRequest() {
  if (m_canSpaceJump) DebugLog::Log(*this, "the launch goes on");
  // Reading clears the request, so one can't start both the run-up and the jump.
  return std::exchange(m_canSpaceJump, false);
}

void SpaceStateInitializer::AddTransitions() {
  PlinthStateController& states = *StateController;
  ClimbFallState& fall = *(m_climbFall = Get<ClimbFallState>());
  auto& stand = Get<SpaceStand>();
  m_spaceRun = Get<SpaceRunState>();
  m_spaceJump = Get<SpaceJumpState>();
  m_spaceRun->OnJumpAsked.Add(*this, &SpaceStateInitializer::Jump);

  const CharacterMotor& motor = Get<CharacterMotor>();
  states.AddTransition(*m_normalMovement, *m_spaceRun, [this] { return TakeRequest(); });
  states.AddTransition(*m_normalMovement, stand,
                       [this, &motor] { return motor.StableOnGround() && motor.Position().y < m_lowest; });
  states.AddTransition(*m_spaceRun, *m_spaceJump, [this] { return TakeRequest(); });
  states.AddTransition(*m_spaceJump, fall, [this, &motor] {
    return motor.BaseVelocity().y < m_fallSpeedThreshold - 1 || m_spaceJump->HasLanded();
  });
  states.AddTransition(fall, stand, [&fall] { return fall.HitGround; });
  states.AddTransition(stand, *m_normalMovement, [&stand] { return stand.CanMove; });
}
