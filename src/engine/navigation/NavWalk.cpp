/*
 * Follows one walker over the mesh with a Detour corridor, the strip of polygons from where it
 * stands to its goal. Enter must succeed before anything moves or gets a goal, as it makes the
 * corridor. Changes of place or goal end in Look, which refreshes the next corner and the distance
 * left.
 */
#include "engine/navigation/NavWalk.h"

#include "engine/navigation/NavGround.h"

#include <DetourPathCorridor.h>
#include <utility>

namespace {

const dtQueryFilter kEverywhere = ToFilter({});

constexpr int kLongestWay = 1024;  // in polygons

// A goal may be a player in mid-air, so it is looked for further and further away.
NavGround::Spot NearestGoal(const NavGround& ground, Vec3 point) {
  for (const float within : {1.0f, 4.0f, 16.0f})
    if (const auto spot = ground.Nearest(point, within, kEverywhere)) return spot;
  return {};
}

}  // namespace

// Defined here, where dtPathCorridor is a complete type, as its unique_ptr needs.
NavWalk::NavWalk() = default;
NavWalk::~NavWalk() = default;

bool NavWalk::Enter(Vec3 point, float within) {
  const NavGround* ground = NavGround::Current();
  const NavGround::Spot spot = ground ? ground->Nearest(point, within, kEverywhere) : NavGround::Spot();
  if (!spot) return false;
  if (!m_corridor) {
    m_corridor = std::make_unique<dtPathCorridor>();
    m_corridor->init(kLongestWay);
  }
  m_corridor->reset(spot.polygon, &spot.at.x);
  m_at = spot.at;
  m_onMesh = true;
  // Comes after m_at is set, because dropping an old goal resets the corridor to m_at.
  ClearGoal();
  return true;
}

void NavWalk::Leave() {
  // Also fine for one who never entered: without a goal the corridor isn't touched.
  ClearGoal();
  m_onMesh = false;
}

void NavWalk::MoveTo(Vec3 point) {
  m_corridor->movePosition(&point.x, &NavGround::Current()->Query(), &kEverywhere);
  const float* at = m_corridor->getPos();
  m_at = {at[0], at[1], at[2]};
  if (m_hasGoal) Look();
}

bool NavWalk::SetGoal(Vec3 point) {
  if (m_hasGoal && point == m_asked) return true;
  const NavGround& ground = *NavGround::Current();
  NavGround::Spot goal = NearestGoal(ground, point);
  if (!goal) return false;
  m_asked = point;

  // A goal that has moved a little drags the end of the way along. The further off, the less it matters by which way.
  if (m_hasGoal && Distance(goal.at, m_planned) < std::max(0.5f, m_remaining / 10)) {
    // The way already ends as near as it could get, so a small shift isn't worth a new plan.
    if (!m_reaches) return true;
    m_corridor->moveTargetPosition(&goal.at.x, &ground.Query(), &kEverywhere);
    Look();
    // Dragging stops at edges. If the end didn't get to the new goal, the way is planned afresh.
    if (FlatDistance(Goal(), goal.at) < 0.05f) return true;
  }
  const dtPolyRef wanted = goal.polygon;
  // Stays put while the end is dragged, so small shifts add up: with 40 left to go a new plan is
  // due at 4, with 3 left at 0.5.
  m_planned = goal.at;
  const auto way = ground.Plan({m_corridor->getFirstPoly(), m_at}, goal, kEverywhere);
  m_corridor->setCorridor(&goal.at.x, way.data(), std::min(static_cast<int>(way.size()), kLongestWay));
  m_reaches = goal.polygon == wanted;
  m_hasGoal = true;
  Look();
  return true;
}

void NavWalk::EndHere() {
  // The way now ends where it stands, but m_hasGoal and m_asked stay, so asking for the same point
  // again doesn't set it off once more.
  m_corridor->reset(m_corridor->getFirstPoly(), &m_at.x);
  Look();
}

void NavWalk::ClearGoal() {
  if (m_hasGoal) m_corridor->reset(m_corridor->getFirstPoly(), &m_at.x);
  m_hasGoal = false;
  m_remaining = kInfinity;
}

Vec3 NavWalk::Goal() const {
  const float* goal = m_corridor->getTarget();
  return {goal[0], goal[1], goal[2]};
}

void NavWalk::Look() {
  constexpr int kMostCorners = 32;
  Vec3 corners[kMostCorners];
  uint8_t flags[kMostCorners];
  dtPolyRef polygons[kMostCorners];
  const int count = m_corridor->findCorners(&corners[0].x, flags, polygons, kMostCorners,
                                            &NavGround::Current()->Query(), &kEverywhere);
  m_next = count > 0 ? corners[0] : Goal();
  m_remaining = 0;
  Vec3 last = m_at;
  // exchange hands over the previous point and stores this one: corners 3 and 7 along a line from
  // 0 add 3 + 4.
  for (int i = 0; i < count; ++i) m_remaining += Distance(std::exchange(last, corners[i]), corners[i]);
  // The list was full, so the rest is taken as a straight line, which may be too short.
  if (count == kMostCorners) m_remaining += Distance(last, Goal());
}
