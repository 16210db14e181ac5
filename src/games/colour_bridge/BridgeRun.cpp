#include "games/colour_bridge/BridgeRun.h"

#include "characters/moving/WalkingState.h"
#include "ui/UIController.h"

void BridgeRun::Wake() {
  for (std::size_t i = 0; i < m_course.flags.size(); ++i)
    m_course.flags[i]->OnReached.Add(*this, [this, i] { OnFlagReached(i); });
  for (const auto& pad : m_pads) pad->object().SetActive(false);
  for (const auto& goesOn : {m_popup->btnClose, m_popup->m_againButton})
    goesOn->OnClick.Add(*this, &BridgeRun::BeginAnew);
  Every(0.5f, &BridgeRun::PointAhead, 0);
}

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
  m_player->SetSpawnPoint(*m_course.spawnPoints.front());
  m_player->GoToSpawnPoint();
}

// To the first flag past the place where he comes back, however he got there.
void BridgeRun::PointAhead() {
  constexpr float kAbove = 4;
  const float from = m_player->m_spawnPoint->Position().z;
  const auto next = std::ranges::find_if(
      m_course.flags, [from](const auto& flag) { return !flag->reached && flag->Position().z > from; });
  m_next->object().SetActive(next != m_course.flags.end());
  if (next != m_course.flags.end()) m_next->SetPosition((*next)->m_flag->Position() + kUp * kAbove);
}
