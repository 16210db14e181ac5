/*
 * Plays the tower scene with a fixed random seed and watches the bots from outside, four samples a
 * second. Death events are counted as they are raised, while hiding, finishing and short cuts are
 * polled and counted when they begin. The sums are then held against wide bounds, so that neither
 * a standstill nor a massacre passes. At the end the worms are destroyed to see whether the
 * hollows are given back.
 */
#include "TestScene.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scenes.h"
#include "games/tower_climb/TowerBotBrain.h"
#include "games/tower_climb/TowerBuilder.h"

#include <map>

namespace {

// Ten minutes in which only the bots play. The player watches from the fourth storey, so that they stay on the tower.
TEST(TowerClimb, IsAliveWithBotsAlone) {
  TestScene scene;
  Random::Seed(1);
  const auto load = Scenes::Load("tower_climb");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  FindInScene<CheckpointManager>()->SetPlayerCheckpoint(4);
  FindInScene<PlatformReveal>()->Show();

  struct Life {
    int deaths = 0, hides = 0, arrivals = 0, shortCuts = 0;
    bool hid = false, arrived = false, outside = false;
  };
  std::map<TowerBotBrain*, Life> lives;
  // The handler keeps a reference into the map, which is sound because entries of a std::map don't
  // move when others are added.
  for (auto* bot : FindAllInScene<TowerBotBrain>())
    bot->Get<Parkour_DeathEvent>().OnDeath.Add([&life = lives[bot]](CheckpointProgress&) { ++life.deaths; });
  ASSERT_EQ(lives.size(), 6u);
  scene.Run(30);
  const int objects = Lifecycle::LiveObjects();
  std::map<WormState, int> seconds;
  // 2280 steps of a quarter second are 570 s, which with the 30 s before make the ten minutes.
  for (int i = 0; i < 570 * 4; ++i) {
    scene.Run(0.25f);
    for (const auto& worm : *TowerWorm::All) ++seconds[worm->State()];
    for (auto& [bot, life] : lives) {
      const bool hides = bot->Get<SafeZoneOccupant>().IsProtected(), arrived = bot->Climb->Finished;
      // Counts only the step from false to true: a bot that hides for 20 samples adds one.
      life.hides += hides && !life.hid;
      life.arrivals += arrived && !life.arrived;
      const bool outside = bot->Position().z > 9 && bot->Position().y > 23;
      life.shortCuts += outside && !life.outside;
      life.outside = outside;
      life.hid = hides;
      life.arrived = arrived;
    }
  }
  int arrivals = 0, deaths = 0, hides = 0, shortCuts = 0;
  for (const auto& [bot, life] : lives) {
    EXPECT_GE(life.arrivals, 1) << bot->object().Name();
    arrivals += life.arrivals;
    deaths += life.deaths;
    hides += life.hides;
    shortCuts += life.shortCuts;
  }
  EXPECT_GE(arrivals + deaths, 12) << "most begin anew";
  EXPECT_GE(hides, 30);
  EXPECT_GE(shortCuts, 3);
  EXPECT_GE(deaths, 1);
  EXPECT_LT(deaths, 60) << "once in a climb or so";
  // The map holds samples, not seconds: a single worm gives 2280 of them, and 570 * 2 = 1140 is
  // half of that.
  EXPECT_LT(seconds[WormState::Idle], 570 * 2) << "worms are out most of the time";
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);

  // With the worms gone, every hollow is free again.
  for (const auto& worm : *TowerWorm::All) worm->object().Destroy();
  scene.Run(15);
  for (TowerSafeZone* zone : FindAllInScene<TowerSafeZone>()) EXPECT_TRUE(zone->TryEnter() && zone->TryEnter());
}

}  // namespace
