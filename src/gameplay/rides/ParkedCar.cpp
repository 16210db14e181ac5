/*
 * Hands a parked car to a character that touches it: the character is placed on the spot and
 * marked as driving, and the parked model vanishes. After a countdown the model is back for the
 * next one.
 */
#include "gameplay/rides/ParkedCar.h"

#include "characters/Character.h"
#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/moving/JetpackState.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/Collider.h"
#include "engine/time/Tween.h"

namespace {
constexpr int kBackAfter = 5;  // seconds
}

void ParkedCar::Wake() {
  respawnText->object().SetActive(false);
  if (waypointWait) waypointWait->SetCanMove(false);
}

void ParkedCar::TriggerEntered(Collider& other) {
  auto* driver = other.Find<CarMovementState>();
  if (!driver || driver->IsOnCar || !IsThere()) return;
  other.Get<CharacterMotor>().Place(Position(), transform().Rotation());
  if (auto* bot = other.Find<BotFollowWaypointsState>(); bot && m_botsDriveTo) bot->SetWaypoint(*m_botsDriveTo);
  const auto* jetpack = other.Find<JetpackState>();
  // Who can use a jetpack is put in place but doesn't take the car.
  if (!jetpack || !jetpack->canJetpack) Start(Leave(driver));
}

Routine ParkedCar::Leave(Ref<CarMovementState> driver) {
  driver->IsOnCar = true;
  // Without a starting time he may drive at once; otherwise he is held until the engine has run.
  driver->CanMove = m_startSeconds <= 0;
  carModel->SetActive(false);
  if (driver->HasTag(kPlayerTag)) AudioManager::Play("car-horn");
  if (m_startSeconds > 0) {
    if (driver->carModel) Tween(driver->carModel->transform()).Shake(0.05f, 25).For(m_startSeconds);  // its engine
    co_await Seconds(m_startSeconds);
    // The driver may be gone after the wait.
    if (driver) driver->CanMove = true;
  }
  if (waypointWait) waypointWait->SetCanMove(true);
  respawnText->object().SetActive(true);
  // Shows 5, 4, 3, 2, 1, a second each.
  for (int seconds = kBackAfter; seconds > 0; --seconds) {
    respawnText->Format("{}", seconds);
    co_await Seconds(1);
  }
  respawnText->object().SetActive(false);
  carModel->SetActive(true);
  // Who already stands in the trigger doesn't enter it again, so the same tests are run for him
  // here.
  for (const Collider* doors : object().FindAll<Collider>())
    for (Collider* who : doors->Touching()) TriggerEntered(*who);
}
