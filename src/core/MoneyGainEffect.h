#pragma once

#include "core/FlyingIcons.h"
#include "ui/money/MoneyController.h"

// Celebrates a gain of money: its icons fly into the counter, which climbs meanwhile.
class MoneyGainEffect : public FlyingIcons {
 public:
  Ref<MoneyController> m_controller;
  int m_increasePhases = 30;
  float m_increaseTime = 3;

  void AddMoney(double amount);
  void Celebrate(double amount);  // money that he has already, and hasn't seen come

 protected:
  void TurnedOff() override;
  void FlightsStart() override { counterRoutine = Start(Climb()); }

 private:
  Routine Climb();

  RoutineHandle counterRoutine;
  double m_beforeAmount = 0, m_afterAmount = 0;
};
