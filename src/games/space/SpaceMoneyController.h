#pragma once

#include "games/space/SpaceJumpState.h"
#include "ui/money/MoneyController.h"

// Money for the highest point of a jump. It waits until he has landed.
class SpaceMoneyController : public MoneyController {
 public:
  Ref<SpaceJumpState> m_spaceJumpState;
  double m_heightPerMoney = 10;  // metres

 protected:
  void Begin() override;
  void PhysicsStep() override;
  void GetPotentialBase(double& value) override;

 private:
  float m_best = -1;  // metres
};
