/*
 * Splits the flight in two: the physics step decides whether it flies and how fast it climbs, and
 * UpdateVelocity turns that into motion. The height is counted from the climb speed, not measured.
 */
#include "characters/moving/HoveringState.h"

#include "engine/time/Time.h"

void HoveringState::PhysicsStep() {
  if (!StateActive()) return;
  const bool grounded = m_motor->StableOnGround();
  if (MayFly()) {
    if (!std::exchange(m_flying, true)) {
      m_motor->ForceUnground();
      onStarted.Raise();
    }
    // At the ceiling a held up button gives no climb, and as up wins over down, it hovers.
    const bool rises = m_up && m_motor->Position().y < m_ceiling;
    m_climb = rises ? verticalSpeed : m_down && !m_up ? -verticalSpeed : 0;
    currentFlyHeight = std::clamp(currentFlyHeight + m_climb * Time::kStep, 0.0f, maxFlyHeight);
    if (grounded) m_motor->ForceUnground();
    return;
  }
  // Once it may no longer fly it sinks, until it meets the ground or the count is used up: from 10
  // at a speed of 5 that takes two seconds.
  m_climb = m_flying ? -verticalSpeed : 0;
  currentFlyHeight += m_climb * Time::kStep;
  if (!grounded && currentFlyHeight > 0) return;
  m_flying = false;
  m_climb = currentFlyHeight = 0;
}

void HoveringState::OnEnter() {
  PlinthMovementState::OnEnter();
  m_move = kZero;
}

void HoveringState::OnTick(float) {
  onUpdate.Raise();
  m_inputHolder->JumpPressed = false;  // else it would jump as soon as it lands
  m_move = MoveInput();
}

void HoveringState::OnExit() {
  PlinthMovementState::OnExit();
  m_flying = m_up = m_down = false;
  m_climb = currentFlyHeight = 0;
  onEnded.Raise();
}

void HoveringState::UpdateRotation(Quat& rotation, float dt) {
  TurnTowards(Normalized(m_move), OrientationSharpness, rotation, dt);
}

void HoveringState::UpdateVelocity(Vec3& velocity, float dt) {
  if (!m_flying) return;
  const Vec3 level = Flat(velocity), goal = m_move * planarSpeed;
  const float sharpness = SquaredLength(goal) < 0.01f ? BrakingSharpness : StableMovementSharpness;
  // Only the level part is eased; the climb replaces the old vertical speed at once.
  velocity = level + (goal - level) * Smoothing(sharpness, dt) + m_motor->Up() * m_climb;
}
