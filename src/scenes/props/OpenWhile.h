#pragma once

#include "characters/WaypointNode.h"

// On a waypoint: bots set out for it only while there is a way. Without a condition: while its object is active.
class OpenWhile : public Component {
 public:
  std::function<bool()> m_condition;

 protected:
  void Frame() override { Get<WaypointNode>().SetCanMove(!m_condition || m_condition()); }
  void TurnedOff() override { Get<WaypointNode>().SetCanMove(false); }
};
