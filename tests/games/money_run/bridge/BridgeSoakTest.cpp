/*
 * Lets the bots of money_run play a whole map and judges from outside whether the game stays
 * lively. Callbacks count hits, falls, giants and slaps as they happen, while a loop samples each
 * bot every quarter second and compares it with the sample before. The tallies are checked against
 * wide limits at the end, as is the number of live objects.
 */
#include "TestScene.h"
#include "characters/Character.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/RagdollState.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scenes.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "games/money_run/giants/G67_EnemyPool.h"
#include "games/money_run/runners/G67_BotBrain.h"
#include "games/money_run/runners/G67_BotHeal.h"
#include "ui/popups/BasePopup.h"

#include <map>

namespace {

// One bot's tallies, with what the last sample saw of it: along, hid and died hold the step
// before, so a change counts once and not on each step it lasts.
struct Life {
  int runs = 0, hides = 0, hits = 0, deaths = 0, falls = 0;
  bool hid = false, died = false;
  float along = 0;
  double stoodSince = 0, stuck = 0;
  Vec3 stoodAt{0};
};

// Ten minutes on each map in which only the bots play. The player stands on the plaza, and is slapped.
class BridgeSoak : public testing::TestWithParam<int> {};

TEST_P(BridgeSoak, IsAliveWithBotsAlone) {
  TestScene scene;
  Random::Seed(1);
  const auto load = Scenes::Load("money_run");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  scene.Run(2);
  G67_Rebirth::Instance->SetRebirthCount(2);
  ASSERT_TRUE(G67_World::Instance->GoToMap(GetParam()));

  std::map<G67_BotHeal*, Life> lives;
  for (auto* bot : FindAllInScene<G67_BotHeal>()) {
    // The callbacks keep this reference. A std::map doesn't move its entries when more are added,
    // so it holds.
    Life& life = lives[bot];
    // Only a drop is a hit: 100 to 70 adds one, healing back to 100 adds none.
    bot->OnHealthChanged.Add([&life, last = bot->GetHealth()](int now, int) mutable {
      life.hits += now < last;
      last = now;
    });
    bot->Get<Parkour_DeathEvent>().OnDeath.Add([&life](CheckpointProgress&) { ++life.falls; });
  }
  ASSERT_EQ(lives.size(), 3u);
  int giants = 0, slaps = 0, lastWave = 0;
  bool special = false;
  G67_EnemyManager::Instance->OnReleased.Add([&](G67_Enemy&) {
    ++giants;
    const int wave = G67_EnemyManager::Instance->GetWaveCount();
    special |= wave < lastWave;
    lastWave = wave;
  });
  FindTagged(kPlayerTag)->Get<RagdollState>().OnRagdollChanged.Add([&slaps](bool lies) { slaps += lies; });

  const Vec3 start = G67_World::Instance->CurrentMap().start->Position();
  for (int type = 0; type < kEnemyTypes; ++type)  // each is made once
    G67_EnemyPool::Instance->Despawn(*G67_EnemyPool::Instance->Spawn(static_cast<G67_EnemyType>(type)));
  scene.Run(30);
  const int objects = Lifecycle::LiveObjects();
  const auto neverDied = [](const auto& life) { return life.second.deaths == 0; };
  // 2400 steps of 0.25 s are 600 s. Only while some bot has never died does it go on, up to 2400
  // s.
  for (int i = 0; i < 600 * 4 || (i < 2400 * 4 && std::ranges::any_of(lives, neverDied)); ++i) {
    scene.Run(0.25f);
    if (auto* offer = BasePopup::FindOpen()) offer->Hide();  // a slap threw him onto a skin; giants wait while he reads
    for (auto& [bot, life] : lives) {
      const Vec3 at = bot->Position();
      const float along = at.z - start.z;
      const bool hides = bot->Get<G67_BotBrain>().m_hideState->isWaiting, dead = bot->Get<KillableFlag>().IsDead;
      // From 180 to -5 within one step is a finished run, from 120 to -5 isn't, nor is the return
      // of a dead bot. This needs the old along and died, so they are renewed further down.
      life.runs += life.along > 150 && along < 0 && !life.died;
      life.hides += hides && !life.hid;
      life.deaths += dead && !life.died;
      // The first step sets place and time, or the wait would be measured from zero.
      if (i == 0 || Distance(at, life.stoodAt) > 1.5f) {
        life.stoodAt = at;
        life.stoodSince = Time::Now();
      }
      life.stuck = std::max(life.stuck, Time::Now() - life.stoodSince);
      life.along = along;
      life.hid = hides;
      life.died = dead;
      EXPECT_LT(std::abs(at.x - start.x), 17) << "outside at " << along;
    }
  }
  int runs = 0, hits = 0;
  for (const auto& [bot, life] : lives) {
    const std::string& name = bot->object().Name();
    EXPECT_GE(life.runs, 2) << name;
    EXPECT_GE(life.hides, 10) << name;
    EXPECT_GE(life.deaths, 1) << name;
    EXPECT_LT(life.falls, 20) << name;
    EXPECT_LT(life.stuck, 20) << name << " at " << life.stoodAt.x << " " << life.stoodAt.z;
    runs += life.runs;
    hits += life.hits;
  }
  EXPECT_GE(runs, 15);
  EXPECT_LT(hits, giants) << "they hide: else it would be three for each";
  EXPECT_GE(slaps, 2);
  EXPECT_LT(slaps, 100);
  EXPECT_TRUE(special);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 40) << "two of a kind may have been out";
}

INSTANTIATE_TEST_SUITE_P(Maps, BridgeSoak, testing::Values(1, 2));

}  // namespace
