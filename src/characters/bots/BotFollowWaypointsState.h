#pragma once

#include "characters/bots/BotBlackboardTimer.h"
#include "characters/bots/BotState.h"
#include "characters/bots/WaypointNode.h"
#include "engine/events/Event.h"
#include "engine/physics/TriggerRelay.h"

// Walks from waypoint to waypoint until one leads nowhere, and jumps over what its trigger box meets on the way.
class BotFollowWaypointsState : public BotState {
 public:
  Ref<WaypointNode> m_currentWaypoint;  // none once the way has ended
  bool Finished = false;
  float m_minWaitTime = 0.3f;
  float m_maxWaitTime = 0.6f;
  float m_margin = 1;            // how near counts as arrived, on the level
  bool OverrideYMargin = false;  // a waypoint's own margin counts for the height too
  Ref<TriggerRelay> m_triggerBox;
  Event<float> OnTickAction;

  void SetWaypoint(WaypointNode& node);

  void OnTick(float dt) override;
  void OnEnter() override;
  void UpdateJumpInput() override;
  void OnExit() override;
  virtual void OnWaypointReached();
  virtual void AdvanceWaypoint();

 protected:
  BotBlackboardTimer m_waitComponent;
  float m_currentMargin = 1;
  float m_currentYMargin = 1;
  Vec3 m_currentTarget{0};  // near the waypoint

 private:
  bool m_jumpRequested = false;
  bool m_heldBack = false;
};
