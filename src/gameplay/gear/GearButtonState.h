#pragma once

#include "characters/gear/GearBase.h"
#include "core/lessons/TutorialStep.h"

// A lesson: put the gear away again.
class GearButtonState : public TutorialStep {
 public:
  Ref<GearBase> m_gear;
  Ref<Transform> m_targetButton;  // of the toolbar

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return !m_gear->IsEquipped(); }
};
