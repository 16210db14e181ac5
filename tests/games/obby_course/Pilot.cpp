/*
 * Drives a character through a course by key presses alone. Frame picks a goal among the
 * waypoints, decides whether to wait, walk or jump, and hands a direction in world space to Steer,
 * which turns it into held keys. Raycasts find the ground, closing walls and landings. A jump is
 * remembered in m_flies and m_landing, so that the frames after take-off steer for the spot chosen
 * then. Frame has to run once a frame, since it compares the position with that of its last call.
 */
#include "Pilot.h"

#include "characters/Character.h"
#include "characters/KillingTags.h"
#include "characters/Layers.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/Physics.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "gameplay/machines/FadingPlatform.h"

#include <fmt/format.h>

namespace {

constexpr float kNear = 0.9f;
constexpr float kAhead = 0.45f;  // how far before an edge it jumps
const LayerMask kSolid = LayerMask(kDefaultLayer) | kTrussLayer;

// The ray starts over the point, so a step up is found as well as a drop: with 0.5 and 0.6, ground
// from half a unit above the point to 0.6 below it counts.
std::optional<HitPoint> GroundUnder(Vec3 at, float above, float below) {
  return Physics::Raycast(at + kUp * above, -kUp, above + below, kSolid);
}

bool IsFading(const Collider& collider) {
  const auto* renderer = collider.Find<MeshRenderer>();
  return renderer && renderer->Values().Float(Property::Fade, 1) < 0.5f;
}

// To be crossed right after it has come back.
bool IsBlinking(const Collider& collider) { return collider.Find<FadingPlatform>(); }

// Walls that are about to meet, or too close already.
bool IsClosed(Vec3 at, Vec3 ahead) {
  // Three parallel rays, as a wall may reach only one side of the body.
  for (const float side : {-1.5f, 0.0f, 1.5f}) {
    const Vec3 from = at + kUp * 0.8f + cross(kUp, ahead) * side;
    const auto hit = Physics::Raycast(from, ahead, 2.4f, kSolid);
    if (hit && hit->collider->HasTag(kKillingTags[1])) return true;
  }
  return false;
}

bool IsInView(Vec3 at) {
  const Vec3 seen = Camera::Main()->WorldToViewport(at);
  return seen.z > 0 && seen.x > 0 && seen.x < 1 && seen.y > 0 && seen.y < 1;
}

WaypointNode* NearestWaypoint(Vec3 at) {
  auto nodes = FindAllInScene<WaypointNode>(Search::All);
  std::erase_if(nodes, [](const WaypointNode* node) {  // of bots
    const std::string& parent = node->object().Parent()->Name();
    return parent == "Lanes" || parent == "Helpers";
  });
  // The scene must hold at least one waypoint outside those two groups, since the result is
  // dereferenced.
  return *std::ranges::min_element(nodes, {},
                                   [at](const WaypointNode* node) { return Distance(node->Position(), at); });
}

}  // namespace

Pilot::Pilot(double start, Eyes eyes)
    : m_motor(FindTagged(kPlayerTag)->Get<CharacterMotor>()),
      m_light(FindInScene<Obby_TrafficLight>(Search::All)),
      m_start(start),
      m_lastAt(m_motor->Position()),
      m_eyes(eyes) {
  m_goal = NearestWaypoint(m_lastAt);
  m_wentOn = Time::Now();
}

void Pilot::GoOn() {
  // The last waypoint has no next one, which leaves the goal empty, and Frame then stands still.
  m_goal = m_goal->m_nextWaypoints.empty() ? nullptr : m_goal->m_nextWaypoints.front();
  m_wentOn = Time::Now();
}

// Who gets nowhere, as on the arm of a wheel that leads aside, goes back a bit and tries anew.
void Pilot::GoBackAfter(float seconds) {
  if (Time::Now() - m_wentOn < seconds) return;
  m_goal = NearestWaypoint(m_motor->Position());
  m_wentOn = Time::Now();
}

bool Pilot::MustFreeze() {
  if (!m_light || !m_light->object().Active()) return false;
  const Colour shown = m_light->m_light->GetColour();
  // The time is renewed while the warning shows, even off the lane, so the dark moments of a blink
  // shorter than 0.25 s don't let it walk on.
  if (shown != Colours::Green && shown != Colours::Yellow) m_sawWarning = Time::Now();
  const Vec3 at = m_motor->Position(), enter = m_light->m_enterBox->Position(), exit = m_light->m_exitBox->Position();
  const bool onLane = std::abs(at.x - enter.x) < 6 && at.z < enter.z + 1 && at.z > exit.z - 1;
  return onLane && Time::Now() - m_sawWarning < 0.25;  // a warning blinks
}

