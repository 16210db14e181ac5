/*
 * Watches how fast the player falls, in every physics step. While he falls fast in the air,
 * PhysicsStep leaves the rest to WatchFall, which predicts the landing now and then and, if it
 * would be fatal, has OfferCarpet hold him in the air until RestoreMovement. If he lands and was
 * too fast at some point, the respawn popup comes instead.
 */
#include "games/keyboard_tower/KeyboardTower_FallCheck.h"

#include "characters/moving/FlyingCarpetMovement.h"
#include "core/Utils_UIController.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "games/keyboard_tower/KeyboardTower_UIManager.h"

void KeyboardTower_FallCheck::Wake() {
  _motor = Get<CharacterMotor>();
  _deathToggler = Get<KillableFlag>();
  _normalMovement = Get<WalkingState>();
  Get<FlyingCarpetMovement>().onEnded.Add(*this, [this] { m_wasOffered = false; });  // what comes now is another fall
}

// With the world's gravity, which is weaker than his own: so a jump down one storey doesn't stop him.
bool KeyboardTower_FallCheck::PredictSafeLanding() const {
  Vec3 at = _motor->Position(), velocity = _motor->BaseVelocity();
  for (int i = 0; i < _simulationSteps; ++i) {
    velocity += Physics::kGravity * _stepTime;
    const Vec3 next = at + velocity * _stepTime;
    // Twenty steps of 0.1 seconds look two seconds ahead; if no ground is met by then, the fall
    // counts as unsafe.
    if (Physics::Linecast(at, next, _groundLayer)) return -velocity.y < _fatalFallSpeed;
    at = next;
  }
  return false;
}

void KeyboardTower_FallCheck::PhysicsStep() {
  if (_deathToggler->IsDead) {
    m_wasFatal = m_wasOffered = false;
    m_timer = 0;
    return;
  }
  if (m_isHeld) return;
  const float speed = -_motor->BaseVelocity().y;
  m_wasFatal |= speed >= _fatalFallSpeed;
  if (!_motor->StableOnGround() && speed >= _warningFallSpeed) return WatchFall();
  m_timer = 0;
  if (!_motor->StableOnGround()) return;
  m_wasOffered = false;
  if (std::exchange(m_wasFatal, false)) KeyboardTower_UIManager::Instance->fallRespawnPopup->Show();
}

void KeyboardTower_FallCheck::WatchFall() {
  // Zero when a fall begins, so the first prediction comes at once and then holds for the
  // interval.
  m_timer -= Time::kStep;
  if (m_timer <= 0) {
    m_isSafe = PredictSafeLanding();
    m_timer = _predictionCheckInterval;
  }
  if (!m_wasOffered && !m_isSafe) OfferCarpet();
}

void KeyboardTower_FallCheck::OfferCarpet() {
  // Set before the check, so that one fall asks just once, also when there is nothing to offer.
  m_wasOffered = true;
  if (!Utils_UIController::on_off_reward_button()) return;  // there is none to be had
  m_isHeld = true;
  _normalMovement->CanMove = false;
  _motor->Enable(false);
  KeyboardTower_UIManager::Instance->carpetPopup->Show();
}

void KeyboardTower_FallCheck::RestoreMovement() {
  if (!std::exchange(m_isHeld, false)) return;
  if (_normalMovement) _normalMovement->CanMove = true;
  if (_motor) _motor->Enable();
}
