#pragma once

#include "characters/bots/WaypointUtil.h"
#include "engine/objects/Component.h"

#include <algorithm>
#include <vector>

enum class WaypointType { MOVE, SPAWN, WAIT, SELF_WAIT, OFF };

// A place on the way of bots, and where they may go from there. Where an override is negative, the bot's own or the
// usual value counts.
class WaypointNode : public Component {
 public:
  static constexpr float kNoWait = 0.02f;  // for m_overrideWait: where one can't stand, or falls short after a pause

  std::vector<Ref<WaypointNode>> m_nextWaypoints;  // one is picked at random; none: the way ends here
  WaypointType m_waypointType = WaypointType::MOVE;
  float m_overrideRandomOffset = -1;  // how far from it bots may aim
  float m_overrideWait = -1;          // seconds on arrival; 0 is no override either
  float m_overrideMargins = -1;       // how near counts as arrived
  bool CanMove = false;               // off: bots don't set out for it yet

  void SetCanMove(bool canMove) { CanMove = canMove; }
  void AddNextWaypoint(WaypointNode& next) {
    if (std::ranges::find(m_nextWaypoints, Ref(next)) == m_nextWaypoints.end()) m_nextWaypoints.push_back(next);
  }
  float GetRandomOffset() const {
    return m_overrideRandomOffset < 0 ? WaypointUtil::m_randomOffset : m_overrideRandomOffset;
  }
};
