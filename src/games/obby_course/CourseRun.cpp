#include "games/obby_course/CourseRun.h"

#include "games/obby_course/IObbyActivatable.h"
#include "games/obby_course/Obby_CourseManager.h"

namespace {
constexpr float kAbove = 3;  // metres from a goal's foot to its marker
}

void CourseRun::Wake() {
  for (std::size_t i = 0; i < m_flags.size(); ++i) {
    m_flags[i]->OnReached.Add(*this, [this] { m_pays->AddMoney(kFlag); });
    TriggerActionOf(*m_flags[i]).Add(*this, [this, i] {
      if (!m_won) PointAt(i + 1);
    });
  }
  PointAt(0);
  Obby_CourseManager::OnPlayerTeleportToSpawn->Add(*this, &CourseRun::BeginAnew);
}

void CourseRun::Win() {
  if (m_next) m_next->object().SetActive(false);
  const auto reached = std::ranges::count_if(m_flags, [](const auto& flag) { return flag->reached; });
  if (!std::exchange(m_won, true) && reached > 0)
    m_pays->AddMoney(kTrophy * static_cast<int>(reached) / static_cast<int>(m_flags.size()));
}

void CourseRun::BeginAnew() {
  if (std::exchange(m_won, false))
    for (const Ref<FlagCheckpoint>& flag : m_flags) flag->Reset();
  PointAt(0);
}

// Flags that he has reached before, too: who is too slow in the countdown room is back at the start, and from there
// only the sea lies between him and the later ones.
void CourseRun::PointAt(std::size_t flag) {
  const Transform* goal = flag < m_flags.size() ? &m_flags[flag]->m_flag->transform() : m_trophy.Get();
  if (!m_next || !goal) return;
  m_next->SetPosition(goal->Position() + kUp * kAbove);
  m_next->object().SetActive(true);
}
