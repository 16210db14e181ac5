#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/bots/SimpleAIMovementComponent.h"
#include "characters/moving/PlinthStateController.h"
#include "engine/navigation/NavPath.h"

// Strolls over the ground to one waypoint after another, until one leads on into the course.
class NavMeshWaypointFollower : public BotState {
 public:
  Ref<PlinthStateController> m_movementController;
  SimpleAIMovementComponent m_movementComponent;
  std::vector<Ref<WaypointNode>> m_visitWaypoints;
  Ref<WaypointNode> m_currentWaypoint;
  bool Finish = false;
  float m_yPos = -0.225f;  // the ground's height

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 private:
  Routine Stroll();
  bool Plan();  // false when no waypoint can be reached over the ground

  NavPath m_path;
  std::vector<Vec3> m_points;
  RoutineHandle m_stroll;
};
