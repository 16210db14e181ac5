#pragma once

#include "characters/player/PlayerRig.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/screen/G67_ProgressBarUI.h"
#include "props/GameScreen.h"

// What the game's screen gets to know, and everything that opens something on it: shops, offers, lessons. The rest is
// in the components' `Instance`s: G67_DollarsManager, G67_Rebirth, G67_World, G67_CharacterHeal, G67_EnemyManager.
struct MoneyRun {
  const GameScreen& screen;
  const PlayerRig& player;
  const money_run::Bridge& bridge;
  G67_ProgressBarUI& summonBar;  // says when a giant has been called
};
void AddMoneyRunScreen(const MoneyRun& run);
