/*
 * Builds and animates the panel that shows a quest, with its text, its rewards and an arrow that
 * folds it. Build makes the parts; Init then connects the arrow and keeps the panel off until
 * ShowAnimated. SetQuest only displays what it is given and counts nothing itself. m_shown makes a
 * repeated call to show or hide do nothing, and folding is independent of it.
 */
#include "gameplay/lessons/QuestItem.h"

#include "core/UINotify.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "ui/money/ShortNumber.h"

namespace {
// Folded, the title still fits, as it ends at 4 + 30 = 34 of 35; the content begins at 36 and is
// clipped away.
constexpr float kWidth = 400, kOpen = 155, kFolded = 35;
constexpr std::size_t kMostRewards = 3;
}  // namespace

void QuestRwItem::Build(const Settings&) {
  auto& row = With<Row>();
  row.Build({.gap = 6});
  iconRw = Add<Image>("Icon", {.size = Vec2(38), .sprite = "coin"});
  valueText = Add<Text>("Value", {.textSize = 30});
}

void QuestRwItem::SetReward(const QuestRewardMiniGame& reward) {
  iconRw->SetSprite(reward.icon);
  valueText->Format("+{}", reward.amountRw);
}

void QuestItem::Build(const Settings& settings) {
  auto& panel = With<Image>();
  panel.Build(
      {.at = settings.at, .size = {kWidth, kOpen}, .colour = Colours::Ink.WithAlpha(0.7f), .box = {.round = 24}});
  renderQuestRect = Rect::Of(*this);
  renderQuestRect->SetPivot({0.5f, 1});
  renderQuestRect->ClipContents();
  titleText = Add<Text>(
      "Title",
      {.at = At::AcrossTop(60, 4), .size = {0, 30}, .text = "QUEST", .textSize = 24, .colour = Colours::Yellow});
  contentText = Add<Text>("Content", {.at = At::AcrossTop(16, 36), .size = {0, 62}, .textSize = 28, .wrap = true});
  Add<Row>("Rewards", {.at = At::Top(102), .gap = 22}, [this] {
    // The slots are made once and filled again by SetQuest, which leaves out rewards beyond the
    // third.
    for (std::size_t i = 0; i < kMostRewards; ++i) {
      questRwItems.emplace_back(Add<QuestRwItem>("Reward"));
      questRwItems.back()->Hide();
    }
  });
  collapsibleButton = Add<ButtonEffectLogic>("Fold", {.at = At::TopRight(0, -8), .size = {56, 50}, .icon = "back"});
  collapsibleButton->Face()->SetAlpha(0);
  arrowRect = Rect::Of(*collapsibleButton->Icon());
  arrowRect->transform().SetLocalEulerAngles({0, 0, -90});
}

void QuestItem::Init(Align alignment) {
  collapsibleButton->OnClick.Add(*this, &QuestItem::ToggleCollapse);
  titleText->SetAlign(alignment);
  object().SetActive(m_shown);
}

void QuestItem::SetQuest(const SO_Quest& quest, int current, bool withRewards) {
  // What is done is capped for display: 7 of 5 reads as 5.
  contentText->Format(quest.contentQuest, quest.target, std::min(current, quest.amount), quest.amount);
  // The slots then stay as the last full call left them, which will do while only the count
  // changes.
  if (!withRewards) return;
  for (std::size_t i = 0; i < questRwItems.size(); ++i) {
    const bool used = i < quest.rewardQuest.size();
    if (used) questRwItems[i]->SetReward(quest.rewardQuest[i]);
    questRwItems[i]->object().SetActive(used);
  }
}

void QuestItem::ShowAnimated() {
  if (std::exchange(m_shown, true)) return;
  object().SetActive(true);
  UINotify::StandBelow(*renderQuestRect);
  // A shrink still under way would switch the object off at its end, although it is shown again.
  StopTweens(*this);
  Tween(transform()).ScaleTo(1).From(0).For(1).Ease(Ease::OutBack);
}

void QuestItem::HideAnimated() {
  if (!std::exchange(m_shown, false)) return;
  StopTweens(*this);
  // Switched off only at the end, or the shrinking wouldn't be seen.
  Tween(transform()).ScaleTo(0).For(1).Ease(Ease::InBack).OnDone([this] { object().SetActive(false); });
}

void QuestItem::ToggleCollapse() {
  m_collapsed = !m_collapsed;
  Tween(*renderQuestRect).SizeTo({kWidth, m_collapsed ? kFolded : kOpen}).For(0.3f);
  // Half a turn, from the -90 that Build sets to 90, and back.
  Tween(arrowRect->transform()).TurnLocalTo(Euler({0, 0, m_collapsed ? 90.0f : -90.0f})).For(0.3f);
}
