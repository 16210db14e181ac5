/*
 * Takes the player through a list of quests, one at a time. LoadQuestDatabase picks up the saved
 * index and StartCurrent shows that quest. ReportProgress counts until the amount is reached;
 * Complete then saves the next index, pays, and has StartCurrent called after a pause. m_quest is
 * null during that pause and after the last quest, so reports made then are dropped.
 */
#include "gameplay/lessons/QuestManager.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/saves/GamePrefs.h"
#include "engine/events/PerScene.h"
#include "engine/scenes/Scene.h"

namespace {
constexpr float kSecondsToTheNext = 1.5f;
PerScene<Event<CurrencyMiniGame, int>> g_rewardGranted;
}  // namespace

Event<CurrencyMiniGame, int>& QuestManager::OnRewardGranted() { return *g_rewardGranted; }

void QuestManager::LoadQuestDatabase(const Component* parent, Asset<SO_QuestDatabase> database, Align alignment) {
  if (database == currentDatabase) return;
  if (parent) {
    if (m_item) m_item->object().Destroy();
    const Inside inside(parent->object());
    m_item = Add<QuestItem>("Quest");
    m_item->Init(alignment);
    m_item->object().MoveFirst();  // behind popups
  }
  currentDatabase = database;
  m_index = GamePrefs::GetQuestIndex();
  // A StartCurrent still waiting from Complete would set the count of the new quest back to 0.
  CancelCalls();
  StartCurrent();
}

void QuestManager::StartCurrent() {
  m_quest = nullptr;
  m_current = 0;
  if (currentDatabase && currentDatabase->IsValidIndex(m_index)) {
    // Points into the database, so its list must not change while the quest runs.
    m_quest = &currentDatabase->quests[static_cast<std::size_t>(m_index)];
    if (!m_item) return;
    m_item->ShowAnimated();
    m_item->SetQuest(*m_quest, 0, true);
  } else if (m_item) {
    m_item->HideAnimated();
  }
}

void QuestManager::ReportProgress(QuestType type, int amount) {
  if (!m_quest || type != m_quest->questType) return;
  // Summed in 64 bits and held within the amount: 8 of 10 and 5 more give 10. For a checkpoint the
  // amount is its number instead: with target 3, only a report of 3 adds one.
  if (type != QuestType::Checkpoint)
    m_current = static_cast<int>(std::clamp<int64_t>(int64_t{m_current} + amount, 0, m_quest->amount));
  else if (amount == m_quest->target)
    ++m_current;
  if (m_item) m_item->SetQuest(*m_quest, m_current, false);
  if (m_current >= m_quest->amount) Complete();
}

// Kept before it is paid: whoever leaves in between gets nothing twice.
void QuestManager::Complete() {
  // Cleared first, so that a report made while the reward is paid can't complete the quest again.
  const SO_Quest& done = *std::exchange(m_quest, nullptr);
  GamePrefs::SetQuestIndex(++m_index);
  for (const QuestRewardMiniGame& reward : done.rewardQuest) OnRewardGranted().Raise(reward.currency, reward.amountRw);
  // The index has already gone up: the first quest is logged as 1.
  AnalyticsLogger::LogEvent(GameConstants::CompleteQuestEventName(), {{"quest", m_index}});
  ParticleManager::PlayConfetti();
  After(kSecondsToTheNext, &QuestManager::StartCurrent);
}
