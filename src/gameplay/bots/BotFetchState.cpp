/*
 * Takes a bot's target only if its creature is still among the active ones and within arm's
 * length, height aside. A target that has gone is forgotten, and the answer is false.
 */
#include "gameplay/bots/BotFetchState.h"

#include "gameplay/creatures/PlinthBrainrot_DataController.h"

namespace {
constexpr float kArmsLength = 2.5f;
}

bool BotFetchState::TakeTarget() {
  const auto& lying = PlinthBrainrot_DataController::Instance->m_activeBrainrots;
  if (m_targetInteract && std::ranges::find(lying, m_targetInteract->m_brainrot) == lying.end())
    m_targetInteract = nullptr;
  return m_targetInteract && FlatDistance(m_targetInteract->Position(), Position()) <= kArmsLength &&
         m_targetInteract->TryTake(m_thisUser->UserId);
}
