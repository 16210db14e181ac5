/*
 * Points at the toolbar button until the gear comes off, which completes the step; Finish takes
 * back both the listener and the hand.
 */
#include "gameplay/gear/GearButtonState.h"

#include "ui/lessons/TutorialHandPointer.h"

void GearButtonState::BeginStep() {
  TutorialStep::BeginStep();
  m_gear->OnEquipState.Add(*this, [this](bool worn) {
    if (!worn) Complete(true, 0);
  });
  TutorialHandPointer::AttachPointGesture(*m_targetButton);
}

void GearButtonState::Finish() {
  TutorialStep::Finish();
  if (m_gear) m_gear->OnEquipState.Remove(*this);
  TutorialHandPointer::HideAll();
}
