#pragma once

#include "collections/Rewards.h"
#include "core/lessons/TutorialStep.h"

// The first gift is ready at once: a hand points at the button that opens them, then at the gift.
class TakeGiftStep : public TutorialStep {
 public:
  Ref<RewardItemManager> m_gifts;
  Ref<ButtonEffectLogic> m_opener;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override { return Gift().Received(); }

 private:
  RewardItemSlot& Gift() const { return m_gifts->Slot(0); }
};
