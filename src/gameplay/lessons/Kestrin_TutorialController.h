#pragma once

#include "engine/interface/Text.h"
#include "engine/time/Tween.h"
#include "gameplay/screen/Kestrin_Direction.h"

#include <string>
#include <vector>

// One step: all that is switched on while it lasts.
struct StepTutorial {
  std::vector<Ref<TutorialParticipant>> tutors;
};

// What a step tells the player, and up to what it counts: "Pick apples: {0} of
// {1}".
struct Kestrin_StepTutorData {
  std::string content;
  int amount = 1;
};
struct Kestrin_StepTutorData_SO {
  std::vector<Kestrin_StepTutorData> data;
};

// Leads through the steps of a mode's tutorial, and goes on where the player
// left off. The mode says what he has done: once that is as much as the step
// asks for, the next one follows.
//
//   lessons.m_lines = kLessons->data;
//   lessons.m_tutorText = line;
//   lessons.InitDirection();
//   lessons.StartTutorial();
//   ...
//   lessons.AddProgress(1);
class Kestrin_TutorialController : public Component {
 public:
  Ref<Kestrin_Direction> direction;  // may be missing
  std::vector<StepTutorial> tutorials;
  std::vector<Kestrin_StepTutorData> m_lines;  // one for each step; none: the mode tells and counts by itself
  Ref<Text> m_tutorText;                       // what it is told in

  virtual void InitDirection();  // first: it also finds where he left off
  void StartTutorial();
  void AddProgress(int amount);
  // At once, whatever is counted. Once the tutorial is over, nothing leads back
  // into it.
  void NextStep();
  void AdvanceToStep(int step);  // forward, past those between
  void JumpToStep(int step);
  int CurrentStep() const { return m_step; }
  int Progress() const { return m_progress; }  // within the step
  bool Runs() const { return m_runs; }

  virtual bool IsTutorialDone() { return !IsStep(m_step); }  // in an earlier visit

 protected:
  virtual void OnTutorialStarted() {}
  virtual void OnTutorialCompleted() {}
  virtual Transform* GetDirectionTarget() { return direction ? direction->GetTarget() : nullptr; }
  virtual void LogStepStarted(int step);
  virtual void ShowCurrentStep();
  virtual void FinishTutorial();

  virtual int ResumeAt(int saved) const { return saved; }        // what that step needs may be gone
  virtual float PauseAfter(int /*step*/) const { return 0.5f; }  // seconds in which he sees what he has done
  virtual int StoredProgress() const { return 0; }               // of a mode that keeps it
  virtual void StoreProgress(int /*progress*/) const {}

  int m_step = 0;

 private:
  bool IsStep(int step) const;
  void ShowStep(int step, bool log);
  void EndStep(int step);
  void SetProgress(int progress) { StoreProgress(m_progress = progress); }

  bool m_runs = false;
  int m_progress = 0;
  TweenHandle m_next;  // the next step is about to begin
};
