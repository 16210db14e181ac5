/*
 * Loads the colour bridge with a fixed random seed and lets the bots play it, while handlers count
 * each bot's respawns and arrivals and one-second steps sample its farthest z. At the end each bot
 * must have respawned at least twice, three must have got across and the count of live objects
 * must have stayed nearly level.
 */
#include "TestScene.h"
#include "characters/Slappable.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scenes.h"
#include "games/colour_bridge/BridgeCourse.h"
#include "games/colour_bridge/Bridge_PlayerRespawn.h"

#include <map>

namespace {

// Ten minutes in which only the bots play.
TEST(ColourBridge, IsAliveWithBotsAlone) {
  TestScene scene;
  Random::Seed(1);
  const auto load = Scenes::Load("colour_bridge");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  struct Life {
    int returns = 0, arrivals = 0;
    float farthest = -100;
  };
  std::map<const Bridge_PlayerRespawn*, Life> lives;
  for (auto* bot : FindAllInScene<Bridge_PlayerRespawn>()) {
    if (bot->HasTag(kPlayerTag)) continue;
    Life& life = lives[bot];
    // References to map values stay valid as later bots are inserted, so the handlers can keep
    // one.
    bot->OnRespawned.Add([&life] { ++life.returns; });
    bot->OnReachedFinish.Add([&life] { ++life.arrivals; });
  }
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  const auto across = [&lives] {
    return std::ranges::count_if(lives, [](const auto& life) {
      return life.second.farthest > bridge::kBridgeEnd && life.second.farthest < bridge::kBridgeEnd + 12;
    });
  };
  // Who often errs may drop each time, for more than ten minutes.
  for (int i = 0; i < 540 || (across() < 3 && i < 1800); ++i) {
    scene.Run(1);
    for (auto& [bot, life] : lives) life.farthest = std::max(life.farthest, bot->Position().z);
  }
  int finished = 0;
  for (const auto& [bot, life] : lives) {
    EXPECT_GE(life.returns, 2) << bot->object().Name();
    finished += life.arrivals;
  }
  EXPECT_GE(across(), 3);
  EXPECT_GE(finished, 3);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}

}  // namespace
