#include "games/obby_course/CourseRun.h"

#include "games/obby_course/Obby_CourseManager.h"

namespace {
constexpr float kAbove = 3;  // metres from a goal's foot to its marker
}

void CourseRun::Wake() {
  for (const Ref<FlagCheckpoint>& flag : m_flags)
    flag->OnReached.Add(*this, [this] {
      m_pays->AddMoney(kFlag);
      PointAhead();
    });
  PointAhead();
  Obby_CourseManager::OnPlayerTeleportToSpawn->Add(*this, &CourseRun::BeginAnew);
}

void CourseRun::Win() {
  if (m_next) m_next->object().SetActive(false);
  const auto reached = std::ranges::count_if(m_flags, [](const auto& flag) { return flag->reached; });
  if (!std::exchange(m_won, true) && reached > 0)
    m_pays->AddMoney(kTrophy * static_cast<int>(reached) / static_cast<int>(m_flags.size()));
}

void CourseRun::BeginAnew() {
  if (!std::exchange(m_won, false)) return;
  for (const Ref<FlagCheckpoint>& flag : m_flags) flag->Reset();
  PointAhead();
}

void CourseRun::PointAhead() {
  const auto next = std::ranges::find_if(m_flags, [](const auto& flag) { return !flag->reached; });
  const Transform* goal = next == m_flags.end() ? m_trophy.Get() : &(*next)->m_flag->transform();
  if (!m_next || !goal) return;
  m_next->SetPosition(goal->Position() + kUp * kAbove);
  m_next->object().SetActive(true);
}
