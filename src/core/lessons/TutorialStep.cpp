/*
 * Begins a step, or completes it at once if the saved checkpoint is past it or IsDone holds.
 */
#include "core/lessons/TutorialStep.h"

#include "core/lessons/TutorialProgress.h"

void TutorialStep::Enter() {
  HasPassed = false;  // it may come round again
  if (m_tutorialId < TutorialProgress::Checkpoint() || IsDone()) return Complete(true, 0);
  if (IsCheckpoint) TutorialProgress::SetCheckpoint(m_tutorialId);
  BeginStep();
  if (HasText && !HasPassed) OnTextUpdate.Raise();
}

void TutorialStep::Complete(bool passed, int nextIndex) {
  HasPassed = passed;
  if (passed) OnTextUpdate.Clear();
  Enable(false);
  // Cleanup comes before the event, whose listener may already enter the next step.
  Finish();
  OnTutorialDone.Raise(nextIndex);
}
