#include "gameplay/gear/GearButtonState.h"

#include "ui/lessons/TutorialHandPointer.h"

void GearButtonState::BeginStep() {
  TutorialStep::BeginStep();
  m_gear->OnEquipState.Add(*this, [this](bool worn) {
    if (!worn) Complete(true, 0);
  });
  if (TutorialHandPointer::Instance) TutorialHandPointer::Instance->AttachPointGesture(*m_targetButton);
}

void GearButtonState::Complete(bool passed, int nextIndex) {
  m_gear->OnEquipState.Remove(*this);
  TutorialStep::Complete(passed, nextIndex);
}

void GearButtonState::Finish() {
  TutorialStep::Finish();
  if (TutorialHandPointer::Instance) TutorialHandPointer::Instance->HideAll();
}
