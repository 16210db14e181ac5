/*
 * Moves the player, bots and cars about, or makes them faster. What a switch starts here also
 * opens waypoints, so that bots wait until the way can be used. Speed gained in a zone is noted in
 * m_added on entry and taken back on leaving, while the drink's gain stays.
 */
#include "games/school_escape/SchoolEscape_Rides.h"

#include "characters/moving/SharedSpeed.h"
#include "core/sound/AudioManager.h"
#include "engine/models/Figure.h"
#include "engine/time/Tween.h"

namespace {

void Free(const Ref<WaypointNode>& waypoint, bool free) {
  if (waypoint) waypoint->SetCanMove(free);
}

}  // namespace

// --- Up and down ---

void SchoolEscape_Elevator::Activate() {
  // A second switch must not start a second shuttle, as both would pull at one platform.
  if (!m_shuttle.Running()) m_shuttle = Start(Shuttle());
}

// Whoever has switched it on still gets on.
Routine SchoolEscape_Elevator::Shuttle() {
  Free(m_boardWaypoint, true);
  co_await Seconds(waitTime);
  for (bool headingToEnd = true;; headingToEnd = !headingToEnd) {
    // Both ends are shut while it travels, so no bot sets out for a platform that isn't there;
    // only the end it reaches opens again.
    Free(m_boardWaypoint, false);
    Free(targetWaypoint, false);
    const Vec3 target = (headingToEnd ? endPoint : startPoint)->Position();
    // Time is distance over speed: 12 m at 3 metres a second take 4 seconds.
    co_await Tween(transform())
        .MoveTo(target)
        .For(Distance(Position(), target) / moveSpeed)
        .Ease(Ease::Linear)
        .InSteps();
    Free(headingToEnd ? targetWaypoint : m_boardWaypoint, true);
    co_await Seconds(waitTime);
  }
}

void SchoolEscape_BigFan::Activate() {
  m_still->SetActive(false);
  for (const Ref<Object>& wind : fanColliders) wind->SetActive(true);
  Free(m_waypoint, true);
}

// --- Faster ---

void SchoolEscape_VendingMachine::Interact() {
  InteractObj::Interact();
  _triggerBox->object().SetActive(false);
  if (auto* look = Find<Figure>()) look->OwnMaterial(look->GetModel()->MaterialSlot("light")).SetColour(Colours::Slate);
  Start(Drink());
}

// It is his from now on, whatever happens to him while he drinks.
Routine SchoolEscape_VendingMachine::Drink() {
  constexpr float kSeconds = 1.5f;
  AudioManager::Play("drinks");
  if (auto* animator = player->FindBelow<Animator>()) animator->FadeTo("drink");
  auto& walking = player->Get<PlinthNormalMovementState>();
  walking.CanMove = false;
  co_await Seconds(kSeconds);
  walking.CanMove = true;
  WalkingSpeed(*player).Multiply("drink", speedMultiplier);
  AudioManager::Play("speed-pad");
}

void SchoolEscape_SpeedZone::Came(Collider& who) {
  auto* car = who.Find<CarMovementState>();
  if (!car || !car->IsOnCar) return;
  // At a top speed of 10 and a multiplier of 2 this adds 10. The amount is kept, not worked out
  // again on leaving, as the speed may have changed by then.
  const float added = car->MaxStableMoveSpeed * (speedMultiplier - 1);
  car->AddMoveSpeed(added);
  m_added.emplace_back(*car, added);
  if (who.HasTag(kPlayerTag)) AudioManager::Play("speed-pad");
}

void SchoolEscape_SpeedZone::Went(Collider& who) {
  std::erase_if(m_added, [&who](const auto& one) {
    // Other living cars stay listed. A car that no longer exists drops out too, with nothing to
    // slow down.
    if (one.first && &one.first->object() != &who.object()) return false;
    if (one.first) one.first->AddMoveSpeed(-one.second);
    return true;
  });
}

// --- The race ---

void SchoolEscape_CarBotReset::Begin() {
  m_start = m_driver->Position();
  m_driver->IsOnCar = true;
}

void SchoolEscape_CarBotReset::ResetBot() {
  m_driver->IsOnCar = true;
  m_driver->Get<CharacterMotor>().Place(m_start, kNoRotation);
  m_driver->Get<CharacterMotor>().SetBaseVelocity(kZero);
  carBotAI->Finished = false;
  carBotAI->SetWaypoint(*waypointWait);
  waypointWait->SetCanMove(m_player->IsOnCar);  // who has died at the wheel drives on
}

// --- Thrown away ---

void SchoolEscape_KnockbackReceiver::Knock(Vec3 from) const {
  constexpr float kLeastUp = 0.25f;
  Vec3 away = Normalized(Position() - from);
  // A push from the side, (1, 0, 0), becomes (1, 0.25, 0): with a force of 12 that is 12 sideways
  // and 3 up. Even a blow from above lifts him.
  away.y = std::max(away.y, kLeastUp);
  auto& motor = Get<CharacterMotor>();
  motor.ForceUnground();
  motor.AddBaseVelocity(away * force);
}

void SchoolEscape_KnockbackSource::TriggerEntered(Collider& other) {
  if (const auto* receiver = other.Find<SchoolEscape_KnockbackReceiver>()) receiver->Knock(Position());
}
