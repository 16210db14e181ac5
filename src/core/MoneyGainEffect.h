#pragma once

#include "engine/interface/Rect.h"
#include "engine/time/TweenHandle.h"
#include "ui/money/MoneyController.h"

// Celebrates a gain of money: icons burst out, stream into the counter, and the counter climbs.
class MoneyGainEffect : public Component {
 public:
  Ref<Transform> m_moneyTarget;  // the counter's icon
  Ref<MoneyController> m_controller;
  std::vector<Ref<Transform>> m_moneyGraphics;  // the flying icons, below one parent; hidden when nothing flies
  int m_increasePhases = 30;
  float m_increaseTime = 3;
  bool m_playSound = false;

  void AddMoney(double amount);
  void Celebrate(double amount);  // money that he has already, and hasn't seen come
  void Play();  // again from the start, if it is under way

 protected:
  void TurnedOff() override;

 private:
  Routine Fly();
  Routine Climb();
  void OnIconArrived(Transform& icon);

  std::vector<TweenHandle> iconMotions;
  RoutineHandle playRoutine, counterRoutine;
  double m_beforeAmount = 0, m_afterAmount = 0;
};
