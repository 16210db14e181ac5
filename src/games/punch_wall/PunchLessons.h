#pragma once

#include "characters/moving/TrainingState.h"
#include "core/lessons/TutorialStep.h"
#include "games/punch_wall/PunchWallController.h"
#include "games/punch_wall/TrainingMachine.h"
#include "ui/lessons/TutorialCondition.h"

// A part of his body is as strong as the lessons want it, or he has outgrown them.
class BodyPartStrengthCondition : public TutorialCondition {
 public:
  static constexpr double kStrongEnough = 20;
  int m_bodypartId = 0;

  bool IsMet() override { return IsStrong(m_bodypartId); }
  static bool IsStrong(int bodypart);
};

// To press one of these buttons. Each of the others leads elsewhere. What is gone needs no press.
class PunchTutorial_ChoiceStep : public TutorialStep {
 public:
  std::vector<Ref<Button>> m_correctButtons, m_wrongButtons;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override { return false; }
};

// To step on a machine.
class PunchTutorial_MachineStep : public TutorialStep {
 public:
  Ref<TrainingMachineGroup> m_machinesManager;
  Ref<TrainingState> m_player;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override { return false; }

 private:
  Ref<TrainingMachine> m_shown;
};

// To train there until he is strong. Whoever steps off too early is led back.
class PunchTutorial_TrainStep : public TutorialStep {
 public:
  Ref<TrainingState> m_trainState;

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override;

 private:
  void ShowStrength();
};

// To break the first five walls.
class PunchTutorial_WallStep : public TutorialStep {
 public:
  static constexpr int kWalls = 5;

  Ref<WallHpDisplay> m_wall;
  Ref<Transform> m_player, m_punchButton;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override;

 private:
  bool m_pointerShown = false;
};

// To open the popup in which he ascends.
class PunchTutorial_AscendStep : public TutorialStep {
 public:
  Ref<Button> m_ascendPopupButton;

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override;
};

struct PunchLessons {
  std::array<Ref<TrainingMachineGroup>, AscendDataManager::kBodyparts> machines;
  Object& player;
  WallHpDisplay& wall;
  Button &leave, &punch, &ascend;
};
// A machine, five walls, the other two machines, the first ascend.
void AddLessons(const PunchLessons& lessons);
