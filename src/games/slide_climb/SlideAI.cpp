/*
 * Moves a bot through an endless round: he strolls between places, walks to the foot of the slide,
 * climbs for some seconds and slides back down. AddSlider() gives him his body, waypoints and
 * lane, and StartAI() begins the round in Live(), whose parts are awaited one after the other.
 */
#include "games/slide_climb/SlideAI.h"

#include "collections/pets/AIPetDisplay.h"
#include "games/slide_climb/FloatSeat.h"
#include "games/slide_climb/SlideMoves.h"
#include "props/climb/TrussClimberAI.h"

namespace {
constexpr Vec3 kAbove{0, 0.2f, 0};  // the slide
}

SlideAI& AddSlider(const std::string& name, SlideWaypoints& slide, float lane) {
  Object& body = AddRivalBody(name, slide.m_waypoints.front(), SlideMoves());
  auto& slider = body.With<SlideAI>();
  slider.m_slideData = slide;
  // The steeper the slide, the shorter the cross product; normalising it keeps `lane` in metres.
  // For a slide that comes down along +x, a lane of 2 gives (0, 0, 2).
  slider.m_lane = Normalized(cross(slide.SlideDirection(), kUp)) * lane;
  const Inside inside(body);
  slider.m_swapper = Add<FloatSeat>("Float", {});
  return slider;
}

void SlideAI::Wake() {
  ClimberAIBase::Wake();
  m_aiPets = object().FindBelow<AIPetDisplay>(Search::All);
  m_movementComponent.m_anim = m_anim;
  m_movementComponent.m_parentTransform = transform();
  m_movementComponent.m_skin = m_anim->transform();
  m_movementComponent.m_moveSpeed = m_moveSpeed;
}

void SlideAI::StartAI() {
  // He may be halfway up or down. The old round ends first, so that it can't change the flags and
  // the ring after they are put back.
  m_life.Stop();
  m_movementComponent.StopAll();
  m_anim.Set("grounded", true);
  m_anim.Set("climbing", false);
  m_anim.Set("sliding", false);
  m_swapper->SetSitting(false);
  m_life = Start(Live());
}

Routine SlideAI::Live() {
  m_aiPets->SnapTo(false);
  co_await Seconds(Random::Between(1.0f, 3.0f));
  while (true) {
    co_await Stroll();
    co_await m_movementComponent.MoveTo(m_slideData->m_slideEnd + m_lane);
    co_await Ride();
  }
}

Routine SlideAI::Stroll() {
  constexpr float kShops = 0.25f, kLooksAround = 0.33f;  // how probable
  int lastShop = -1, lastPlace = -1;
  for (int visits = Random::Between(3, 11); visits > 0; --visits) {
    const bool shops = Random::Chance(kShops);
    co_await Visit(shops ? m_slideData->m_shopWaypoints : m_slideData->m_waypoints, shops ? lastShop : lastPlace);
    co_await Seconds(shops ? static_cast<float>(Random::Between(5, 14)) : Random::Between(0.3f, 0.5f));
    if (!Random::Chance(kLooksAround)) continue;
    for (int looks = Random::Between(1, 3); looks > 0; --looks) {
      m_movementComponent.LookTowards(Position() + Yaw(Random::Between(0.0f, 360.0f)) * kForward, true);
      co_await Seconds(0.6f);
    }
  }
}

// Another one than the last time.
Routine SlideAI::Visit(const std::vector<Vec3>& places, int& last) {
  constexpr float kAround = 3;
  // Draws from one number fewer than there are places and steps over the last one: with four
  // places and last = 1, the draws 0, 1, 2 become 0, 2, 3. While last is -1 each draw moves up, so
  // place 0 isn't chosen first. There have to be two places or more.
  int place = Random::Below(0, static_cast<int>(places.size()) - 1);
  if (place >= last) ++place;
  last = place;
  co_await m_movementComponent.MoveTo(places[static_cast<std::size_t>(place)] + Flat(Random::InBall()) * kAround);
}

Routine SlideAI::Ride() {
  constexpr float kHighest = 400;
  const Vec3 down = m_slideData->SlideDirection(), foot = m_slideData->m_slideEnd + m_lane + kAbove;
  const auto seconds = static_cast<float>(Random::Between(5, 9));
  // Limits the height, not the way: if down.y is -0.5, he climbs at most 400 / 0.5 = 800 along the
  // slide.
  const float way = std::min(ClimbSpeed() * seconds, kHighest / -down.y);
  m_aiPets->SnapTo(true);
  m_anim.Set("climbing", true);
  m_anim.Set("climb speed", std::min(ClimbSpeed(), kFastestMoves));
  co_await m_movementComponent.MoveBetween(foot, foot - down * way, ClimbSpeed());

  m_anim.Set("climbing", false);
  m_anim.Set("sliding", true);
  m_swapper->SetSitting(true);
  m_movementComponent.LookTowards(foot, false);
  // The time from rest under an even pull, from way = g * t * t / 2: a way of 100 with a gravity
  // of 50 takes sqrt(4) = 2 seconds. InQuad is the curve that goes with it.
  m_movementComponent.m_motionHandle =
      Tween(transform()).MoveTo(foot).For(std::sqrt(2 * way / m_gravity)).Ease(Ease::InQuad);
  co_await m_movementComponent.m_motionHandle;

  m_swapper->SetSitting(false);
  m_anim.Set("sliding", false);
  m_movementComponent.LookTowards(Position() + Flat(down), true);
  m_aiPets->SnapTo(false);
}
