#pragma once

#include "ui/lessons/TutorialCondition.h"

// What tells that the player has been sent back to his base.
class BaseReturnNotifier {
 public:
  virtual ~BaseReturnNotifier() = default;
  Event<> OnPlayerReturnToBase;
};

class ReturnToBaseCondition : public TutorialCondition {
 public:
  Ref<BaseReturnNotifier> m_respawn;

  void Init() override {
    m_respawn->OnPlayerReturnToBase.Add(*this, [this] { ConditionTriggered.Raise(); });
  }
  void Reset() override {
    if (m_respawn) m_respawn->OnPlayerReturnToBase.Remove(*this);
    TutorialCondition::Reset();
  }
  bool IsMet() override { return false; }
};
