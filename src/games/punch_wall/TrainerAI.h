#pragma once

#include "gameplay/bots/ClimberAIBase.h"
#include "games/punch_wall/TrainingMachine.h"
#include "games/punch_wall/WallHpDisplay.h"

// Where the trainees live: one for all of them.
struct TrainerBlackboard : Component {
  std::vector<Ref<TrainingMachineGroup>> m_machinesManager;
  std::vector<Ref<Transform>> m_midWaypoints;  // where they stroll; the first is only passed
  Ref<Transform> m_startPunchWaypoint;
  Ref<WallHpDisplay> m_wall;
};

// Somebody else who trains here. He strolls, trains on machines, and then punches his way along the row: not through
// the player's walls, but through small ones of his own.
class TrainerAI : public ClimberAIBase {
 public:
  Ref<TrainerBlackboard> m_blackboard;
  Ref<Transform> m_skin;  // what jumps
  Ref<Figure> m_practiceWall;

  void StartAI() override;
  void RestartAI() override;

  bool IsTraining() const { return m_machine.Get() != nullptr; }
  int Repetitions() const { return m_repetitions; }  // ever
  int Punches() const { return m_punches; }

 protected:
  void Wake() override;
  void TurnedOff() override;

 private:
  Routine Live();
  Routine Outing();
  Routine Hop();
  Routine Train(TrainingMachine& machine);
  Routine PunchBout();
  Routine PunchThrough(int punches);
  void RaisePracticeWall();
  Routine Wander(Vec3 around);
  TweenHandle MoveTo(Vec3 target);
  void TurnTo(Vec3 target);
  TweenHandle Jump();
  TrainingMachine* ChooseMachine() const;
  void LeaveMachine();
  void Stop();

  std::shared_ptr<AnimatorController> m_overrideAnim;
  int m_strength = 1;  // 1 to 4: how long he keeps at things
  Ref<TrainingMachine> m_machine;
  RoutineHandle m_life;
  TweenHandle m_moving, m_turning, m_jumping;
  int m_repetitions = 0, m_punches = 0;
};

struct TraineeSettings {
  std::string name;
  Vec3 at{0};
};
TrainerAI& AddTrainee(TrainerBlackboard& blackboard, const TraineeSettings& settings);
