/*
 * Leads the guard through his day: in the morning he walks to his chair and reads, at night the
 * Patrol routine takes him from post to post while Frame looks for the player. Both share
 * isChasing: while it is set the routine only waits, and Look decides where he goes. SetOnDuty
 * ties him to the events of the watch zone, which switch ignorePlayer and the trigger that
 * catches. A chase ends when the player leaves the zone, dies, turns invisible or gets far enough
 * away.
 */
#include "games/prison_dig/inmates/Dig_Guard.h"

#include "core/home/HomeUIController.h"
#include "core/sound/AudioManager.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Player.h"
#include "ui/DebugLog.h"
#include "ui/popups/BasePopup.h"

namespace {

// The gap between the two keeps a player at the rim from starting and ending the chase by turns,
// with a shout each time.
constexpr float kSees = 8, kLoses = 10;  // metres
constexpr float kOffTheMesh = 5;
constexpr float kSitsDown = 0.68f;  // seconds
constexpr float kEyes = 1.2f;       // how high he looks: over beds and tables, and as high as the player's own

}  // namespace

// --- Where he watches ---

void Dig_GuardZone::Came(Collider&) { g_dig->OnWatchZoneEnter.Raise(); }
void Dig_GuardZone::Went(Collider&) { g_dig->OnWatchZoneExit.Raise(); }

void Dig_DeathTrigger::TriggerStays(Collider& other) {
  if (other.HasTag(kPlayerTag) && !Dig_Player::Instance->invisibility) Dig_Player::Instance->Dead();
}

// --- His day ---

void Dig_Guard::Init() {
  g_dig->OnMorning.Add(*this, &Dig_Guard::GoToReadingSpot);
  g_dig->OnLunch.Add(*this, &Dig_Guard::SitDown);
  g_dig->OnAfternoon.Add(*this, &Dig_Guard::SitDown);
  g_dig->OnNight.Add(*this, &Dig_Guard::StartPatrol);
  ShowWalking(false);
  // The player must exist by now. Until this is set, Frame does nothing.
  playerTransform = Dig_Player::Instance->transform();
}

void Dig_Guard::GoToReadingSpot() {
  SetOnDuty(false);
  // The patrol routine still runs on this way, as state changes only in EndPatrol. Without duty it
  // orders no walk to a further post, but Look may still draw him off, so EndPatrol sends him to
  // the chair once more.
  MoveToThen(posRead->Position(), &Dig_Guard::EndPatrol);
}

// He may have run after somebody until now, and be anywhere.
void Dig_Guard::EndPatrol() {
  state = Dig_GuardState::ReadMagazine;
  isChasing = false;
  MoveToThen(posRead->Position(), &Dig_Guard::OnReadingSpotReached);
}

void Dig_Guard::OnReadingSpotReached() {
  Sit(true);
  // He has halted up to a metre short of the chair. SetPosAndRot closes the gap once he has sat
  // down, and the agent is off so that it doesn't move him in the meantime.
  agent->Enable(false);
  After(kSitsDown, &Dig_Guard::SetPosAndRot);
}

void Dig_Guard::SetPosAndRot() { transform().Place(posRead->Position(), posRead->Rotation()); }

// For a game that begins at noon or later.
void Dig_Guard::SitDown() {
  if (state == Dig_GuardState::ReadMagazine) Sit(true);
}

void Dig_Guard::Sit(bool sits) {
  ShowWalking(false);
  myAnim.Set("seated", sits);
  if (m_magazine) m_magazine->SetActive(sits);
}

void Dig_Guard::StartPatrol() {
  // If night falls within the 0.68 seconds of sitting down, the pending call would put him back on
  // his chair in the middle of his patrol.
  CancelCalls(&Dig_Guard::SetPosAndRot);
  agent->Enable();
  SetOnDuty(true);
  BeginPatrol();
}

void Dig_Guard::SetOnDuty(bool onDuty) {
  for (const Ref<Outline>& outline : outlineAble) outline->Enable(onDuty);
  m_onDuty = onDuty;
  myCollider->Enable(false);
  // Removed first in either case, so that two calls with true in a row don't register him twice.
  g_dig->OnWatchZoneEnter.Remove(*this);
  g_dig->OnWatchZoneExit.Remove(*this);
  g_dig->OnPlayerDied.Remove(*this);
  if (!onDuty) return;
  // The events tell only of who comes and goes. Whoever stands in the corridor already when duty
  // begins is found by asking the zone.
  Ignore(m_zone->Inside().empty());
  g_dig->OnWatchZoneEnter.Add(*this, [this] { Ignore(false); });
  g_dig->OnWatchZoneExit.Add(*this, [this] { Ignore(true); });
  g_dig->OnPlayerDied.Add(*this, [this] { isChasing = false; });
}

// Whoever is home is safe, also right behind his bars.
void Dig_Guard::Ignore(bool ignores) {
  ignorePlayer = ignores;
  myCollider->Enable(!ignores);
  if (ignores) isChasing = false;
}

