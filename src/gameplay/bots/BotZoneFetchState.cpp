#include "gameplay/bots/BotZoneFetchState.h"

#include "engine/maths/Random.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"

void BotZoneFetchState::OnEnter() {
  BotFetchState::OnEnter();
  m_targetZone = Random::Between(0, m_farthest);
  m_currentZone = -1;
  m_currentCountdown = 0;
  m_turnedBack = false;
  GoTo(m_waitingLine->Position(), MiniState::MOVING);
}

void BotZoneFetchState::OnTick(float dt) {
  if (m_miniState == MiniState::WAITING && (m_currentCountdown += dt) >= kLooksEvery) {
    m_currentCountdown = 0;
    if (IsSafe()) Plan();
  }
  if (m_miniState == MiniState::WAITING) return SetMoveDirection(kZero);
  if (IsNear(m_currentDestination, 0.5f, 10))
    Arrive();
  else
    UpdateJumpInput();
}

void BotZoneFetchState::Arrive() {
  SetMoveDirection(kZero);
  switch (m_miniState) {
    case MiniState::GETTING_BRAINROT: TakeTarget() ? TurnBack() : Plan(); break;
    case MiniState::GOING_HOME: WentHome = true; break;
    case MiniState::MOVING: m_miniState = MiniState::WAITING; break;
    case MiniState::WAITING: break;
  }
}

void BotZoneFetchState::Plan() {
  if (m_turnedBack) return GoBack();
  if (m_currentZone == m_targetZone) {
    if (static_cast<int>(m_thisUser->m_owningBase->m_activeSlots.size()) >= kEnough) return TurnBack();
    if (const PlinthBaseBrainrot* creature = StockedField::Instance->FindLying(m_targetZone)) {
      m_targetInteract = creature->m_interactComponent;
      return GoTo(creature->Position(), MiniState::GETTING_BRAINROT);
    }
  } else {
    ++m_currentZone;
  }
  GoTo(SafePlace(m_currentZone), MiniState::MOVING);
}

void BotZoneFetchState::GoTo(Vec3 place, MiniState state) {
  m_currentDestination = place;
  m_miniState = state;
}

void BotZoneFetchState::TurnBack() {
  m_turnedBack = true;
  // First to the safe place of the zone that it is in.
  m_restsOnWay ? GoTo(SafePlace(m_currentZone), MiniState::MOVING) : GoTo(m_home->Position(), MiniState::GOING_HOME);
}

void BotZoneFetchState::GoBack() {
  if (--m_currentZone < 0) return GoTo(m_home->Position(), MiniState::GOING_HOME);
  GoTo(SafePlace(m_currentZone), MiniState::MOVING);
}
