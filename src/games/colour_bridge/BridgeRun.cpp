/*
 * Follows the player from flag to flag. A flag that has a pad moves his spawn point on and turns
 * that pad on; a flag beyond the pads ends the run, pays him and opens the popup, whose buttons
 * begin anew. Apart from that, wrong answers are counted towards one pad, and a repeating call
 * puts the pin over the next goal.
 */
#include "games/colour_bridge/BridgeRun.h"

#include "characters/moving/WalkingState.h"
#include "games/colour_bridge/MG_MathGateManager.h"
#include "ui/UIController.h"

void BridgeRun::Wake() {
  for (std::size_t i = 0; i < m_course.flags.size(); ++i)
    m_course.flags[i]->OnReached.Add(*this, [this, i] { OnFlagReached(i); });
  for (const auto& pad : m_pads) pad->object().SetActive(false);
  m_player->OnWrongAnswer.Add(*this, &BridgeRun::OnWrongAnswer);
  for (const auto& goesOn : {m_popup->btnClose, m_popup->m_againButton})
    goesOn->OnClick.Add(*this, &BridgeRun::BeginAnew);
  Every(0.5f, &BridgeRun::PointAhead, 0);
}

// A flag's index picks its pad and, one further on, its spawn point, as the front one belongs to
// the start. With four pads, flags 0 to 3 open one each and flag 4 finishes.
void BridgeRun::OnFlagReached(std::size_t flag) {
  if (flag < m_pads.size()) {
    m_player->SetSpawnPoint(*m_course.spawnPoints[flag + 1]);
    m_pads[flag]->object().SetActive(true);
    m_skins->OnCheckpointChanged(static_cast<int>(flag) + 1);
  } else {
    Finish();
  }
}

void BridgeRun::Finish() {
  m_player->Get<WalkingState>().CanMove = false;
  m_pays->AddMoney(kFinishPays);
  UIController::Instance->ShowPopup(*m_popup);
}

void BridgeRun::BeginAnew() {
  for (const auto& flag : m_course.flags) flag->Reset();
  m_player->Get<WalkingState>().CanMove = true;
  m_skins->OnCheckpointChanged(0);
  // Has to come before GoToSpawnPoint, which reads it. Pads that are on stay on, and the count of
  // wrong doors is kept.
  m_player->SetSpawnPoint(*m_course.spawnPoints.front());
  m_player->GoToSpawnPoint();
}

void BridgeRun::OnWrongAnswer() {
  if (++m_wrongDoors == kWrongDoors) PadPastTheSums().object().SetActive(true);
}

void BridgeRun::PointAhead() {
  const std::optional<Vec3> goal = NextGoal();
  m_next->object().SetActive(goal.has_value());
  if (goal) m_next->SetPosition(*goal);
}

// The first flag past the place where he comes back, however he got there. A pin over it would cover the sums.
std::optional<Vec3> BridgeRun::NextGoal() const {
  constexpr Vec3 kOverFlag{0, 4, 0}, kOverPad{0, 2, 0};
  const auto& gates = MG_MathGateManager::Instance->gates;
  const float at = m_player->Position().z, from = m_player->m_spawnPoint->Position().z;
  // Between the second wall and the last gate there is no pin, except for who has had his five
  // wrong doors and is still before the first gate: he is shown the pad.
  if (at > bridge::kWalls[1] && at < gates.back()->Position().z) {
    const bool isLost = m_wrongDoors >= kWrongDoors && at < gates.front()->Position().z;
    return isLost ? std::optional(PadPastTheSums().Position() + kOverPad) : std::nullopt;
  }
  // Measured from the spawn point, not from him: a flag that a pad has carried him past lies
  // behind it and is left out, though it was never reached.
  const auto next = std::ranges::find_if(
      m_course.flags, [from](const auto& flag) { return !flag->reached && flag->Position().z > from; });
  return next == m_course.flags.end() ? std::nullopt : std::optional((*next)->m_flag->Position() + kOverFlag);
}
