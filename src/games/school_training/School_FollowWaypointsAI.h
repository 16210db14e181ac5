#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "games/school_training/School_BaseTraining.h"

// A waypoint at a machine.
class School_WaypointAI : public WaypointNode {
 public:
  Ref<School_BaseTraining> machine;
};

// Strolls in the hall, trains at its machines, and runs through the rooms.
class School_FollowWaypointsAI : public BotFollowWaypointsState {
 public:
  float m_runs = 12, m_strolls = 4;  // metres a second
  float m_faster = 1;                // times that, in the rooms of a map for faster runners
  Event<School_BaseTraining&> OnTrained;

  bool IsTrainingNow() const { return m_training.Running(); }
  void StopTraining();

  void OnTick(float dt) override;
  void AdvanceWaypoint() override;

 private:
  Routine Train(Ref<School_BaseTraining> machine);
  void GoOn();
  void AimJump();

  RoutineHandle m_training;
  Ref<School_BaseTraining> m_machine;
  float m_landing = 0;
};
