/*
 * Moves a worm from state to state: it waits at home, stares at a climber it has found, then hunts
 * him down one chain of waypoints or up the other. When he hides or dies it takes another, or
 * lingers and looks around before it returns. Frame calls the handler for the state; handlers
 * mostly move on through GoUp, GoDown and GoHome, which also settle where it enters a chain.
 * SetState clears timers and scans, so each state starts afresh. LateFrame turns the head,
 * whatever the state.
 */
#include "games/tower_climb/TowerWorm.h"

#include "characters/Character.h"
#include "characters/KillableFlag.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "games/tower_climb/OutlineTarget.h"
#include "games/tower_climb/SafeZoneOccupant.h"
#include "ui/popups/BasePopup.h"

TowerWorm* TowerWorm::NearestTo(Vec3 place) {
  TowerWorm* nearest = nullptr;
  for (const Ref<TowerWorm>& worm : *All)
    if (worm && (!nearest || Distance(worm->Position(), place) < Distance(nearest->Position(), place)))
      nearest = worm.Get();
  return nearest;
}

bool TowerWorm::AnyHunts(const Object& who) {
  return std::ranges::any_of(*All, [&who](const Ref<TowerWorm>& worm) { return worm && worm->Hunts(who); });
}

bool TowerWorm::AnyThreatens(Vec3 place, float within) {
  return std::ranges::any_of(*All, [&](const Ref<TowerWorm>& worm) {
    return worm && Distance(worm->Position(), place) < within && worm->Threatens(place);
  });
}

void TowerWorm::Begin() {
  // Taken before the head is first turned, as LateFrame puts each turn on top of this rest.
  if (HeadBone) m_headRest = HeadBone->LocalRotation();
  GoHome();
}

void TowerWorm::Frame() {
  // The timers stand still as well, so a hunt goes on afterwards just where it stopped.
  if (BasePopup::FindOpen()) return;  // whoever reads can't run
  const float dt = Time::Delta();
  m_stateTimer += dt;
  switch (m_state) {
    case WormState::Idle:
      ClearTarget();
      if (m_stateTimer < IdleScanDelay) break;
      if (Object* target = FindTarget()) {
        SetTarget(target);
        SetState(WormState::Lock);
      }
      break;
    case WormState::Lock:
      // If he hides during the stare, it doesn't look for another at once but goes through Idle
      // again. From home to hunt it thus takes at least 1 + 1.2 seconds with the defaults.
      if (!IsValid(Target())) {
        ClearTarget();
        SetState(WormState::Idle);
      } else if (m_stateTimer >= LockDuration) {
        ChooseChase(*m_target);
      }
      break;
    case WormState::ChasingDown: ChaseDown(dt); break;
    case WormState::ChasingUp: ChaseUp(dt); break;
    case WormState::Lingering: Linger(dt); break;
    case WormState::Returning: Return(dt); break;
  }
}

// Its head turns to whom it hunts, as far as a neck does.
void TowerWorm::LateFrame() {
  if (!HeadBone) return;
  constexpr float kFarthest = 50;
  Quat goal = kNoRotation;
  if (const Object* target = Target()) {
    const Vec3 way = transform().DirectionToLocal(Flat(target->transform().Position() - Position()));
    // Measured from the way the body looks: someone at 120 degrees to the side turns the head by
    // 50. Without a target the goal stays at no rotation, and the head eases back.
    goal = Yaw(std::clamp(SignedAngle(kForward, way, kUp), -kFarthest, kFarthest));
  }
  m_headTurn = Slerp(m_headTurn, goal, Clamp01(HeadRotateSpeed * Time::Delta()));
  HeadBone->SetLocalRotation(m_headRest * m_headTurn);
}

// --- Whom it hunts ---

bool TowerWorm::IsValid(const Object* who) {
  // Either component may be missing: whoever has no SafeZoneOccupant can't hide, and whoever has
  // no KillableFlag counts as alive.
  if (!who || !who->Active()) return false;
  const auto* occupant = who->FindInParents<SafeZoneOccupant>();
  const auto* flag = who->FindBelow<KillableFlag>();
  return !(occupant && occupant->IsProtected()) && !(flag && flag->IsDead);
}

Object* TowerWorm::FindTarget() const {
  struct Nearest {
    Object* who = nullptr;
    float distance = kInfinity;
  } player, other;
  // Keeps the nearest player and the nearest other apart, to weigh them at the end. With a player
  // at 8 metres and a bot at 5 it takes the bot, but the player if PreferPlayer is set, as 8 is
  // within 20.
  for (const Collider* collider : Physics::Overlapping(Position(), DetectRange, TargetLayer)) {
    Object& who = collider->object();
    if (!IsValid(&who)) continue;
    Nearest& nearest = who.HasTag(kPlayerTag) ? player : other;
    const float distance = Distance(who.transform().Position(), Position());
    if (distance < nearest.distance) nearest = {&who, distance};
  }
  const bool preferred = PreferPlayer && player.distance <= PlayerPriorityRange;
  return player.who && (preferred || player.distance < other.distance) ? player.who : other.who;
}

