/*
 * Flight is shared out among the hooks: OnTick reads the stick, PhysicsStep decides on flying and
 * climbing, and UpdateVelocity makes a velocity of both. m_flying can outlast the permission to
 * fly, because the carpet first sinks back down.
 */
#include "characters/FlyingCarpetMovement.h"

#include "engine/time/Time.h"

void FlyingCarpetMovement::PhysicsStep() {
  if (!StateActive()) return;
  const bool grounded = m_motor->StableOnGround();
  if (IsFlyAllowed()) {
    // The exchange is false only in the first step of a flight, so the start is announced once.
    if (!std::exchange(m_flying, true)) {
      m_motor->ForceUnground();
      onCarpetStarted.Raise();
    }
    // Up wins when both buttons are held.
    m_climb = m_up ? verticalSpeed : m_down ? -verticalSpeed : 0;
    // From 0, at 5 m/s, the count reaches 8 after 1.6 seconds.
    currentFlyHeight = std::clamp(currentFlyHeight + m_climb * Time::kStep, 0.0f, maxFlyHeight);
    if (grounded) m_motor->ForceUnground();
    return;
  }
  m_climb = m_flying ? -verticalSpeed : 0;
  currentFlyHeight += m_climb * Time::kStep;
  // Sinking ends at stable ground or when the counted height is used up, whichever comes first.
  if (!grounded && currentFlyHeight > 0) return;
  m_flying = false;
  m_climb = currentFlyHeight = 0;
}

void FlyingCarpetMovement::OnEnter() {
  PlinthMovementState::OnEnter();
  m_move = kZero;
  if (trailRenderer) trailRenderer->Enable();
}

void FlyingCarpetMovement::OnTick(float) {
  onCarpetUpdate.Raise();
  m_move = MoveInput();
}

void FlyingCarpetMovement::OnExit() {
  PlinthMovementState::OnExit();
  // Buttons still held now don't carry over into the next flight.
  m_flying = m_up = m_down = m_inputHolder->FlyHeld = false;
  m_climb = currentFlyHeight = 0;
  m_blackboard->Animator.Set("carpet", false);
  if (trailRenderer) trailRenderer->Enable(false);
  onCarpetEnded.Raise();
}

// Follows the permission and not m_flying, so the pose ends while the carpet still sinks.
void FlyingCarpetMovement::BeforeMotion(float) { m_blackboard->Animator.Set("carpet", IsFlyAllowed()); }

void FlyingCarpetMovement::UpdateRotation(Quat& rotation, float dt) {
  TurnTowards(Normalized(m_move), OrientationSharpness, rotation, dt);
}

void FlyingCarpetMovement::UpdateVelocity(Vec3& velocity, float dt) {
  if (!m_flying) return;
  // Only the level part is eased. The vertical part is replaced by m_climb each time, so no
  // falling speed builds up.
  const Vec3 level = Flat(velocity), goal = m_move * planarSpeed;
  // A goal below 0.1 m/s counts as a released stick and brakes harder.
  const float sharpness = SquaredLength(goal) < 0.01f ? BrakingSharpness : StableMovementSharpness;
  velocity = level + (goal - level) * Smoothing(sharpness, dt) + m_motor->Up() * m_climb;
}
