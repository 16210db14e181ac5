/*
 * Turns the number of rebirths into a multiplier for earnings and shows it beside the next one.
 * SetupForRebirth has to run before Refresh, which shows the stored multiplier and ignores its
 * argument.
 */
#include "collections/rebirth/RebirthMoneyPreview.h"

#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"

void RebirthMoneyPreview::Build(Sprite earned) {
  Rect::Of(*this).Hang(At::Across(), {0, 56});
  Add<Row>("Money", {.gap = 16}, [this, earned] {
    Add<Image>({.size = {52, 52}, .sprite = earned});
    m_beforeMoney = Add<Text>("Now", {.text = "x1.0", .textSize = 44});
    Add<Text>({.text = ">", .textSize = 40, .colour = Colours::Slate});
    m_afterMoney = Add<Text>("Next", {.text = "x1.5", .textSize = 44, .colour = Colours::Yellow});
  });
}

void RebirthMoneyPreview::SetupForRebirth(int rebirth) {
  // Worked out from the count, so repeated calls don't add up: 2 rebirths at 0.5 give 2.0, and
  // Refresh shows 2.5 as next.
  m_currentMoneyMultiplier = m_rebirthRatio * static_cast<float>(rebirth) + 1;
  if (m_base) m_base->SetProfitMultiplier(m_currentMoneyMultiplier);
  OnMultiplier.Raise(m_currentMoneyMultiplier);
}

void RebirthMoneyPreview::Refresh(int /*rebirth*/) {
  if (HasBeforeMoney) m_beforeMoney->Format("x{:.1f}", m_currentMoneyMultiplier);
  m_afterMoney->Format("x{:.1f}", m_currentMoneyMultiplier + m_rebirthRatio);
}
