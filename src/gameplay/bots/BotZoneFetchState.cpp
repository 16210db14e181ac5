/*
 * Leads a bot over a field, one zone at a time. OnTick lets it wait or walk; Arrive settles what
 * follows a walk, and Plan chooses the next goal once its place is safe to leave. GoTo sets
 * destination and state together, and TurnBack begins the way home, which ends with WentHome.
 * m_currentZone is the zone it stands in or is heading for, with -1 for the place before the
 * first.
 */
#include "gameplay/bots/BotZoneFetchState.h"

#include "engine/maths/Random.h"
#include "gameplay/bots/TB_PutBrainrotState.h"

namespace {
constexpr float kSlippedOff = 1.6f, kOffNarrow = 0.7f;  // metres: it has run too fast, or was pushed
constexpr float kBrakesAt = 2, kSlowest = 0.2f;
}  // namespace

void BotZoneFetchState::OnEnter() {
  BotFetchState::OnEnter();
  m_targetZone = Random::Between(0, m_farthest);
  m_currentZone = -1;
  m_currentCountdown = 0;
  m_looksInVain = 0;
  m_turnedBack = false;
  if (m_thisUser->m_stackedCarrierGear->m_brainrots.empty())
    GoTo(m_waitingLine->Position(), MiniState::MOVING);
  else
    TurnBack();  // something came between
}

void BotZoneFetchState::OnTick(float dt) {
  if (m_miniState == MiniState::WAITING) Wait(dt);
  // Looked at again because Wait may have sent it off, and then it walks in this same tick.
  if (m_miniState == MiniState::WAITING) return SetMoveDirection(kZero);
  if (IsNear(m_currentDestination, 0.5f, 10)) return Arrive();
  if (m_isNarrow && m_miniState == MiniState::MOVING)
    m_brain->m_inputHolder->Move *=
        std::clamp(FlatDistance(m_currentDestination, Position()) / kBrakesAt, kSlowest, 1.0f);
  UpdateJumpInput();
}

void BotZoneFetchState::Wait(float dt) {
  // Destination and countdown are kept, so it walks back to the same place and goes on waiting
  // there.
  if (FlatDistance(Position(), m_currentDestination) > (m_isNarrow ? kOffNarrow : kSlippedOff)) {
    m_miniState = MiniState::MOVING;
    return;
  }
  m_currentCountdown += dt;
  // Tried from half a second on, long before the next plan is due. From zone 2 it flees to zone 1,
  // and from zone 0 to -1.
  if (m_currentCountdown >= kReactsAfter && m_currentZone >= 0 && HasToFlee()) {
    m_currentCountdown = 0;
    GoTo(SafePlace(--m_currentZone), MiniState::MOVING);
  } else if (m_currentCountdown >= kLooksEvery) {
    m_currentCountdown = 0;
    if (IsSafe()) Plan();
  }
}

void BotZoneFetchState::Arrive() {
  SetMoveDirection(kZero);
  switch (m_miniState) {
    case MiniState::GETTING_BRAINROT: TakeTarget() ? TurnBack() : Plan(); break;
    case MiniState::GOING_HOME: WentHome = true; break;
    case MiniState::MOVING:
      // On the way back -1 is no place to wait, so it goes straight on home.
      if (m_turnedBack && m_currentZone < 0) return GoTo(m_home->Position(), MiniState::GOING_HOME);
      m_miniState = MiniState::WAITING;
      break;
    case MiniState::WAITING: break;
  }
}

int BotZoneFetchState::NextZone() const {
  if (m_turnedBack) return m_currentZone - 1;
  // One step at most: from zone 2, target 5 gives 3, target 0 gives 1, and target 2 stays at 2.
  return m_currentZone + std::clamp(m_targetZone - m_currentZone, -1, 1);
}

void BotZoneFetchState::Plan() {
  if (m_currentZone == m_targetZone && !m_turnedBack) {
    if (HasEnough()) return TurnBack();
    if (const PlinthBaseBrainrot* creature = StockedField::Instance->FindLying(m_targetZone)) {
      m_targetInteract = creature->m_interactComponent;
      return GoTo(creature->Position(), MiniState::GETTING_BRAINROT);
    }
    // With a patience of 1 the first vain look changes nothing, and the second picks another zone.
    if (++m_looksInVain > kPatience) WantSomethingElse();
  }
  m_currentZone = NextZone();
  GoTo(SafePlace(m_currentZone), MiniState::MOVING);
}

void BotZoneFetchState::WantSomethingElse() {
  m_looksInVain = 0;
  int nearest = m_targetZone;
  for (int zone = 0; zone <= m_farthest; ++zone) {
    // The first stocked zone counts at any distance, later ones only if nearer. In zone 4, with 1,
    // 3 and 6 stocked, it takes 1, then 3, and leaves 6. If none is stocked, the target stays.
    const bool nearer = nearest == m_targetZone || std::abs(zone - m_currentZone) < std::abs(nearest - m_currentZone);
    if (nearer && StockedField::Instance->FindLying(zone)) nearest = zone;
  }
  m_targetZone = nearest;
}

bool BotZoneFetchState::HasEnough() const {
  const auto& slots = m_thisUser->m_owningBase->m_owningSlots;
  // Keeps the end of the count within a base that has fewer slots than kSlots.
  const auto used = std::min<std::size_t>(slots.size(), TB_PutBrainrotState::kSlots);
  return std::count_if(slots.begin(), slots.begin() + static_cast<std::ptrdiff_t>(used),
                       [](const auto& slot) { return !slot->isEmpty; }) >= kEnough;
}

void BotZoneFetchState::GoTo(Vec3 place, MiniState state) {
  m_currentDestination = place;
  m_miniState = state;
}

void BotZoneFetchState::TurnBack() {
  m_turnedBack = true;
  if (!m_restsOnWay) {  // past the lookout, or it would run against what stands beside the field
    m_currentZone = -1;
    return GoTo(m_waitingLine->Position(), MiniState::MOVING);
  }
  m_currentZone = StockedField::Instance->ZoneAt(Position());  // its creature may have lain in another one
  GoTo(SafePlace(m_currentZone), MiniState::MOVING);
}
