#pragma once

#include "gameplay/lessons/Quest.h"
#include "ui/buttons/ButtonEffectLogic.h"

// One reward of a quest: a picture and a number.
class QuestRwItem : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  Ref<Image> iconRw;
  Ref<Text> valueText;

  void SetReward(const QuestRewardMiniGame& reward);
  void Show() { object().SetActive(true); }
  void Hide() { object().SetActive(false); }
};

// Shows the present quest. It folds up when its arrow is pressed.
class QuestItem : public Component {
 public:
  struct Settings {
    At at = At::Top(150);
  };
  void Build(const Settings& settings);

  Ref<Rect> renderQuestRect, arrowRect;
  Ref<ButtonEffectLogic> collapsibleButton;
  Ref<Text> titleText, contentText;
  std::vector<Ref<QuestRwItem>> questRwItems;

  void Init(Align alignment);
  void SetQuest(const SO_Quest& quest, int current, bool withRewards);
  void ShowAnimated();
  void HideAnimated();
  void ToggleCollapse();

 private:
  bool m_shown = false;
  bool m_collapsed = false;
};
