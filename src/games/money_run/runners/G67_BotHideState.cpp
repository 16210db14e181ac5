/*
 * Picks a hiding place away from the giant, runs there and waits. OnEnter chooses the point,
 * OnTick steers to it, and Forget ends it all by setting continueMove, which the brain reads to
 * send the bot on. One timer serves twice: first as the limit for getting there, then for the
 * wait.
 */
#include "games/money_run/runners/G67_BotHideState.h"

void G67_BotHideState::OnEnter() {
  constexpr float kTowards = 0.2f, kNearest = 0.1f;  // how far it may run towards what it flees from
  continueMove = _placesCanHide.empty();
  m_hidePoint = kZero;
  currentHide = nullptr;
  const Vec3 here = Position(), flight = Normalized(_CheckEnemy->Position() - here);
  float best = std::numeric_limits<float>::lowest();
  for (const Ref<G67_HidePlace>& place : _placesCanHide) {
    if (!place) continue;
    const Vec3 point = place->RandomPoint();
    const float towards = dot(flight, Normalized(point - here));
    if (towards > kTowards) continue;
    // Points away from the giant count most, near ones a little more. Ten metres straight away
    // gives 0.1 + 2 = 2.1; two metres off to the side gives only 0.5.
    const float score = 1 / std::max(Distance(here, point), kNearest) - 2 * towards;
    if (score <= best) continue;
    best = score;
    m_hidePoint = point;
    currentHide = place;
  }
  m_wait.Stop();
  m_wait = After(m_givesUp, &G67_BotHideState::Forget);
}

void G67_BotHideState::OnTick(float) {
  // So far off, it must have been moved, and the place is no longer worth reaching.
  if (Distance(m_hidePoint, Position()) > maxHideDistance) return Forget();
  if (isWaiting) return;
  if (!IsNear(NextStep(), margins, yMargins)) return UpdateJumpInput();
  // The step just reached may be only the one in front of the place; waiting begins at the place
  // itself.
  if (FlatDistance(m_hidePoint, Position()) > margins) return;
  SetMoveDirection(kZero);
  isWaiting = true;
  m_wait.Stop();
  m_wait = After(timeHide, &G67_BotHideState::Forget);
}

// On along the way until the place is beside it, then aside: straight there, it would be caught on a corner.
Vec3 G67_BotHideState::NextStep() const {
  constexpr float kBeside = 1.5f, kBefore = 4;  // metres
  if (!currentHide) return m_hidePoint;
  const Transform& place = currentHide->transform();
  const bool isBeside = std::abs(dot(m_hidePoint - Position(), place.Right())) < kBeside;
  return isBeside ? m_hidePoint : m_hidePoint + place.Forward() * kBefore;
}

void G67_BotHideState::Forget() {
  continueMove = true;
  isWaiting = false;
  m_wait.Stop();
  // The detector never clears this itself; left set, it would send the bot into hiding again at
  // once.
  _CheckEnemy->detected = false;
}

void G67_BotHideState::OnExit() { Forget(); }
