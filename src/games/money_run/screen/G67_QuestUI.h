#pragma once

#include "gameplay/lessons/QuestItem.h"

// The game's quest. There is none yet, so it isn't seen.
class G67_QuestUI : public QuestItem {
 public:
  void ShowQuest(const SO_Quest& quest, int progress, bool withRewards) {
    SetQuest(quest, progress, withRewards);
    object().SetActive(true);
  }
  void HideQuest() { object().SetActive(false); }
};
