#pragma once

#include "characters/player/TutorialConditions.h"
#include "core/lessons/TutorialStep.h"

// Goes on with its first successor if the condition holds, else with the second.
class TutorialConditionStep : public TutorialStep {
 public:
  TutorialConditionStep() { HasText = false; }
  Ref<TutorialCondition> m_condition;

  void BeginStep() override { Complete(true, 1); }
  bool IsDone() override { return m_condition->IsMet(); }
};

// Waits for something.
class CustomConditionTutorialStep : public TutorialStep {
 public:
  Ref<TutorialCondition> m_customCondition;

  void BeginStep() override;
  void Finish() override { m_customCondition->Reset(); }
  bool IsDone() override { return m_customCondition->IsMet(); }
};

// Leads the player somewhere, with a line over the ground.
class GoToPlaceTutorialStep : public TutorialStep {
 public:
  Ref<TutorialCondition> m_condition;  // none: to be near it
  Ref<Transform> m_place;

  void SetPlace(Transform& place);
  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return m_condition && m_condition->IsMet(); }

 private:
  void ShowWay();
  Ref<ReachTargetCondition> m_reach;
  bool m_isActive = false;
};
