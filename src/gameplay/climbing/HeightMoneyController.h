#pragma once

#include "gameplay/climbing/TiringClimbState.h"
#include "ui/money/MoneyController.h"

// Money for height: the higher he climbs, the more waits for him on the ground.
class HeightMoneyController : public MoneyController {
 public:
  float m_heightPerMoney = 10;  // metres
  float m_mapMultiplier = 1;

  void SetHeight(float height);

 protected:
  void GetPotentialBase(double& value) override;

 private:
  float m_currentHeight = 0;
};

// On a climber: tells the money how high he is, for as long as he climbs.
class HeightMoneyClimbAddon : public Component {
 public:
  Ref<TiringClimbState> m_climbState;
  Ref<HeightMoneyController> m_money;

 protected:
  void Wake() override;
  void Frame() override;

 private:
  void Tell() const;
};
