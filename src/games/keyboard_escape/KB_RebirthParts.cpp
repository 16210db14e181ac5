/*
 * Decides whether a rebirth can be had and shows how near it is. GamePrefs holds the count of
 * rebirths, m_levelReq the level that each takes, and the level bar what the player has reached.
 */
#include "games/keyboard_escape/KB_RebirthParts.h"

#include "core/saves/GamePrefs.h"
#include "engine/scenes/Scene.h"

void KB_RebirthTrainingRequirement::Build() {
  RebirthRequirement::Build();
  auto& reached =
      Add<Text>("Last one", {.text = "You have had all your rebirths!", .textSize = 30, .colour = Colours::Purple});
  m_maxRebirthReached = reached.With<Group>();
  m_maxRebirthReached->SetAlpha(0);
}

bool KB_RebirthTrainingRequirement::IsMet() {
  return GamePrefs::GetRebirthCount() < Last() && RebirthRequirement::IsMet();
}

bool KB_RebirthTrainingRequirement::AsksForMore() const {
  const int rebirth = GamePrefs::GetRebirthCount();
  return rebirth < Last() && Have() < Need(rebirth);
}

double KB_RebirthTrainingRequirement::Need(int rebirth) const {
  // With entries 5, 10 and 20 Last() is 2: counts 0 and 1 ask for 5 and 10, and from 2 on it stays
  // at 20. The list mustn't be empty.
  return m_levelReq.at(static_cast<std::size_t>(std::clamp(rebirth, 0, Last())));
}

void KB_RebirthTrainingRequirement::Write(Text& text) const {
  text.Format("Level {0:.0f} / {1:.0f}", Have(), Required());
}

void KB_RebirthTrainingRequirement::Refresh(int rebirth) {
  RebirthRequirement::Refresh(rebirth);
  if (rebirth < Last()) return;
  m_maxRebirthReached->SetAlpha(1);
  m_bar->object().SetActive(false);  // there is nothing left to reach
  for (const auto& offer : m_buttons) offer->SetActive(false);
}

void KB_RebirthTrainingRequirement::ApplyRebirth(int /*rebirth*/) {
  m_fillMoney->SetLevel(0);
  m_moneyControl->ResetMoney();
  // Comes last, so that whoever listens finds the level and the points already reset.
  OnSpent.Raise();
}