// The middle of the first thing that a jump reaches.
bool Pilot::FindLanding(Vec3 from, Vec3 way) {
  Vec3 first{0}, last{0};
  m_landing.on = nullptr;
  for (float far = 1.2f; far < 4.8f; far += 0.2f) {
    const auto ground = GroundUnder(from + way * far, 1.3f, 1.2f);
    // Ends at the first gap or other collider, so that first and last lie on one surface.
    if (m_landing.on && (!ground || m_landing.on != ground->collider)) break;
    if (!ground || IsFading(*ground->collider)) continue;
    if (!m_landing.on) first = ground->point;
    last = ground->point;
    m_landing.on = ground->collider;
  }
  // On level ground with steps of 0.2 this takes five hits in a row: they span 0.8, four just 0.6.
  if (!m_landing.on || Distance(first, last) < 0.7f) return false;
  // Kept in the surface's own space, so that the aim moves along with a moving platform.
  m_landing.at = m_landing.on->transform().ToLocal((first + last) / 2.0f);
  return true;
}

void Pilot::Frame() {
  if (!m_goal) return Steer(kZero, false);
  const Vec3 at = m_motor->Position(), goal = m_goal->Position();
  if (Distance(std::exchange(m_lastAt, at), at) > 3) m_goal = NearestWaypoint(at);  // it has died, and is back
  const bool grounded = m_motor->StableOnGround();
  // Not in the air, where a new goal would turn it away from its landing.
  if (grounded) GoBackAfter(12);
  if (FlatDistance(at, goal) < kNear && std::abs(at.y - goal.y) < 1.2f) return GoOn();
  if (MustFreeze()) return Steer(kZero, false);
  if (m_flies && (grounded || m_motor->BaseVelocity().y > 11)) m_flies = false;  // or a spring has thrown it
  if (m_flies && m_landing.on) return Steer(m_landing.on->transform().ToWorld(m_landing.at) - at, false);

  const Vec3 way = Flat(goal - at), ahead = Normalized(way);
  if (grounded && IsClosed(at, ahead)) return Steer(kZero, false);
  if (!grounded || GroundUnder(at + ahead * kAhead, 0.5f, 0.6f)) return Steer(way, m_motor->Walled() && grounded);
  const bool found = FindLanding(at, ahead), before = std::exchange(m_sawLanding, found);
  // A blinking platform is taken only if the check before found no landing, that is, when it has
  // just come back. If it was there already, too little of its time may be left. Who stands on a
  // blinking one himself doesn't wait.
  if (!found || (before && IsBlinking(*m_landing.on) && !IsBlinking(*m_motor->Ground().collider)))
    return Steer(kZero, false);
  m_flies = true;
  Steer(way, true);
}

void Pilot::Steer(Vec3 way, bool jumps) {
  if (m_eyes == Eyes::Only && !m_flies && !IsInView(m_motor->Position() + way)) {
    way = kZero;
    jumps = false;
  }
  // In flight a tenth of the speed is taken off as a brake: at speed 8 with 0.5 to go, 0.5 - 0.8 =
  // -0.3 presses the opposite key.
  const Vec3 stop = m_flies ? Flat(m_motor->BaseVelocity()) * 0.1f : kZero;
  const Vec3 wish = glm::conjugate(Yaw(Camera::Main()->transform().EulerAngles().y)) * (Flat(way) - stop);
  // The weaker axis counts from 35% of the stronger one: (1, 3) gives a limit of 1.05 and holds W
  // alone, (2, 3) holds D and W.
  const float dead = std::max(0.12f, 0.35f * std::max(std::abs(wish.x), std::abs(wish.z)));
  Hold(Key::D, wish.x > dead);
  Hold(Key::A, wish.x < -dead);
  Hold(Key::W, wish.z > dead);
  Hold(Key::S, wish.z < -dead);
  Hold(Key::Space, jumps);
}

void Pilot::Hold(Key key, bool held) {
  constexpr double kEarlier = 0.005;  // so that rounding doesn't make it miss its frame
  const double now = Time::RealNow() - m_start;
  const auto since = m_held.find(key);
  if (held == (since != m_held.end())) return;
  if (held) {
    m_held[key] = now;
    return Input::KeyDown(key);
  }
  Input::KeyUp(key);
  const std::map<Key, const char*> names{
      {Key::W, "w"}, {Key::A, "a"}, {Key::S, "s"}, {Key::D, "d"}, {Key::Space, "space"}};
  // Written on release, so a key still held is not on the tape yet. Held from 2.000 to 2.500, W
  // gives "1.995 key w 0.500".
  m_tape += fmt::format("{:.3f} key {} {:.3f}\n", since->second - kEarlier, names.at(key), now - since->second);
  m_held.erase(since);
}
