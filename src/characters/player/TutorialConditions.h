/*
 * Conditions that a lesson waits for: a place reached, money gathered, a trigger entered. Init
 * starts the watching, ConditionTriggered reports success, and Reset ends it. Only the money
 * condition answers through IsMet; the others tell by event alone.
 */
#pragma once

#include "engine/physics/TriggerRelay.h"
#include "engine/time/Routine.h"
#include "ui/lessons/TutorialCondition.h"
#include "ui/money/MoneyController.h"

// The player is near a place, at whatever height.
class ReachTargetCondition : public TutorialCondition {
 public:
  Ref<Transform> m_target, m_player;
  // Arrival is noticed up to this much late.
  float m_pollSeconds = 1;

  void Init() override { m_watch = Start(Watch()); }
  void Reset() override;
  bool IsMet() override { return false; }

 private:
  Routine Watch();
  // Kept so that Reset can stop the loop.
  RoutineHandle m_watch;
};

class MoneyAmountCondition : public TutorialCondition {
 public:
  Ref<MoneyController> m_moneyController;
  int m_targetValue = 0;

  void Init() override;
  void Reset() override;
  bool IsMet() override { return m_moneyController->m_totalMoney >= m_targetValue; }
};

// Something comes into the trigger of an object.
class PlayerTriggerCondition : public TutorialCondition {
 public:
  Ref<Object> m_player;

  void Init() override;
  void Reset() override;
  bool IsMet() override { return false; }

 private:
  // Put on by Init, removed by Reset.
  Ref<TriggerRelay> m_relay;
};
using TreadmillEnterCondition = PlayerTriggerCondition;
