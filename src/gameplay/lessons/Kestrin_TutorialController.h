#pragma once

#include "gameplay/screen/Kestrin_Direction.h"

#include <string>
#include <vector>

// One step: all that is switched on while it lasts.
struct StepTutorial {
  std::vector<Ref<TutorialParticipant>> tutors;
};

// What a step tells the player, and up to what it counts: data of the modes' own panels.
struct Kestrin_StepTutorData {
  std::string content;
  int amount = 1;
};
struct Kestrin_StepTutorData_SO {
  std::vector<Kestrin_StepTutorData> data;
};

// Leads through the steps of a mode's tutorial. The mode goes on with NextStep when it sees that the player has done
// what he should, and keeps the step between two visits.
class Kestrin_TutorialController : public Component {
 public:
  Ref<Kestrin_Direction> direction;  // may be missing
  std::vector<StepTutorial> tutorials;

  virtual void InitDirection();
  void StartTutorial();
  void NextStep();
  void AdvanceToStep(int step);  // forward, past those between
  virtual void JumpToStep(int step);
  int CurrentStep() const { return m_step; }

  virtual bool IsTutorialDone() = 0;  // in an earlier visit

 protected:
  virtual void OnTutorialStarted() {}
  virtual void OnTutorialCompleted() {}
  virtual Transform* GetDirectionTarget() { return direction ? direction->GetTarget() : nullptr; }
  virtual void LogStepStarted(int step);
  virtual void ShowCurrentStep();
  virtual void FinishTutorial();

  int m_step = 0;

 private:
  StepTutorial* StepAt(int step);
  void ShowStep(int step, bool log);
  void EndStep(int step);
};
