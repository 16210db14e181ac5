#include "props/GameScreen.h"

#include "collections/MoneyFailureNotifier.h"
#include "core/HomeMenuButtons.h"
#include "core/ParticleManager.h"
#include "core/PersistentAppRoot.h"
#include "core/ScreenOrder.h"
#include "engine/interface/Canvas.h"
#include "ui/markers/IndicatorController.h"

GameScreen AddGameScreen(const GameScreen::Settings& settings) {
  PersistentAppRoot::Ensure();  // so that every game can also be started by itself
  GameScreen screen;
  screen.canvas = Add<Canvas>("Screen", {}, [&] {
    AddMenuButton();
    if (settings.hasMoney) {
      screen.wallet = Add<Wallet>("Wallet", settings.wallet);
      auto& shortOf = screen.wallet->With<MoneyFailureNotifier>();
      shortOf.m_coin = screen.wallet->coins;
      shortOf.m_gem = screen.wallet->gems;
      shortOf.m_cup = screen.wallet->cups;
    }
    screen.notices = Add<G67_NotifyManager>("Notices");
    screen.popups = Add<UIController>("Popups");
  });
  Add<Canvas>("Celebrations", {.order = ScreenOrder::Popups - 1}, [] { Add<ParticleManager>("Effects", {}); });
  Add<IndicatorController>("Indicators");
  return screen;
}
