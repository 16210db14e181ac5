#include "collections/TakeGiftStep.h"

#include "ui/lessons/TutorialHandPointer.h"

void TakeGiftStep::BeginStep() {
  Gift().OnRewardClicked.Add(*this, [this](int) {
    m_gifts->Hide();  // the others aren't ready yet, and there is more to see
    Complete(true, 0);
  });
}

void TakeGiftStep::OnUpdate(float /*dt*/) {
  const Component& target = m_gifts->isShow ? static_cast<Component&>(*Gift().m_button) : *m_opener;
  TutorialHandPointer::AttachPointGesture(target.transform());
}

void TakeGiftStep::Finish() {
  Gift().OnRewardClicked.Remove(*this);
  TutorialHandPointer::HidePointGesture();
}
