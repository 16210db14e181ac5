/*
 * Decides when the character changes between walking, climbing and sliding. The zones only leave a
 * wish in m_climbs or m_slides; the transition conditions take it up later, clear it and place him
 * for the new state. A condition that answers yes has therefore already moved him and can't be
 * called just to look.
 */
#include "games/slide_climb/SlideStateInitializer.h"

#include "games/slide_climb/SlideClimbState.h"
#include "games/slide_climb/SlideDownState.h"

namespace {
constexpr float kAbove = 0.2f;  // the slide
}

void SlideStateInitializer::AddTransitions() {
  auto& climbs = Get<SlideClimbState>();
  climbs.m_climbDir = m_slideData->ClimbDirection();
  climbs.m_topPos = m_slideData->m_slideStart;
  auto& slides = Get<SlideDownState>();
  slides.m_slideDir = m_slideData->SlideDirection();
  slides.m_arrivePos = m_slideData->m_slideLandPoint;
  PlinthMovementState& walks = *m_normalMovement;
  StateController->AddTransition(walks, climbs, [this] { return BeginsClimb(); });
  StateController->AddTransition(climbs, walks, [&climbs] { return climbs.LeavesAtTop(); });
  // The foot is asked first: if it lets him go, he has been set down on the ground and IsElsewhere
  // isn't asked at all.
  StateController->AddTransition(climbs, walks,
                                 [this, &climbs] { return Lands(climbs.LeavesAtFoot() || IsElsewhere()); });
  StateController->AddTransition(climbs, slides, [this] { return BeginsSlide(); });
  StateController->AddTransition(walks, slides, [this] { return BeginsSlide(); });
  StateController->AddTransition(slides, walks, [this, &slides] { return Lands(slides.IsDone()); });
}

bool SlideStateInitializer::IsElsewhere() const {
  constexpr float kOnSlide = 2;
  const Vec3 at = Get<CharacterMotor>().Position();
  // The nearest point keeps his offset across the slope, so a climber on the surface 8 metres from
  // the middle is at distance 0. What counts is how far he is off the surface or past its ends.
  return Distance(at, m_slideData->ClosestOnSlide(at)) > kOnSlide;
}

void SlideStateInitializer::StartClimb(Vec3 from, float multiplier) {
  if (!m_normalMovement->StateActive()) return;
  m_startClimb = from;
  m_climbMultiplier = multiplier;
  m_climbs = true;
}

void SlideStateInitializer::StartSlide() { m_slides = !Get<SlideDownState>().StateActive(); }

bool SlideStateInitializer::BeginsClimb() {
  if (!std::exchange(m_climbs, false)) return false;
  Get<CharacterMotor>().SetPosition(m_startClimb);
  auto& climbs = Get<SlideClimbState>();
  climbs.SetLane(m_climbMultiplier);
  // He starts below this height, so pulling back at once lets him off again.
  climbs.m_bottomPos = m_startClimb.y + kAbove;
  return true;
}

bool SlideStateInitializer::BeginsSlide() {
  // The jump button is under the one that pushes him off, and keys only know a jump.
  PlinthInputHolder& input = *StateController->m_blackboard->InputHolder;
  // The press is used up here, so that it isn't left over as a jump once he is down. A walker's
  // press stays untouched.
  if (Get<SlideClimbState>().StateActive()) m_slides |= std::exchange(input.JumpPressed, false);
  if (!std::exchange(m_slides, false)) return false;
  auto& motor = Get<CharacterMotor>();
  motor.SetPosition(m_slideData->ClosestOnSlide(motor.Position()) + kUp * kAbove);
  return true;
}

void ClimbStartZone::TriggerStays(Collider& other) {
  constexpr float kTurnsAway = 120;  // degrees
  auto* player = other.Find<SlideStateInitializer>();
  // The wide angle lets in whoever comes sideways, at 90 degrees, but not whoever has just come
  // off and faces away, at 180. The wish is renewed while he stays, which does no harm as it is a
  // flag.
  if (player && Angle(Flat(player->m_slideData->ClimbDirection()), other.transform().Forward()) < kTurnsAway)
    player->StartClimb(Position(), m_multi);
}

void SlideStartZone::TriggerEntered(Collider& other) {
  auto* player = other.Find<SlideStateInitializer>();
  if (player && player->Get<WalkingState>().StateActive()) player->StartSlide();  // climbers only pass
}
