/*
 * Puts the colour bridge scene together: screen, player, course, interface, tools, the run with
 * its pads and rewards, then coins and bots. Later steps take references from earlier ones, so the
 * order counts: the course needs the player's transform, the progress bar is handed to the
 * course's game, and the run gathers the course, the player's respawn and the popup. Coins, run
 * and reward zones all pay into the screen's one wallet.
 */
#include "engine/scenes/Scenes.h"
#include "gameplay/gear/Tools.h"
#include "gameplay/traps/Bridge_RewardZone.h"
#include "games/colour_bridge/BridgeBots.h"
#include "games/colour_bridge/BridgeGameAudioManager.h"
#include "games/colour_bridge/BridgeGameUI.h"
#include "games/colour_bridge/BridgeProgressBar.h"
#include "games/colour_bridge/BridgeRun.h"
#include "props/GameScreen.h"
#include "props/GearStand.h"
#include "props/Pickups.h"
#include "props/SkinOffers.h"
#include "props/course/RunGame.h"
#include "ui/markers/GoalMarker.h"

// Over a lake of paint. A colour is called, and nine seconds later no other holds.

namespace {

const Asset<GearDataManager_SO> kGears("gears_colour_bridge");

PlayerRig AddWalker() {
  const PlayerRig player = AddRunner({.at = {0, 0, -6}});
  player.character.With<CheckpointProgress>();
  player.character.With<Bridge_PlayerRespawn>();
  return player;
}

// On his first steps.
void AddCoins(const PlayerRig& player, Wallet& wallet) {
  constexpr int kWorth = 5;
  std::vector<Vec3> spots;
  // A winding line that starts 1.8 ahead of the player at z = -6: z goes from -4.2 to -0.2 in
  // steps of 0.8, and x swings by at most 0.8 to either side.
  for (int i = 0; i < 6; ++i)
    spots.emplace_back(0.8f * std::sin(static_cast<float>(i)), 0, 0.8f * static_cast<float>(i) - 4.2f);
  auto& coins = Add<Pickups>("Coins", {.spots = spots});
  coins.m_collector = player.character.transform();
  // The number that comes with the event is ignored; each raise pays the same 5.
  coins.OnTaken.Add(wallet, [&wallet](int) { wallet.coins->AddMoney(kWorth); });
}

}  // namespace

SCENE(colour_bridge) {
  const GameScreen screen = AddGameScreen();
  const PlayerRig player = AddWalker();
  Add<KeyboardKeyManager>("Keys").m_colors = {
      {Colour::Hex(0xC9B6FF), Colour::Hex(0xFFC4E1), Colour::Hex(0xB8F2DC), Colour::Hex(0xFFF6C2)}};
  Add<BridgeGameAudioManager>("Music");
  const bridge::Course course = bridge::AddCourse(player.character.transform());

  Ref<WinPopup> win = screen.popups->AddPopup<WinPopup>();
  {
    const Inside inside(*screen.canvas);
    Add<BridgeGameUI>("Colours").object().MoveFirst();
    auto& progress = Add<BridgeProgressBar>("Progress");
    // Moved to the front after the colours were, so the bar ends up ahead of them.
    progress.object().MoveFirst();
    progress.m_player = player.character.transform();
    progress.m_endZ = bridge::kBridgeEnd;
    course.game->m_progressBar = progress.object();
  }
  const Tools tools =
      AddTools(*screen.popups, {.character = player.character, .gears = kGears, .money = screen.wallet->coins});
  player.character.Get<Bridge_PlayerRespawn>().m_controller = tools.gears;
  // front() needs a course with at least one spawn point.
  player.character.Get<Bridge_PlayerRespawn>().SetSpawnPoint(*course.spawnPoints.front());
  Add<GearStand>("Tools", {.at = {6.5f, 0, -7}, .yaw = 215, .gears = kGears});

  auto& run = Add<BridgeRun>("Run");
  run.m_course = course;
  run.m_player = player.character.Get<Bridge_PlayerRespawn>();
  run.m_pays = screen.wallet->coinGain;
  run.m_popup = win;
  run.m_skins = AddSkinOffers(*screen.popups, course.spawnPoints, {.at = {-5.5f, 0, -2}, .turn = {0, 150, 0}});
  run.m_next = AddObject("Next goal").transform();
  MarkGoal(run.m_next->object());
  // One pad and one reward for each way between two spawn points. With 4 points i runs from 0 to
  // 2: pad 0 stands at point 0, leads to point 1 and names zone 1. Adding to i, rather than taking
  // 1 from size(), keeps an empty list from wrapping round to a huge count.
  for (std::size_t i = 0; i + 1 < course.spawnPoints.size(); ++i) {
    const Vec3 at = course.spawnPoints[i]->Position();
    run.m_pads.emplace_back(Add<Bridge_TeleportZone>(
        "Pad", {.at = at + Vec3(-5, 0, 1.5f), .to = course.spawnPoints[i + 1], .zone = static_cast<int>(i) + 1}));
    Add<Bridge_RewardZone>("Reward", {.at = course.spawnPoints[i + 1]->Position() + Vec3(5.5f, 0, 0),
                                      .pays = screen.wallet->coinGain,
                                      .name = std::to_string(i + 1)});
  }
  AddCoins(player, *screen.wallet);
  bridge::AddBots(course);
}
