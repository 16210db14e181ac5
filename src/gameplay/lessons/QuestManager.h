#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Text.h"
#include "gameplay/lessons/QuestItem.h"

#include <memory>

// Leads the player from one quest of a mini-game to the next. How far he has come in the chain is kept; what he has
// done for the present quest isn't.
//
//   QuestManager::OnRewardGranted().Add(*this, &Shop::Pay);
//   QuestManager::Instance->LoadQuestDatabase(screen, kQuests, Align::Right);
//   QuestManager::Instance->ReportProgress(QuestType::Checkpoint, room);
class QuestManager : public Component {
 public:
  static inline Ref<QuestManager> Instance;
  static Event<CurrencyMiniGame, int>& OnRewardGranted();  // ends with its scene

  // Below this element; none: as before.
  void LoadQuestDatabase(const Component* parent, Asset<SO_QuestDatabase> database, Align alignment);
  void ClearQuests() { LoadQuestDatabase(nullptr, {}, Align::Centre); }
  void ReportProgress(QuestType type, int amount);

 protected:
  void Wake() override { Instance = *this; }

 private:
  void StartCurrent();
  void Complete();

  Asset<SO_QuestDatabase> currentDatabase;
  const SO_Quest* m_quest = nullptr;  // none while the next one hasn't come yet
  int m_index = 0;
  int m_current = 0;
  Ref<QuestItem> m_item;
};
