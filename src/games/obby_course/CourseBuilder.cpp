#include "games/obby_course/CourseBuilder.h"

#include "engine/physics/Physics.h"
#include "props/OpenWhile.h"

namespace {

std::function<bool()> LiesAt(const Platform& ferry, Vec3 place) {
  return [ferry = Ref(ferry), place] { return Distance(ferry->Position(), place) < 0.6f; };
}

std::function<bool()> ComesTo(const Platform& ferry, Vec3 place) {
  return [ferry = Ref(ferry), place, before = 0.0f]() mutable {
    const float distance = Distance(ferry->Position(), place);
    return std::exchange(before, distance) > distance || distance < 0.8f;
  };
}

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

WaypointNode& CourseBuilder::Via(Vec3 at, std::function<bool()> isOpen) {
  auto& node = Add<WaypointNode>("Waypoint", {.at = at});
  node.CanMove = true;
  node.m_overrideRandomOffset = 0.4f;
  if (last) last->AddNextWaypoint(node);
  if (isOpen) node.With<OpenWhile>().m_condition = std::move(isOpen);
  last = node;
  return node;
}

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

Platform& CourseBuilder::Stone(Vec3 at, Vec2 size, Colour colour) {
  Via(at);
  return Add<Platform>("Stone", {.at = at, .size = {size.x, 0.6f, size.y}, .colour = colour});
}

MovingPlatform& CourseBuilder::Ferry(Vec3 at, Vec2 size, Vec3 way, float speed, float wait) {
  auto& ferry = Add<Platform>("Ferry", {.at = at, .size = {size.x, 0.6f, size.y}, .colour = Colours::Moving});
  ferry.With<Mover>();
  auto& moves = ferry.With<MovingPlatform>();
  moves.m_useSelfAsStart = moves.m_useOffset = true;
  moves.m_offset = ferry.transform().DirectionToWorld(way);
  moves.m_moveSpeed = speed;
  moves.m_waitTime = wait;
  moves.m_moveEase = Ease::InOutSine;

  const Transform& leg = ferry.object().Parent()->transform();
  if (way.z > 0) {  // it is boarded and left where it rests
    Via(at, LiesAt(ferry, leg.ToWorld(at)));
    Via(at + way, LiesAt(ferry, leg.ToWorld(at + way)));
  } else {
    const Vec3 middle = at + way * 0.5f;
    Via(middle, ComesTo(ferry, leg.ToWorld(middle)));
  }
  return moves;
}
