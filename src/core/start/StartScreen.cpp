/*
 * Covers the screen with a logo and a filling bar, loads the home scene behind them and destroys
 * its own object when that load has ended.
 */
#include "core/start/StartScreen.h"

#include "core/ScreenOrder.h"
#include "core/home/MiniGameLauncher.h"
#include "core/start/LoadingBar.h"
#include "core/start/Logo.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scene.h"
#include "engine/scenes/Scenes.h"

void StartScreen::Build() {
  With<Canvas>().SetOrder(ScreenOrder::Cover);
  Add<Logo>({.at = At::Top(110)});
  m_bar = Add<LoadingBar>({.at = At::Bottom(130)}).Filling();
}

Routine StartScreen::LoadHomeScene(std::function<bool()> mayShow) {
  const auto load = Scenes::LoadInBackground(MiniGameLauncher::kHomeScene);
  co_await Seconds(1);
  co_await Until(std::move(mayShow));
  load->Allow();
  // A failed load ends the wait too, or the cover would stay for good.
  co_await Until([&load] { return load->Done() || load->Failed(); });
  object().Destroy();
}
