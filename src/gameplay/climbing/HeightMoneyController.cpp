/*
 * Turns the climber's height into potential money: the addon hands over his y in each frame of a
 * climb and at both its ends, and the controller updates only when it differs.
 */
#include "gameplay/climbing/HeightMoneyController.h"

#include "engine/motion/CharacterMotor.h"

void HeightMoneyController::SetHeight(float height) {
  if (std::exchange(m_currentHeight, height) != height) UpdatePotentialMoney();
}

void HeightMoneyController::GetPotentialBase(double& value) {
  constexpr float kOffTheGround = 0.89f;
  // 25 m with a multiplier of 2 and 10 m per money give 5.
  value = m_currentHeight < kOffTheGround ? 0 : m_currentHeight * m_mapMultiplier / m_heightPerMoney;
}

void HeightMoneyClimbAddon::Wake() {
  m_climbState->OnStateChanged().Add(*this, [this](bool) { Tell(); });
}

void HeightMoneyClimbAddon::Frame() {
  if (m_climbState->StateActive()) Tell();
}

void HeightMoneyClimbAddon::Tell() const { m_money->SetHeight(Get<CharacterMotor>().Position().y); }
