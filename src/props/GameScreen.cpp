/*
 * Assembles the interface that the games share and returns references to its parts. One canvas
 * holds the buttons, wallet, notices and popups, and a second one, a step below the order of
 * popups, holds the celebrating particles. The settings decide whether there is a wallet.
 */
#include "props/GameScreen.h"

#include "characters/Character.h"
#include "core/ParticleManager.h"
#include "core/ScreenOrder.h"
#include "core/home/HomeMenuButtons.h"
#include "core/start/PersistentAppRoot.h"
#include "gameplay/using/ProximityAnchor.h"
#include "ui/markers/IndicatorController.h"

namespace {

// So that things to use notice when he is near.
class PlayerIsNoticed : public Component {
 protected:
  void Begin() override {
    // Looked up in Begin, not while the screen is built. Without a tagged player nothing is added.
    Object* player = FindTagged(kPlayerTag);
    if (player && !player->Find<ProximityAnchor>()) player->With<ProximityAnchor>();
  }
};

}  // namespace

GameScreen AddGameScreen(const GameScreen::Settings& settings) {
  PersistentAppRoot::Ensure();  // so that every game can also be started by itself
  Add<IndicatorController>("Indicators").With<PlayerIsNoticed>();
  GameScreen screen;
  screen.canvas = Add<Canvas>("Screen", {}, [&] {
    AddMenuButton();
    // Without money `screen.wallet` stays empty, so callers must not follow it then.
    if (settings.hasMoney) screen.wallet = Add<Wallet>("Wallet", settings.wallet);
    screen.notices = Add<G67_NotifyManager>("Notices");
    screen.popups = Add<UIController>("Popups");
  });
  Add<Canvas>("Celebrations", {.order = ScreenOrder::Popups - 1}, [] { Add<ParticleManager>("Effects", {}); });
  return screen;
}
