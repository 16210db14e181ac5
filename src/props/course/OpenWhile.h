#pragma once

#include "characters/bots/WaypointNode.h"

// On a waypoint: bots set out for it only while this holds.
class OpenWhile : public Component {
 public:
  std::function<bool()> m_condition;

 protected:
  void Frame() override { Get<WaypointNode>().SetCanMove(m_condition()); }
};
