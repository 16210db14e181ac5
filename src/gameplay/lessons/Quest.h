#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"

#include <string>
#include <vector>

// What counts towards a quest. A mode gives a meaning to each of the numbered ones.
enum class QuestType { PlayTimes, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Checkpoint = 99, Win };

// Which of a mode's currencies a reward pays.
enum class CurrencyMiniGame { Main, Extra, Extra2 };

struct QuestRewardMiniGame {
  CurrencyMiniGame currency = CurrencyMiniGame::Main;
  Sprite icon = "coin";
  int amountRw = 0;
};

struct SO_Quest {
  std::string contentQuest;  // with {0} for the target, {1} for what is done and {2} for the amount
  QuestType questType = QuestType::PlayTimes;
  int target = 1;  // which checkpoint counts
  int amount = 1;  // how much is needed
  std::vector<QuestRewardMiniGame> rewardQuest;
};

// The quests of a mini-game, in their order.
struct SO_QuestDatabase {
  std::vector<SO_Quest> quests;

  bool IsValidIndex(int index) const { return index >= 0 && index < static_cast<int>(quests.size()); }
};