bool TowerWorm::Hunts(const Object& who) const {
  // Staring at him in Lock doesn't count yet.
  return m_target == &who && (m_state == WormState::ChasingDown || m_state == WormState::ChasingUp);
}

// On a landing it is as high as whoever is there. From above a ceiling it has a long way to go yet.
bool TowerWorm::Threatens(Vec3 place) const {
  constexpr float kLevel = 0.3f, kCeiling = 4.5f;
  // Someone 3 metres below it is threatened, someone 5 metres below isn't, as a ceiling lies
  // between. At its own height only those in front of it are, and above it nobody.
  if (m_state != WormState::ChasingDown && m_state != WormState::Lingering) return false;
  const Vec3 way = place - Position();
  if (way.y < -kLevel) return way.y > -kCeiling;
  return way.y < kLevel && dot(way, transform().Forward()) > 0;
}

void TowerWorm::SetTarget(Object* target) {
  // The handlers may set the same target again and again; the outline changes only with the
  // target.
  if (m_target == target) return;
  const auto highlight = [](const Object* who, bool on) {
    if (auto* outline = who ? who->Find<OutlineTarget>() : nullptr) outline->SetHighlighted(on);
  };
  highlight(Target(), false);
  m_target = target;
  highlight(target, true);
}

// The event comes last, so listeners already find the new state and cleared timers.
void TowerWorm::SetState(WormState state) {
  m_stateTimer = 0;
  m_scanning = false;
  m_chainEndTimer = 0;
  m_state = state;
  OnStateChanged.Raise(state);
}

void TowerWorm::ChooseChase(const Object& target) {
  constexpr float kAbove = 1;
  // More than a metre above it sends it up, anything else down. Turning round during a hunt takes
  // DirectionSwitchThreshold, which is more, so a climber near its own height doesn't make it
  // waver.
  if (GroundHeight(target.transform().Position()) > GroundHeight(Position()) + kAbove)
    GoUp(WormState::ChasingUp);
  else
    GoDown(WormState::ChasingDown);
}

bool TowerWorm::ChaseAnother() {
  Object* target = FindTarget();
  // With nobody found this clears the old target, too.
  SetTarget(target);
  if (target) ChooseChase(*target);
  return target;
}

// --- Its way ---

void TowerWorm::ChaseDown(float dt) {
  if (!IsValid(Target())) {
    if (ChaseAnother()) return;
    // It starts a little further back, to search places it has just passed: with waypoint 7
    // nearest it goes to 5, with 1 nearest to 0. GoDown would begin at the nearest one, so the
    // state is set directly.
    m_descendIndex = std::max(0, NearestIndex(DescendChain) - SafeZoneLingerBuffer);
    SetState(WormState::Lingering);
  } else if (GroundHeight(m_target->transform().Position()) > GroundHeight(Position()) + DirectionSwitchThreshold) {
    GoUp(WormState::ChasingUp);
  } else if (m_descendIndex < static_cast<int>(DescendChain.size())) {
    // At the end of its chain it waits for him, and can still turn round if he climbs. The timer
    // runs only there.
    Follow(DescendChain, m_descendIndex, ChaseSpeed, dt);
  } else if ((m_chainEndTimer += dt) >= ChainEndWaitDuration) {
    ClearTarget();
    GoUp(WormState::Returning);
  }
}

void TowerWorm::ChaseUp(float dt) {
  if (!IsValid(Target())) {
    // Unlike after a hunt downwards, it lingers from the nearest waypoint on.
    if (!ChaseAnother()) GoDown(WormState::Lingering);
  } else if (GroundHeight(m_target->transform().Position()) < GroundHeight(Position()) - DirectionSwitchThreshold) {
    GoDown(WormState::ChasingDown);
  } else if (m_returnIndex < static_cast<int>(ReturnChain.size())) {
    Follow(ReturnChain, m_returnIndex, ChaseSpeed, dt);
  } else {
    // At the upper end the hunt is over, even if he is still in reach: GoHome drops him.
    GoHome();
  }
}

void TowerWorm::Linger(float dt) {
  const auto isAtEnd = [this] { return m_descendIndex >= static_cast<int>(DescendChain.size()); };
  // This limits the whole search, pauses included, however many waypoints are left.
  if (m_stateTimer >= LingerDuration) return GoUp(WormState::Returning);
  if (m_scanning) {
    if (Scans(dt)) return;
    // Scans also returns false when it has found somebody. Then GoUp or GoDown has just chosen a
    // waypoint, and counting on would skip one.
    if (m_state == WormState::Lingering) ++m_descendIndex;
  } else if (!isAtEnd()) {
    // Follow counts up a copy: m_descendIndex stays at this waypoint until the scan there is done.
    int next = m_descendIndex;
    if (Follow(DescendChain, next, ReturnSpeed, dt)) StartScan();
  }
  if (m_state == WormState::Lingering && isAtEnd()) GoUp(WormState::Returning);
}

