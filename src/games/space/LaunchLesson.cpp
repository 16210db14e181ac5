/*
 * Teaches the jump: the text and the hand follow the run-up, and the step completes when a jump
 * begins. BeginStep and Finish belong together, since the listener is added and removed under this
 * object.
 */
#include "games/space/LaunchLesson.h"

#include "ui/lessons/TutorialHandPointer.h"

void LaunchLesson::BeginStep() {
  m_player->Get<SpaceJumpState>().OnStateChanged().Add(*this, [this](bool jumps) {
    if (jumps) Complete(true, 0);
  });
}

void LaunchLesson::OnUpdate(float) {
  const bool runs = m_player->IsRunningUp();
  // Text and hand change only when the run begins or ends, not in each frame.
  if (std::exchange(m_runs, runs) == runs) return;
  TutorialDetails = runs ? "Tap to jump!" : "Run onto the arrows!";
  OnTextUpdate.Raise();
  runs ? TutorialHandPointer::AttachPointGesture(*m_jumpButton) : TutorialHandPointer::HidePointGesture();
}

void LaunchLesson::Finish() {
  m_player->Get<SpaceJumpState>().OnStateChanged().Remove(*this);
  TutorialHandPointer::HidePointGesture();
}
