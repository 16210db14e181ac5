#include "games/money_run/bridge/VaultGoal.h"

#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/giants/G67_EnemyManager.h"

void VaultGoal::Begin() {
  G67_EnemyManager::Instance->OnReleased.Add(*this, [this](G67_Enemy& giant) {
    std::erase_if(m_giants, [](const Ref<G67_Enemy>& other) { return !other->object().Active(); });
    m_giants.emplace_back(giant);
  });
}

void VaultGoal::Frame() {
  const bool knows = G67_DollarsManager::Instance->Cups() > 0, isWarned = !knows && GiantComes();
  m_mark->SetActive(!knows && !isWarned);
  const std::string_view goal = Goal(isWarned);
  m_plate->SetActive(!goal.empty());
  if (m_text->GetText() != goal) m_text->SetText(goal);
}

// Who has closed the shop and still stands there gets no second look at it.
std::string_view VaultGoal::Lesson() const {
  const G67_TutorialSteps& lessons = *G67_TutorialSteps::Instance;
  if (!lessons.m_shop->isShow && m_shopZone->Has(*m_player)) return "Step off the mat, and on again!";
  return lessons.m_lines[static_cast<std::size_t>(lessons.CurrentStep())].content;
}

std::string_view VaultGoal::Goal(bool isWarned) const {
  if (isWarned) {
    const Vec3 at = m_player->Position() - G67_World::Instance->CurrentMap().start->Position();
    return at.z < 0 || std::abs(at.x) > money_run::kHalfWidth ? "Let it pass!" : "Onto a balcony!";
  }
  if (!G67_TutorialSteps::Instance->IsTutorialDone()) return Lesson();
  return G67_DollarsManager::Instance->Cups() > 0 ? "" : "Reach the vault!";
}

// So soon that he has to go, or to stay where he is safe: also who has stepped back onto the plaza.
bool VaultGoal::GiantComes() const {
  constexpr float kSoon = 5;          // seconds
  constexpr float kBeforeBridge = 5;  // metres
  const Vec3 here = m_player->Position();
  if (here.z < G67_World::Instance->CurrentMap().start->Position().z - kBeforeBridge) return false;
  return std::ranges::any_of(m_giants, [here](const Ref<G67_Enemy>& giant) {
    const float ahead = giant->Position().z - here.z;
    return giant->object().Active() && ahead > -1 && ahead < kSoon * giant->_data.speed;
  });
}
