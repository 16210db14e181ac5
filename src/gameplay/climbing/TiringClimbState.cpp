/*
 * Turns the stick into a climbing speed and keeps account of stamina. OnTick reads the stick into
 * m_asked; Climb makes m_effort and a speed of it and lets Spend book the cost or the rest.
 * SetTired switches between using and resting and clears both counters, so each starts from zero.
 * Entering and leaving the state reset the tiredness, but m_unlimited lives on into the next
 * climb.
 */
#include "gameplay/climbing/TiringClimbState.h"

#include "core/home/HomeUIController.h"

namespace {

constexpr float kSameWay = 0.4f;
constexpr float kStickRests = 0.1f;  // up to here he hangs on
constexpr float kTiredSpeed = 0.3f;  // metres a second
constexpr float kUnlimited = 200;    // seconds
constexpr float kTooWeak = 0.1f;

}  // namespace

void TiringClimbState::OnEnter() {
  PlinthMovementState::OnEnter();
  SetTired(false);
  m_asked = m_effort = 0;
  m_cameWith = m_inputHolder->Move;
  m_motor->SetBaseVelocity(kZero);
  m_blackboard->Animator.Set("climbing", true);
  if (m_stats->ClimbSpeed() < kTooWeak) Tell("You are too weak to climb!");
  m_onStateChanged.Raise(true);
}

void TiringClimbState::OnExit() {
  PlinthMovementState::OnExit();
  SetTired(false);
  ShowTrail(-1);
  m_motor->SetBaseVelocity(kZero);
  m_blackboard->Animator.Set("climbing", false);
  m_onStateChanged.Raise(false);
}

void TiringClimbState::OnTick(float) {
  // The way that led him here goes on upwards until he steers anew, also where the view has swung meanwhile.
  const Vec3 stick = m_inputHolder->Move;
  // Once cleared, m_cameWith stays zero until the next OnEnter, and from then on just stick.z
  // counts.
  if (Length(stick) < kStickRests || Distance(stick, m_cameWith) > kSameWay) m_cameWith = kZero;
  // Arriving with the stick held fully sideways still asks for 1, although its z is 0.
  m_asked = m_cameWith != kZero ? Length(stick) : stick.z;
  // An own speed of 250 gives power 2 and so the trail at index 1; below 10 the power is 0 and the
  // index -1, which is none.
  const int power = static_cast<int>(std::log10(std::max(m_stats->OwnSpeed(), 1.0f)));
  ShowTrail(std::min(power, static_cast<int>(m_lightningTrails.size())) - 1);
}

void TiringClimbState::AfterMotion(float) {
  const Vec3 velocity = m_motor->BaseVelocity();
  m_blackboard->Animator.Set("climb speed", std::copysign(std::min(Length(velocity), kFastestMoves), velocity.y));
}

float TiringClimbState::Climb(float dt) {
  // Who climbs by himself also rests by himself, where that helps.
  const bool goesOn = m_autoClimb && !(m_isTired && m_restTime < kInfinity);
  m_effort = std::abs(m_asked) > kStickRests ? m_asked : goesOn ? 1.0f : 0.0f;
  const float speed = m_isTired ? kTiredSpeed : m_stats->ClimbSpeed();
  // The speed is chosen before this, so a change of tiredness counts from the next step.
  Spend(dt);
  return m_effort * speed;
}

void TiringClimbState::Spend(float dt) {
  if (m_unlimited > 0) {
    m_unlimited -= dt;
  } else if (m_isTired) {
    // Climbing up wipes out the rest so far; hanging or going down lets it grow.
    m_rested = m_effort > 0 ? 0 : m_rested + dt;
    if (m_rested < m_restTime) return;
    SetTired(false);
    Tell(RESTED);
  } else if (m_used = std::max(m_used + CostOf(m_effort) * dt, 0.0f); m_used >= m_maxStamina) {
    SetTired(true);
    Tell(NEED_TO_REST);
    // Called after SetTired, so the action already finds him tired.
    if (m_onStaminaEmpty) m_onStaminaEmpty();
  }
}

float TiringClimbState::Stamina() const {
  return m_isTired ? Clamp01(m_rested / m_restTime) : Clamp01(1 - m_used / m_maxStamina);
}

void TiringClimbState::GrantUnlimitedStamina() {
  m_unlimited = kUnlimited;
  SetTired(false);
}

void TiringClimbState::SetTired(bool tired) {
  m_isTired = tired;
  m_used = m_rested = 0;
  m_blackboard->Animator.Set("tired", tired);
}

void TiringClimbState::Tell(const std::string& text) const {
  if (!text.empty()) HomeUIController::ShowNotify(text);
}

void TiringClimbState::ShowTrail(int trail) {
  const int before = std::exchange(m_currentLightningTrails, trail);
  if (before == trail) return;
  const auto show = [this](int which, bool shown) {
    if (which >= 0) m_lightningTrails[static_cast<std::size_t>(which)]->SetActive(shown);
  };
  show(before, false);
  show(trail, true);
}
