/*
 * Pays for the highest point of a jump, which physics steps raise and the next jump resets.
 */
#include "games/space/SpaceMoneyController.h"

void SpaceMoneyController::Begin() {
  m_spaceJumpState->OnStateChanged().Add(*this, [this](bool jumps) {
    if (jumps) m_best = -1;
  });
}

void SpaceMoneyController::PhysicsStep() {
  if (m_spaceJumpState->StateActive()) UpdatePotentialMoney();
}

void SpaceMoneyController::GetPotentialBase(double& value) {
  // With the default, a best of 250 gives 25.
  m_best = std::max(m_best, m_spaceJumpState->Get<CharacterMotor>().Position().y);
  value = m_best / m_heightPerMoney;
}