void TowerWorm::Return(float dt) {
  if (m_scanning) {
    // The result doesn't matter: if it finds somebody, the state has already changed. Between scan
    // points it passes climbers by.
    Scans(dt);
  } else if (m_returnIndex >= static_cast<int>(ReturnChain.size())) {
    // The waypoint is fetched before Follow moves the index on, so that IsScanPoint is asked of
    // the one just reached.
    GoHome();
  } else if (const Ref<WormWaypoint> next = ReturnChain[static_cast<std::size_t>(m_returnIndex)];
             Follow(ReturnChain, m_returnIndex, ReturnSpeed, dt) && next && next->IsScanPoint) {
    StartScan();
  }
}

void TowerWorm::GoUp(WormState how) {
  // A hunt can turn round anywhere, so it joins the chain close to where it is instead of at its
  // start.
  m_returnIndex = ReturnStartIndex();
  SetState(how);
}

void TowerWorm::GoDown(WormState how) {
  m_descendIndex = NearestIndex(DescendChain);
  SetState(how);
}

void TowerWorm::GoHome() {
  // Puts it exactly in its place, whatever small distance or turn was left. SpawnWaypoint has to
  // be set, as Begin comes through here as well.
  transform().Place(SpawnWaypoint->Position(), SpawnWaypoint->Rotation());
  ClearTarget();
  SetState(WormState::Idle);
}

void TowerWorm::StartScan() {
  m_scanning = true;
  m_scanTimer = 0;
  m_scanPause = Random::Between(ScanPauseMin, ScanPauseMax);
}

bool TowerWorm::Scans(float dt) {
  m_scanTimer += dt;
  if (Object* target = FindTarget()) {
    SetTarget(target);
    // This changes the state, and SetState ends the scan.
    ChooseChase(*target);
    return false;
  }
  m_scanning = m_scanTimer < m_scanPause;
  return m_scanning;
}

bool TowerWorm::Follow(const Chain& chain, int& index, float speed, float dt) {
  const Ref<WormWaypoint>& next = chain[static_cast<std::size_t>(index)];
  // A missing waypoint counts as reached and is passed over. The index must lie within the chain;
  // callers check that first.
  if (next && !MoveTowards(next->Position(), speed, dt)) return false;
  ++index;
  return true;
}

bool TowerWorm::MoveTowards(Vec3 place, float speed, float dt) {
  constexpr float kTurns = 6;
  const Vec3 way = place - Position();
  const float distance = Length(way);
  // Close enough is set exactly on the spot. This also keeps a distance of 0 from the division
  // below.
  if (distance <= WaypointArrivalDist) {
    transform().SetPosition(place);
    return true;
  }
  // Never further than the waypoint: at 3 metres a second and 0.02 seconds it moves 0.06 metres,
  // which is 0.03 of a way of 2 metres.
  transform().Move(way * (std::min(speed * dt, distance) / distance));
  transform().SetRotation(Slerp(transform().Rotation(), LookRotation(way), Clamp01(dt * kTurns)));
  return false;
}

float TowerWorm::GroundHeight(Vec3 point) const {
  // The ray starts a little above the point, so it doesn't begin inside the floor. A climber who
  // jumps counts as being as high as the ground below him, and doesn't turn a hunt round. Without
  // ground in reach his own height counts.
  constexpr float kAbove = 0.5f;
  const auto ground = Physics::Raycast(point + kUp * kAbove, -kUp, GroundRayDistance, GroundLayer);
  return ground ? ground->point.y : point.y;
}

int TowerWorm::NearestIndex(const Chain& chain) const {
  // An empty chain gives 0, which its users find to be past the end. Of equally near waypoints the
  // first one counts.
  int nearest = 0;
  float least = kInfinity;
  for (int i = 0; i < static_cast<int>(chain.size()); ++i) {
    const Ref<WormWaypoint>& waypoint = chain[static_cast<std::size_t>(i)];
    const float distance = waypoint ? Distance(waypoint->Position(), Position()) : kInfinity;
    if (distance < least) {
      least = distance;
      nearest = i;
    }
  }
  return nearest;
}

// The highest one that isn't above it. On a landing several are equally high: past the nearest one it would cut the
// corner, through those who hide there.
int TowerWorm::ReturnStartIndex() const {
  constexpr float kAbove = 1;
  int start = 0;
  for (int i = 0; i < static_cast<int>(ReturnChain.size()); ++i) {
    const Ref<WormWaypoint>& waypoint = ReturnChain[static_cast<std::size_t>(i)];
    if (!waypoint) continue;
    // Stopping here relies on a chain that rises: what comes after the first one too high isn't
    // looked at.
    if (waypoint->Position().y > Position().y + kAbove) break;
    start = i;
  }
  // At height 10, with waypoints at 5, 8, 10, 10, 10 and 13, start is 4; if 2 is nearest, it
  // begins at 2. If the nearest one lies above a ceiling instead, start holds it back.
  return std::min(start, NearestIndex(ReturnChain));
}
