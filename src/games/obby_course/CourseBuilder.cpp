#include "games/obby_course/CourseBuilder.h"

#include "engine/physics/Physics.h"

namespace {

// Beside a waypoint, for bots that keep to one side. Where there is nothing to stand on, all go in a row.
class Lane : public Component {
 public:
  Ref<WaypointNode> m_node, m_middle;
  Vec3 m_aside{0};

 protected:
  void Begin() override {
    constexpr float kSpare = 1.6f;  // of the way there, so that nobody runs along an edge
    const Vec3 at = m_middle->Position();
    if (Physics::Raycast(at + m_aside * kSpare + kUp, -kUp, 1.5f, kDefaultLayer)) transform().SetPosition(at + m_aside);
  }
  void Frame() override { m_node->SetCanMove(m_middle->CanMove); }
};

WaypointNode& AddBeside(WaypointNode& middle, Vec3 aside) {
  auto& node = Add<WaypointNode>("Lane", {.at = middle.Position()});
  node.CanMove = middle.CanMove;
  node.m_overrideRandomOffset = middle.m_overrideRandomOffset;
  node.m_overrideWait = middle.m_overrideWait;
  node.m_overrideMargins = middle.m_overrideMargins;
  auto& lane = node.With<Lane>();
  lane.m_node = node;
  lane.m_middle = middle;
  lane.m_aside = aside;
  return node;
}

}  // namespace

void CourseBuilder::ViaIsland() {
  constexpr float kThere = 2.6f;  // nobody has to come to the very middle
  auto& node = Via(kZero);
  node.m_overrideMargins = kThere;
  manager.m_visitWaypoints.emplace_back(node);
}

void CourseBuilder::AddLanes() const {
  constexpr float kApart = 0.8f;
  const auto islands = manager.m_visitWaypoints;
  const Inside inside(AddObject("Lanes"));
  for (const float side : {-kApart, kApart}) {
    Ref<WaypointNode> before;
    for (Ref<WaypointNode> node = islands.front(); node;) {
      const Ref<WaypointNode> next = node->m_nextWaypoints.empty() ? nullptr : node->m_nextWaypoints.front();
      const Vec3 ahead = next ? Normalized(Flat(next->Position() - node->Position())) : kZero;
      auto& lane = AddBeside(*node, cross(kUp, ahead) * side);
      if (before) before->AddNextWaypoint(lane);
      if (std::ranges::find(islands, node) != islands.end()) manager.m_visitWaypoints.emplace_back(lane);
      before = lane;
      node = next;
    }
  }
}
