#include "engine/navigation/NavCrowd.h"

#include "engine/navigation/NavAgent.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <DetourObstacleAvoidance.h>
#include <algorithm>
#include <vector>

namespace {

constexpr float kSight = 4;        // how far ahead the others matter
constexpr float kFloorHeight = 2;  // who is further up or down is on another floor
constexpr float kTouch = 0.3f;     // nobody comes much nearer to another
constexpr std::size_t kMostNeighbours = 6;

constexpr dtObstacleAvoidanceParams kManners{.velBias = 0.5f,
                                             .weightDesVel = 2,
                                             .weightCurVel = 0.75f,
                                             .weightSide = 0.75f,
                                             .weightToi = 2.5f,
                                             .horizTime = 1.5f,
                                             .gridSize = 33,
                                             .adaptiveDivs = 7,
                                             .adaptiveRings = 2,
                                             .adaptiveDepth = 3};

std::vector<NavAgent*> g_agents;

struct Neighbour {
  float distance;
  std::size_t place;  // in the list of agents
  auto operator<=>(const Neighbour&) const = default;
  const NavAgent& agent() const { return *g_agents[place]; }
};
std::vector<Neighbour> g_neighbours;  // of the agent whose turn it is

const bool g_joined = [] {
  Loop::Join(Turn::Tweens, NavCrowd::Advance);
  Loop::Join(Turn::SceneGone, NavCrowd::LoseMesh);
  return true;
}();

}  // namespace

void NavCrowd::Join(NavAgent& agent) { g_agents.push_back(&agent); }
void NavCrowd::Leave(NavAgent& agent) { std::erase(g_agents, &agent); }
void NavCrowd::LoseMesh() {
  for (NavAgent* agent : g_agents) agent->m_walk.Leave();
}

void NavCrowd::Advance() {
  if (Time::Delta() == 0) return;
  for (NavAgent* agent : g_agents) agent->FindMesh() ? agent->Choose() : agent->ComeBack();
  for (NavAgent* agent : g_agents) {
    if (!agent->OnMesh() || agent->Stands()) continue;
    FindNeighbours(*agent);
    if (IsTaken(*agent)) agent->m_walk.EndHere();
    if (agent->LosesPatience()) g_neighbours.clear();
    Avoid(*agent);
    agent->Walk(PushOn(*agent));
  }
}

void NavCrowd::FindNeighbours(const NavAgent& agent) {
  g_neighbours.clear();
  const Vec3 at = agent.m_walk.At();
  for (std::size_t i = 0; i < g_agents.size(); ++i) {
    const NavAgent& other = *g_agents[i];
    if (&other == &agent || !other.OnMesh()) continue;
    const Vec3 offset = other.m_walk.At() - at;
    if (std::abs(offset.y) > kFloorHeight || SquaredLength(Flat(offset)) > kSight * kSight) continue;
    g_neighbours.push_back({Length(Flat(offset)), i});
  }
  std::ranges::sort(g_neighbours);
  if (g_neighbours.size() > kMostNeighbours) g_neighbours.resize(kMostNeighbours);
}

// Whether somebody stands where it wants to go, and it has come as near as that allows. It then counts as arrived:
// nobody is to wait for ever for one who circles a taken place.
bool NavCrowd::IsTaken(const NavAgent& agent) {
  if (!agent.HasToGo() || (!agent.IsHeld() && !agent.m_squeezes)) return false;
  const Vec3 goal = agent.m_walk.Goal();
  return std::ranges::any_of(g_neighbours, [&](const Neighbour& neighbour) {
    const NavAgent& other = neighbour.agent();
    const float room = agent.m_radius + other.m_radius;
    if (!other.Stands() || neighbour.distance > room + kTouch) return false;
    const bool isLast = other.HasPath() && other.RemainingDistance() == 0;  // of those who came here before
    return FlatDistance(other.m_walk.At(), goal) < room || (isLast && FlatDistance(other.m_walk.Asked(), goal) < room);
  });
}

// Turns the velocity that the agent wants into the nearest one that will run into nobody.
void NavCrowd::Avoid(NavAgent& agent) {
  if (g_neighbours.empty() || agent.m_wanted == kZero) return;
  static dtObstacleAvoidanceQuery& query = *[] {
    auto* made = new dtObstacleAvoidanceQuery;
    made->init(kMostNeighbours, 0);
    return made;
  }();
  query.reset();
  for (const Neighbour& neighbour : g_neighbours) {
    const NavAgent& other = neighbour.agent();
    const Vec3 otherAt = other.m_walk.At();
    query.addCircle(&otherAt.x, other.m_radius, &other.m_velocity.x, &other.m_wanted.x);
  }
  const Vec3 at = agent.m_walk.At();
  Vec3 free = agent.m_wanted;
  query.sampleVelocityAdaptive(&at.x, agent.m_radius, agent.m_speed, &agent.m_velocity.x, &agent.m_wanted.x, &free.x,
                               &kManners);
  agent.m_wanted = Flat(free);
}

// Out of those whom it has run into all the same.
Vec3 NavCrowd::PushOn(const NavAgent& agent) {
  Vec3 push = kZero;
  for (const Neighbour& neighbour : g_neighbours) {
    const NavAgent& other = neighbour.agent();
    const float overlap = agent.m_radius + other.m_radius - neighbour.distance;
    if (overlap <= 0) continue;
    const Vec3 away = Normalized(Flat(agent.m_walk.At() - other.m_walk.At()));
    push += (away == kZero ? kRight : away) * overlap * (other.Stands() ? 1.0f : 0.5f);
  }
  return ClampLength(push, agent.m_speed * Time::Delta());
}
