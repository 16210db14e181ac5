/*
 * Numbers the steps found below it, picks the one whose checkpoint was saved, and hands control
 * from step to step through OnTutorialDone. ShowCurrent enters a step; when that completes,
 * OnStepDone follows its NextTutorials and calls ShowCurrent again, so steps that are done already
 * recurse within one call. m_currentTutorial is the state they share: while it is null nothing
 * runs, and a completion from a step that isn't current is ignored. Init has to come before
 * JumpTo, as it hands out the numbers that JumpTo compares.
 */
#include "core/lessons/TutorialRunner.h"

#include "core/AnalyticsTracker.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/interface/Canvas.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "ui/DebugLog.h"
#include "ui/lessons/LessonPlate.h"

void TutorialRunner::Build() {
  With<TutorialProgress>();
  // Below what the scene shows: a popup covers it.
  Add<Canvas>("Screen", {.order = -5}, [this] {
    m_tutorialText = AddLessonPlate("Tab");
    m_tutorialTab = m_tutorialText->object().Parent()->transform();
    m_tutorialTab->object().SetActive(false);
  });
}

// Then calls this before its setup, so setup can still change the texts or IsCheckpoint.
// NextTutorials is written when the following step is added, and replaces what setup put there: A,
// B and C become A to B, B to C, and C ends the tutorial.
void TutorialRunner::Append(TutorialStep& step, const std::string& text) {
  step.IsCheckpoint = true;
  step.TutorialDetails = step.tutorialTracking = text;
  if (m_lastAdded) m_lastAdded->NextTutorials = {step};
  m_lastAdded = step;
}

void TutorialRunner::Init() {
  DebugLog::Log(*this, "the tutorial starts at checkpoint {}", TutorialProgress::Checkpoint());
  const std::vector<TutorialStep*> steps = object().FindAllBelow<TutorialStep>(Search::All);
  m_currentTutorial = nullptr;
  m_count = static_cast<int>(steps.size());
  const int saved = TutorialProgress::Checkpoint();
  if (saved == TutorialProgress::kFinished) {
    if (!m_repeatTutorial) return FinishTutorial();
    m_currentTutorial = m_repeatTutorial;
  }
  OnBeginEvent.Raise();
  int id = -1;
  for (TutorialStep* step : steps) {
    // Steps between checkpoints share the number of the one before: flags true, false, true give
    // 0, 0, 1.
    step->m_tutorialId = id += step->IsCheckpoint;
    step->Enable(false);
    // Resume runs Init again; without the removal a step would report twice.
    step->OnTutorialDone.Remove(*this);
    step->OnTutorialDone.Add(*this, [this, step](int nextIndex) {
      if (m_currentTutorial == step) OnStepDone(nextIndex);
    });
    if (step->IsCheckpoint && id == saved) m_currentTutorial = *step;
  }
  LogStart();
  ShowCurrent();
}

// Once for each step, however often it rests.
void TutorialRunner::LogStart() {
  if (m_currentTutorial && std::exchange(m_logged, m_currentTutorial) != m_currentTutorial)
    AnalyticsTracker::LogStartTutorial(m_currentTutorial->tutorialTracking);
}

void TutorialRunner::Frame() {
  if (m_currentTutorial) m_currentTutorial->OnUpdate(Time::Delta());
}

void TutorialRunner::ShowCurrent() {
  // Steps that are done already follow on each other within this call. More than there are: they lead round in a ring.
  if (!m_currentTutorial || m_nested > m_count) return Finished();
  TutorialStep& step = *m_currentTutorial;
  if (m_tutorialTab) m_tutorialTab->object().SetActive(step.HasText);
  if (step.HasText) {
    if (m_tutorialTab) Tween(*m_tutorialTab).ScaleTo(1).From(0).For(0.2f).Ease(Ease::OutBack);
    step.OnTextUpdate.Remove(*this);
    step.OnTextUpdate.Add(*this, &TutorialRunner::RefreshText);
  }
  // With 3 steps in a ring, four nested entries pass, and the fifth call of ShowCurrent finishes.
  ++m_nested;
  step.Enter();
  --m_nested;
}

void TutorialRunner::RefreshText() {
  if (!m_tutorialText || !m_currentTutorial) return;
  const TutorialStep& step = *m_currentTutorial;
  if (step.MaxAmount > 0)
    m_tutorialText->Format(step.TutorialDetails, step.CurrentAmount, step.MaxAmount);
  else
    m_tutorialText->SetText(step.TutorialDetails);
}

void TutorialRunner::OnStepDone(int nextIndex) {
  const auto& next = m_currentTutorial->NextTutorials;
  const auto index = static_cast<std::size_t>(nextIndex);
  // A negative outcome turns into a huge unsigned index, and so ends the tutorial too.
  if (index >= next.size() || !next[index]) return Finished();
  AnalyticsTracker::LogCompleteTutorial(m_currentTutorial->tutorialTracking);
  m_currentTutorial = next[index];
  LogStart();
  ShowCurrent();
}

bool TutorialRunner::JumpTo(TutorialStep& step) {
  if (TutorialProgress::IsFinished() || m_currentTutorial == &step ||
      step.m_tutorialId <= TutorialProgress::Checkpoint())
    return false;
  if (!object().Active()) {  // it rests, and goes on from there
    TutorialProgress::SetCheckpoint(step.m_tutorialId);
    return true;
  }
  Drop();
  m_currentTutorial = step;
  ShowCurrent();
  return true;
}

void TutorialRunner::Drop() {
  TutorialStep* step = m_currentTutorial.Get();
  // Cleared before Finish, so that a step which completes itself in there can't lead the tutorial
  // on.
  m_currentTutorial = nullptr;
  if (!step) return;
  step->HasPassed = false;
  step->Enable(false);
  step->Finish();
}

void TutorialRunner::Rest() {
  Drop();
  object().SetActive(false);
}

void TutorialRunner::Resume() {
  if (object().ActiveSelf() || TutorialProgress::IsFinished()) return;
  object().SetActive(true);
  Init();
}

// Listeners hear of the end only from here: for a tutorial finished in an earlier run, Init calls
// FinishTutorial directly.
void TutorialRunner::Finished() {
  OnFinishedEvent.Raise();
  FinishTutorial();
}

void TutorialRunner::FinishTutorial() {
  m_currentTutorial = nullptr;
  object().SetActive(false);
  if (m_tutorialTab) m_tutorialTab->object().SetActive(false);
  TutorialProgress::SetCheckpoint(TutorialProgress::kFinished);
}
