/*
 * Chains waypoints for bots and builds the stones and ferries under them. The order of calls is
 * the order of the way, since Via links the waypoint in last to the new one and then takes its
 * place. Ferries pass conditions to Via, which an OpenWhile on the waypoint asks frame by frame.
 */
#include "props/course/Route.h"

#include "props/course/OpenWhile.h"

namespace {

std::function<bool()> LiesAt(const Platform& ferry, Vec3 place) {
  return [ferry = Ref(ferry), place] { return Distance(ferry->Position(), place) < 0.6f; };
}

std::function<bool()> ComesTo(const Platform& ferry, Vec3 place) {
  // Holds while the ferry gets nearer or is within 0.8. The distance from the call before is kept
  // in the closure, so asking twice in a frame would make it look as if the ferry stood still.
  return [ferry = Ref(ferry), place, before = 0.0f]() mutable {
    const float distance = Distance(ferry->Position(), place);
    return std::exchange(before, distance) > distance || distance < 0.8f;
  };
}

}  // namespace

WaypointNode& Route::Via(Vec3 at, std::function<bool()> isOpen) {
  auto& node = Add<WaypointNode>("Waypoint", {.at = at});
  node.CanMove = true;
  node.m_overrideRandomOffset = 0.4f;
  if (last) last->AddNextWaypoint(node);
  if (isOpen) node.With<OpenWhile>().m_condition = std::move(isOpen);
  last = node;
  return node;
}

Platform& Route::Stone(Vec3 at, Vec2 size, Colour colour) {
  Via(at);
  return Add<Platform>("Stone", {.at = at, .size = {size.x, 0.6f, size.y}, .colour = colour});
}

MovingPlatform& Route::Ferry(Vec3 at, Vec2 size, Vec3 way, float speed, float wait) {
  auto& ferry = Add<Platform>("Ferry", {.at = at, .size = {size.x, 0.6f, size.y}, .colour = Colours::Moving});
  ferry.With<Mover>();
  auto& moves = ferry.With<MovingPlatform>();
  moves.m_useSelfAsStart = moves.m_useOffset = true;
  moves.m_offset = ferry.transform().DirectionToWorld(way);
  moves.m_moveSpeed = speed;
  moves.m_waitTime = wait;
  moves.m_moveEase = Ease::InOutSine;

  // The conditions compare world positions, so the places are converted from the space in which
  // the ferry was added.
  const Transform& leg = ferry.object().Parent()->transform();
  // A ferry that goes forward gets a waypoint at both ends. One that goes sideways or back is just
  // crossed at its middle: from x = 0 with a way of 6, that is x = 3.
  if (way.z > 0) {  // it is boarded and left where it rests
    Via(at, LiesAt(ferry, leg.ToWorld(at)));
    Via(at + way, LiesAt(ferry, leg.ToWorld(at + way)));
  } else {
    const Vec3 middle = at + way * 0.5f;
    Via(middle, ComesTo(ferry, leg.ToWorld(middle)));
  }
  return moves;
}
