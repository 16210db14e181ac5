/*
 * Runs a tutorial as a row of numbered steps and saves the number, so that a later visit goes on
 * there. InitDirection has to come before StartTutorial, as it loads the step and its progress.
 * From then on AddProgress counts, and a full count starts a pause that ends in NextStep.
 * AdvanceToStep and JumpToStep both lead to ShowCurrentStep, which saves the step and then shows
 * it or finishes.
 */
#include "gameplay/lessons/Kestrin_TutorialController.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"

void Kestrin_TutorialController::InitDirection() {
  const int saved = GamePrefs::GetTutorialStep();
  m_step = ResumeAt(std::max(saved, 0));
  m_progress = StoredProgress();
  // Stored progress belongs to the saved step, so it is dropped when another is taken: a saved -1
  // becomes step 0 with progress 0.
  if (m_step != saved) {
    GamePrefs::SetTutorialStep(m_step);
    SetProgress(0);
  }
  if (direction) direction->Init();
}

void Kestrin_TutorialController::StartTutorial() {
  if (IsTutorialDone()) return OnTutorialCompleted();
  m_runs = true;
  OnTutorialStarted();
  ShowStep(m_step, m_step == 0);  // one that goes on was reported when it began
  // Adds nothing, but writes the text and moves on if the stored progress already fills the step.
  AddProgress(0);
}

void Kestrin_TutorialController::AddProgress(int amount) {
  if (!m_runs || !IsStep(m_step) || std::cmp_greater_equal(m_step, m_lines.size())) return;
  const Kestrin_StepTutorData& line = m_lines[static_cast<std::size_t>(m_step)];
  // Compared with what is left, so that a huge amount can't overflow the sum: at 3 of 4, adding 5
  // gives 4.
  if (amount > 0) SetProgress(amount < line.amount - m_progress ? m_progress + amount : line.amount);
  if (m_tutorText) m_tutorText->Format(line.content, m_progress, line.amount);
  if (m_progress >= line.amount && !m_next.Running()) m_next = After(PauseAfter(m_step), [this] { NextStep(); });
}

void Kestrin_TutorialController::NextStep() { AdvanceToStep(m_step + 1); }

void Kestrin_TutorialController::AdvanceToStep(int step) {
  if (!m_runs) return;
  // Steps in between are ended without having begun; their participants must bear that.
  for (int passed = m_step; passed < step; ++passed) EndStep(passed);
  m_step = step;
  ShowCurrentStep();
}

void Kestrin_TutorialController::JumpToStep(int step) {
  if (!m_runs) return;
  EndStep(m_step);
  m_step = step;
  ShowCurrentStep();
}

void Kestrin_TutorialController::ShowCurrentStep() {
  // A pause still running from the step before would otherwise skip this one.
  m_next.Stop();
  // Saved before the check below: a number past the last step is how the next visit knows that the
  // tutorial is done.
  GamePrefs::SetTutorialStep(m_step);
  SetProgress(0);
  if (!IsStep(m_step)) return FinishTutorial();
  ShowStep(m_step, true);
  AddProgress(0);
}

void Kestrin_TutorialController::FinishTutorial() {
  m_runs = false;
  if (direction) direction->EndTutorial();
  OnTutorialCompleted();
  AnalyticsLogger::LogEvent(GameConstants::CompleteTutorialEventName());
}

void Kestrin_TutorialController::LogStepStarted(int step) {
  AnalyticsLogger::LogEvent(GameConstants::StartTutorialEventName(), {{"step", step}});
}

bool Kestrin_TutorialController::IsStep(int step) const {
  // The longer list decides: three tutorials and no lines make steps 0 to 2.
  return step >= 0 && std::cmp_less(step, std::max(tutorials.size(), m_lines.size()));
}

void Kestrin_TutorialController::ShowStep(int step, bool log) {
  if (log) LogStepStarted(step);
  if (std::cmp_less(step, tutorials.size()))
    for (const Ref<TutorialParticipant>& tutor : tutorials[static_cast<std::size_t>(step)].tutors)
      if (tutor) tutor->BeginTutorial();
  if (direction) direction->BeginTutorial();
}

void Kestrin_TutorialController::EndStep(int step) {
  if (step < 0 || std::cmp_greater_equal(step, tutorials.size())) return;
  for (const Ref<TutorialParticipant>& tutor : tutorials[static_cast<std::size_t>(step)].tutors)
    if (tutor) tutor->EndTutorial();
}
