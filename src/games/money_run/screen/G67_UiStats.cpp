/*
 * Lists what a run pays, the player's speed, health and rebirths, and the multiplier on his pay.
 * Build keeps the five value texts, and Init subscribes Refresh to reward changes and rebirths, so
 * both managers have to exist by then. Refresh reads the numbers anew from four singletons and
 * stores none of them.
 */
#include "games/money_run/screen/G67_UiStats.h"

#include "characters/moving/G67_CharacterSpeed.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "ui/money/ShortNumber.h"

namespace {

// Adds to whatever parent is current, so it has to be called inside the dialog's builder. The text
// it returns shows 0 until Refresh fills it.
Ref<Text> AddStat(Sprite icon, const char* name) {
  Ref<Text> value;
  Add<Image>(name, {.size = {548, 76}, .colour = Colours::Slate.WithAlpha(0.12f), .box = {.round = 24}}, [&] {
    Add<Image>({.at = At::Left(16), .size = Vec2(52), .sprite = icon});
    Add<Text>({.at = At::Left(84), .text = name, .textSize = 32, .colour = Colours::Slate});
    value = Add<Text>("Value", {.at = At::Right(22), .text = "0", .textSize = 40});
  });
  return value;
}

}  // namespace

void G67_UiStats::Build() {
  AddDialog({.title = "You", .colour = Colours::Teal, .gap = 10}, [this] {
    _dollarWinning = AddStat("bill", "A run pays");
    _speed = AddStat("speed", "Speed");
    _maxHealth = AddStat("heart", "Health");
    _rebirth = AddStat("rebirth", "Rebirths");
    _doubleRebirth = AddStat("star", "Times the pay");
  });
}

void G67_UiStats::Init() {
  G67_DollarsManager::Instance->OnRewardValuesChanged.Add(*this, &G67_UiStats::Refresh);
  G67_Rebirth::Instance->OnRebirthed.Add(*this, &G67_UiStats::Refresh);
}

void G67_UiStats::Refresh() {
  // A closed popup needs no update, as OnPopupShown fills it on opening.
  if (!isShow) return;
  const G67_Rebirth& rebirth = *G67_Rebirth::Instance;
  const auto show = [](Text& text, double value) {
    text.Format("{}", ShortNumber(value, ShortNumber::Style::TwoDecimals));
  };
  const float multiplier = rebirth.GetMultiplier();
  show(*_doubleRebirth, multiplier);
  // The reward comes without the rebirth multiplier: 200 dollars at a multiplier of 1.5 are shown
  // as 300.
  show(*_dollarWinning, multiplier * static_cast<double>(G67_DollarsManager::Instance->GetDollarReward()));
  show(*_rebirth, rebirth.GetRebirthCount());
  show(*_maxHealth, G67_CharacterHeal::Instance->GetMaxHealth());
  show(*_speed, G67_CharacterSpeed::Instance->GetCurrentSpeed());
}
