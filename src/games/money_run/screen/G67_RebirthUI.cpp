/*
 * Shows what a rebirth brings, what it costs and how near the player is to it. DollarsForRebirth
 * compares his dollars with the price from G67_Rebirth, and Refresh writes the result into the
 * dialog. Build creates what Refresh writes to, and Init makes Refresh follow changes of dollars
 * and rebirths.
 */
#include "games/money_run/screen/G67_RebirthUI.h"

#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "ui/money/ShortNumberFormat.h"

double DollarsForRebirth::Have() const { return static_cast<double>(G67_DollarsManager::Instance->Dollars()); }
// The number of the rebirth isn't used, as G67_Rebirth already gives the price that is due.
double DollarsForRebirth::Need(int /*rebirth*/) const {
  return static_cast<double>(G67_Rebirth::Instance->GetRebirthCost());
}
// Rounded down, so that 99.6 percent reads 99% and 100% doesn't appear before he has enough.
void DollarsForRebirth::Write(Text& text) const { text.Format("{:.0f}%", std::floor(Have() / Required() * 100)); }

void G67_RebirthUI::Build() {
  AddDialog({.title = "Rebirth", .colour = Colours::Purple}, [this] {
    Add<Text>({.text = "From then on, each run pays", .textSize = 32, .colour = Colours::Slate});
    _multyAfterRebirth = Add<Text>("Then", {.text = "x1", .textSize = 84, .colour = Colours::Gold});
    m_progress = Add<DollarsForRebirth>("Dollars");
    _requirmentText = Add<Text>("Costs", {.text = " ", .textSize = 40});
    Add<Text>({.at = At::Across(),
               .text = "You give up " + m_progress->WhatGoes() + ".",
               .textSize = 30,
               .colour = Colours::Slate,
               .wrap = true});
    _rebirthButton = Add<ButtonEffectLogic>(
        "Begin anew", {.size = {320, 104}, .text = "Rebirth", .colour = Colours::Green, .click = [this] {
                         G67_Rebirth::Instance->Rebirth();
                         Hide();
                       }});
  });
}

void G67_RebirthUI::Init() {
  G67_DollarsManager::Instance->OnDollarsChanged.Add(*this, &G67_RebirthUI::Refresh);
  G67_Rebirth::Instance->OnRebirthed.Add(*this, &G67_RebirthUI::Refresh);
}

void G67_RebirthUI::Refresh() {
  // A closed dialog isn't written to, so its texts stay old until a Refresh finds it shown.
  if (!isShow) return;
  const G67_Rebirth& rebirth = *G67_Rebirth::Instance;
  _multyAfterRebirth->Format("x{}", ShortNumber(rebirth.GetNextMultiplier(), ShortNumber::Style::TwoDecimals));
  _requirmentText->Format("<icon=bill> {}", ShortNumberFormat::Format(rebirth.GetRebirthCost()));
  // The count is set before the progress is refreshed and IsMet is asked, so that the button's
  // colour belongs to the rebirth that is due.
  m_progress->SetupForRebirth(rebirth.GetRebirthCount());
  m_progress->RefreshProgress();
  _rebirthButton->SetColour(m_progress->IsMet() ? Colours::Green : Colours::Grey);
}
