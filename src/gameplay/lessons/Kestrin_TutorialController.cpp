#include "gameplay/lessons/Kestrin_TutorialController.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"

void Kestrin_TutorialController::InitDirection() {
  if (direction) direction->Init();
}

void Kestrin_TutorialController::StartTutorial() {
  if (IsTutorialDone()) return OnTutorialCompleted();
  OnTutorialStarted();
  ShowStep(m_step, m_step == 0);  // one that goes on was reported when it began
}

void Kestrin_TutorialController::NextStep() {
  if (!StepAt(m_step)) return;  // it ends only once
  EndStep(m_step);
  ++m_step;
  ShowCurrentStep();
}

void Kestrin_TutorialController::AdvanceToStep(int step) {
  for (int passed = m_step; passed < step; ++passed) EndStep(passed);
  m_step = step;
  ShowCurrentStep();
}

void Kestrin_TutorialController::JumpToStep(int step) {
  EndStep(m_step);
  m_step = step;
  ShowCurrentStep();
}

void Kestrin_TutorialController::ShowCurrentStep() {
  if (StepAt(m_step))
    ShowStep(m_step, true);
  else
    FinishTutorial();
}

void Kestrin_TutorialController::FinishTutorial() {
  if (direction) direction->EndTutorial();
  OnTutorialCompleted();
  AnalyticsLogger::LogEvent(GameConstants::CompleteTutorialEventName());
}

void Kestrin_TutorialController::LogStepStarted(int step) {
  AnalyticsLogger::LogEvent(GameConstants::StartTutorialEventName(), {{"step", step}});
}

StepTutorial* Kestrin_TutorialController::StepAt(int step) {
  return step >= 0 && step < static_cast<int>(tutorials.size()) ? &tutorials[static_cast<std::size_t>(step)] : nullptr;
}

void Kestrin_TutorialController::ShowStep(int step, bool log) {
  const StepTutorial* shown = StepAt(step);
  if (!shown) return;
  if (log) LogStepStarted(step);
  for (const Ref<TutorialParticipant>& tutor : shown->tutors)
    if (tutor) tutor->BeginTutorial();
  if (direction) direction->BeginTutorial();
}

void Kestrin_TutorialController::EndStep(int step) {
  const StepTutorial* ended = StepAt(step);
  if (!ended) return;
  for (const Ref<TutorialParticipant>& tutor : ended->tutors)
    if (tutor) tutor->EndTutorial();
}
