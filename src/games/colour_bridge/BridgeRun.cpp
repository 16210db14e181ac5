#include "games/colour_bridge/BridgeRun.h"

#include "ui/UIController.h"

void BridgeRun::Wake() {
  for (std::size_t i = 0; i < m_course.flags.size(); ++i)
    m_course.flags[i]->OnReached.Add(*this, [this, i] { OnFlagReached(i); });
  for (const auto& pad : m_pads) pad->object().SetActive(false);
  m_popup->m_againButton->OnClick.Add(*this, &BridgeRun::BeginAnew);
  PointAhead();
}

void BridgeRun::OnFlagReached(std::size_t flag) {
  if (flag < m_pads.size()) {
    m_player->SetSpawnPoint(*m_course.spawnPoints[flag + 1]);
    m_pads[flag]->object().SetActive(true);
  } else {
    m_pays->AddMoney(kFinishPays);
    UIController::Instance->ShowPopup(*m_popup);
  }
  PointAhead();
}

void BridgeRun::BeginAnew() {
  for (const auto& flag : m_course.flags) flag->Reset();
  m_player->SetSpawnPoint(*m_course.spawnPoints.front());
  m_player->GoToSpawnPoint();
  PointAhead();
}

void BridgeRun::PointAhead() {
  constexpr float kAbove = 4;
  const auto next = std::ranges::find_if(m_course.flags, [](const auto& flag) { return !flag->reached; });
  m_next->object().SetActive(next != m_course.flags.end());
  if (next != m_course.flags.end()) m_next->SetPosition((*next)->m_flag->Position() + kUp * kAbove);
}