void Dig_Guard::BeginPatrol() {
  // Set before the routine starts, since its loop runs only while this holds.
  state = Dig_GuardState::Patrol;
  Sit(false);
  myAnim.FadeTo("stand up");
  patrolRoutine.Stop();
  patrolRoutine = Start(Patrol());
}

// --- His walk ---

void Dig_Guard::MoveTo(Vec3 point) {
  // The target may lie beside the mesh, up to kOffTheMesh from it. If there is no ground that
  // near, he keeps the way he had.
  if (const auto ground = NavMesh::Nearest(point, kOffTheMesh)) {
    agent->m_stoppingDistance = 0.3f;
    agent->SetDestination(ground->at);
  } else {
    DebugLog::LogError(*this, "The guard can't get there");
  }
}

void Dig_Guard::MoveToThen(Vec3 point, void (Dig_Guard::*then)()) {
  MoveTo(point);
  // After MoveTo, which has just set 0.3.
  agent->m_stoppingDistance = 1;
  m_arrival.Stop();
  m_arrival = Start(WaitForArrival(then));
}

Routine Dig_Guard::WaitForArrival(void (Dig_Guard::*then)()) {
  while (!IsThere()) co_await NextFrame();
  (this->*then)();
}

// To each post in turn, and back. Before he goes on he looks to where he goes; whom he has chased meanwhile costs him a
// post.
Routine Dig_Guard::Patrol() {
  constexpr int kLooksUp = 4;  // frames
  const int last = static_cast<int>(posPatrol.size()) - 1;
  // While he walks, seen lags behind next. It catches up when he has arrived and turned, and only
  // then is the next walk ordered.
  int seen = 0, next = 0, step = 1;
  const auto plan = [&] { return m_nextPost = posPatrol[static_cast<std::size_t>(next)]->Position(); };
  while (state == Dig_GuardState::Patrol) {
    if (isChasing) {
      co_await NextFrame();
      continue;
    }
    if (seen == next && m_onDuty) {
      MoveTo(plan());
      // With five posts last is 4, and he goes 0, 1, 2, 3, 4, 3, 2, 1, 0, 1: bound for 4 he finds
      // 5 too high, turns step to -1 and notes 3 as the next. A single post would give -1 here,
      // hence at least two.
      if (next + step < 0 || next + step > last) step = -step;
      next += step;
    }
    co_await NextFrame();
    // This is also true without a path, so it is asked a frame after MoveTo at the earliest.
    if (IsThere()) {
      co_await Start(TurnTo(plan() - Position()));
      seen = next;
    }
    co_await Frames(kLooksUp);
  }
}

Routine Dig_Guard::TurnTo(Vec3 direction) {
  constexpr float kThere = 0.95f;
  // Right at the point there is no direction to turn to.
  if (Length(Flat(direction)) < 0.1f) co_return;
  const Quat wanted = LookRotation(Flat(direction));
  // The agent would turn him its own way meanwhile. It gets its turning back below. At 360 degrees
  // a second a right angle takes him a quarter of a second.
  agent->m_turns = false;
  agent->Stop();
  ShowWalking(false);
  while (Angle(transform().Rotation(), wanted) > kThere) {
    transform().SetRotation(RotateTowards(transform().Rotation(), wanted, turnSpeed * Time::Delta()));
    co_await NextFrame();
  }
  agent->m_turns = true;
  agent->GoOn();
}

// --- Whom he sees ---

// Whoever has a popup before him can neither see nor run: he waits.
void Dig_Guard::Frame() {
  if (!playerTransform || !patrolRoutine.Running()) return;
  const bool waits = BasePopup::FindOpen();
  if (!waits) Look();
  // Without speed he stands but keeps his way, so he walks on by himself when the popup is closed
  // or the shout is over.
  agent->m_speed = waits || Time::Now() < m_shoutsUntil ? 0 : m_speed;
  ShowWalking(Length(agent->Velocity()) > 0.5f);
}

// Seen at 7 metres, the player starts a chase. At 9 metres, or behind a wall, a chase that runs
// goes on to where he really is, but none begins. At 11 metres it ends.
void Dig_Guard::Look() {
  if (ignorePlayer || Dig_Player::Instance->invisibility) {
    isChasing = false;
    return;
  }
  const Vec3 player = playerTransform->Position();
  const float distance = Distance(Position(), player);
  if (distance < kSees && Sees(player)) {
    if (!std::exchange(isChasing, true)) Shout();
    MoveTo(player);
  } else if (distance > kLoses) {
    isChasing = false;
  } else if (isChasing) {
    MoveTo(player);
  }
}

// Before he runs: who walks towards him needs a moment to turn round.
void Dig_Guard::Shout() {
  constexpr float kSeconds = 0.8f;
  m_shoutsUntil = Time::Now() + kSeconds;
  myAnim.FadeTo("startled");
  AudioManager::Play(m_seesSound);
  HomeUIController::ShowNotify("He has seen you! Run to your cell!");
}

bool Dig_Guard::Sees(Vec3 point) const {
  return !Physics::Linecast(Position() + kUp * kEyes, point + kUp * kEyes, obstacleMask);
}
