#include "characters/Character.h"
#include "core/AppTest.h"
#include "core/WatchedAds.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "games/lucky_conveyor/G_Find_BrainrotConveyor.h"
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"
#include "games/lucky_conveyor/G_Find_LuckyBlock_Popup.h"
#include "games/lucky_conveyor/ToyData.h"

#include <map>

TEST(ToyOdds, LuckMovesTheRollAndNothingElse) {
  const auto odds = ToyOdds({{45, 1}, {30, 2}, {17, 3}, {7, 4}, {2, 9, 1}});
  for (const auto& [luck, own] : std::map<float, int>{{1.0f, 1}, {2.0f, 2}, {5.0f, 5}, {10.0f, 10}}) {
    Random::Seed(3);
    std::map<int, int> drawn;
    for (int i = 0; i < 20000; ++i) {
      const int id = DrawToy(odds, luck);
      ++drawn[id < 0 ? -1 : id / 3];
    }
    EXPECT_NEAR(drawn[1], 200 * (45 - (luck - 1)), 300) << luck;
    EXPECT_NEAR(drawn[9], 200 * own, 120) << luck;
    EXPECT_FALSE(drawn.contains(-1)) << luck;
  }
}

namespace {

class ToyFactory : public AppTest {
 protected:
  ToyFactory() {
    Random::Seed(2);
    Enter();
  }
  void Enter() {
    const auto load = Scenes::Load("lucky_conveyor");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
  }
  void Walk(Vec3 to, float seconds = 0.5f) {
    FindTagged(kPlayerTag)->Get<CharacterMotor>().SetPosition(to);
    scene.Run(seconds);
  }
  static int Found() { return CollectibleManager::Instance->UnlockedAmount(); }
  // Touches what rides past.
  void Collect() {
    for (int tries = 0; tries < 200 && Found() < 10; ++tries)
      for (const auto* figure : FindAllInScene<G_Find_CollectibleBrainrotConveyor>())
        if (!CollectibleManager::Instance->IsUnlocked(figure->m_id)) {
          Walk(figure->Position() + Vec3(0.3f, 0, 0), 0.3f);
          break;
        } else {
          scene.Run(0.2f);
        }
  }
};

}  // namespace

TEST_F(ToyFactory, TenPlacesOfTheAlbumAreFilledAndKept) {
  const double start = Time::Now();
  Collect();
  EXPECT_GE(Found(), 10);
  EXPECT_LT(Time::Now() - start, 120);
  const int objects = Lifecycle::LiveObjects();
  scene.Run(300);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 15);
  const int found = Found();
  Enter();
  EXPECT_EQ(Found(), found);
}

TEST_F(ToyFactory, ABlockGivesWhatItHasDrawn) {
  WatchedAds& ads = WatchedAds::Offer();
  auto blocks = FindAllInScene<G_Find_LuckyBlock>();
  ASSERT_EQ(blocks.size(), 3u);
  G_Find_LuckyBlock& block = *blocks[1];
  Walk(block.collectPos->Position() + Vec3(0, 0, 0.5f));
  auto* panel = FindInScene<G_Find_LuckyBlock_Popup>();
  ASSERT_TRUE(panel);
  EXPECT_EQ(panel->titleText->GetText(), "Silver Block");
  for (int i = 0; i < 3; ++i) {
    panel->x5LuckButton->OnClick.Raise();
    scene.Run(1.1f);
  }
  panel->x2LuckButton->OnClick.Raise();
  EXPECT_EQ(ads.asked.size(), 4u);
  EXPECT_EQ(G_Find_LuckMultiplier::Instance->multy, 10);

  panel->openButton->OnClick.Raise();
  panel->openButton->OnClick.Raise();
  Walk(block.transform().ToWorld({4.5f, 0, -4.5f}), 1);
  ASSERT_TRUE(block.Opening());
  scene.Run(9);
  EXPECT_FALSE(block.Opening());
  const int before = Found();
  Walk(block.collectPos->Position());
  EXPECT_EQ(Found(), before + 1);
  EXPECT_TRUE(block.WonId() < 0 || CollectibleManager::Instance->IsUnlocked(block.WonId()));

  scene.Run(61);
  EXPECT_EQ(G_Find_LuckMultiplier::Instance->multy, 1);
}
