#pragma once

#include "collections/Wallet.h"
#include "engine/interface/Canvas.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "ui/UIController.h"

// What every game has on its screen: the menu button with the way home, the player's money with a word for whoever is
// short of it, notices, popups, effects that celebrate above all of them, and the button over what he can use.
//
//   const GameScreen screen = AddGameScreen({.wallet = {.firstCoins = 50}});
//   screen.popups->AddPopup<TB_UIShopSpeed>().m_moneyController = screen.wallet->coins;
//
// The game's own buttons go inside `canvas`, before its popups: what comes later lies above.
struct GameScreen {
  struct Settings {
    Wallet::Settings wallet;
    bool hasMoney = true;  // off: there is no wallet
  };

  Ref<Canvas> canvas;
  Ref<Wallet> wallet;
  Ref<G67_NotifyManager> notices;
  Ref<UIController> popups;
};
GameScreen AddGameScreen(const GameScreen::Settings& settings = {});
