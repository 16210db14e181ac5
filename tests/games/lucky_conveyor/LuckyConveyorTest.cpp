/*
 * Checks the toy factory: how luck shifts a draw, and how a player collects, opens blocks and is
 * taught there. ToyFactory enters the scene for each test, so the tests act on a running game and
 * let time pass through scene.Run or Until. CollectibleManager holds what has been found, and that
 * must survive entering the scene again. Luck goes from the panel's buttons through advertisements
 * to G_Find_LuckMultiplier; a block then opens for some seconds and hands over its prize when the
 * player comes back to collectPos.
 */
#include "characters/player/PlayerView.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "core/lessons/TutorialRunner.h"
#include "games/lucky_conveyor/G_Find_BrainrotConveyor.h"
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"
#include "games/lucky_conveyor/G_Find_LuckyBlock_Popup.h"
#include "games/lucky_conveyor/ToyData.h"
#include "ui/lessons/TutorialHandPointer.h"

#include <map>

TEST(ToyOdds, LuckMovesTheRollAndNothingElse) {
  const auto odds = ToyOdds({{45, 1}, {30, 2}, {17, 3}, {7, 4}, {2, 9, 1}});
  // One percent of 20000 draws is 200. At luck 1 the first kind gets 45 percent, 9000, and kind 9
  // gets 1 percent, 200. At luck 10 it is 36 percent, 7200, against 10 percent, 2000: what the
  // rare kind gains, the commonest loses.
  for (const auto& [luck, own] : std::map<float, int>{{1.0f, 1}, {2.0f, 2}, {5.0f, 5}, {10.0f, 10}}) {
    Random::Seed(3);
    std::map<int, int> drawn;
    for (int i = 0; i < 20000; ++i) {
      const int id = DrawToy(odds, luck);
      // Three ids in a row belong to one kind. A negative id is sorted out first, because -1 / 3
      // is 0 and would pass for a kind.
      ++drawn[id < 0 ? -1 : id / 3];
    }
    EXPECT_NEAR(drawn[1], 200 * (45 - (luck - 1)), 300) << luck;
    EXPECT_NEAR(drawn[9], 200 * own, 120) << luck;
    EXPECT_FALSE(drawn.contains(-1)) << luck;
  }
}

namespace {

class ToyFactory : public PlayTest {
 protected:
  static constexpr const char* kScene = "lucky_conveyor";

  ToyFactory() { Enter(kScene); }
  // Moves him at once; the time after it lets the scene notice where he stands.
  void Put(Vec3 at, float seconds = 0.5f) {
    Me().SetPosition(at);
    scene.Run(seconds);
  }
  static int Found() { return CollectibleManager::Instance->UnlockedAmount(); }
};

}  // namespace

TEST_F(ToyFactory, TenPlacesOfTheAlbumAreFilledAndKept) {
  // He runs to the nearest picture that he doesn't have, and closes what tells him of it.
  const bool filled = Until(
      120, [] { return Found() >= 10; },
      [this] {
        // While the popup is up he lets go and taps instead of walking; the early return leaves
        // the search to a later call.
        if (UnlockCollectiblePopup::Instance->isShow) {
          LetGo();
          scene.Run(0.4f);
          return Do("tap Done");
        }
        const G_Find_CollectibleBrainrotConveyor* nearest = nullptr;
        const auto distance = [](const auto& figure) { return FlatDistance(figure.Position(), Me().Position()); };
        for (const auto* figure : FindAllInScene<G_Find_CollectibleBrainrotConveyor>())
          if (!CollectibleManager::Instance->IsUnlocked(figure->m_id) &&
              (!nearest || distance(*figure) < distance(*nearest)))
            nearest = figure;
        // The cast gives both branches the type void. With nothing new in the scene he stands
        // still until a picture comes by.
        nearest ? static_cast<void>(Walk(nearest->Position(), 0.1f)) : LetGo();
      });
  EXPECT_TRUE(filled) << Found();
  // Figures come and go for five minutes; a count that stays within 15 shows that they don't pile
  // up.
  const int objects = Lifecycle::LiveObjects();
  scene.Run(300);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 15);
  const int found = Found();
  Enter(kScene);
  EXPECT_EQ(Found(), found);
}

TEST_F(ToyFactory, ABeginnerIsShownABlockAndThenThePictures) {
  const auto* tutorial = FindInScene<TutorialRunner>();
  ASSERT_TRUE(tutorial);
  EXPECT_EQ(tutorial->m_tutorialText->GetText(), "Open a block!");
  EXPECT_TRUE(TutorialHandPointer::Instance->m_line->object().Active());
  const G_Find_LuckyBlock& block = *FindAllInScene<G_Find_LuckyBlock>().front();
  EXPECT_TRUE(Until(
      8, [] { return G_Find_LuckMultiplier::Instance->targetLuckyBlock.Get() != nullptr; },
      [&] { Walk(block.collectPos->Position()); }));
  scene.Frames(3);
  EXPECT_FALSE(tutorial->m_tutorialTab->object().Active()) << "the block speaks for itself";
  // Away from the block the second lesson begins. Three pictures, unlocked directly below, end it.
  Put({0, 0, 0}, 1);
  EXPECT_TRUE(tutorial->m_tutorialTab->object().Active());
  EXPECT_EQ(tutorial->m_tutorialText->GetText(), "Catch these!");
  EXPECT_TRUE(TutorialHandPointer::Instance->m_line->object().Active());
  for (const int id : {0, 4, 7}) CollectibleManager::Instance->Unlock(id);
  scene.Run(1);
  EXPECT_FALSE(TutorialHandPointer::Instance->m_line->object().Active());
  Enter(kScene);
  EXPECT_FALSE(TutorialHandPointer::Instance) << "he knows";
}

TEST_F(ToyFactory, NobodyLeavesItOverTheToys) {
  for (const Vec3 toy : {Vec3(-11, 3, -13.5f), Vec3(11.2f, 3, -14), Vec3(-11, 3, 13.6f), Vec3(-6, 4.2f, 14)}) {
    Put(toy + kUp, 1);
    // The condition is never true, so this lasts the full 3 s. Three times the toy's position
    // points outwards: (-11, 3, -13.5) becomes (-33, 9, -40.5).
    Until(
        3, [] { return false; }, [&] { Do("key space"), Walk(toy * 3.0f); });
    EXPECT_GT(Me().Position().y, -1) << toy.x << " " << toy.z;
  }
}

TEST_F(ToyFactory, WhoStandsInTheMouthOfAMachineIsSeen) {
  PlayerView::Instance->m_yaw = 0;
  Put({-5.8f, 0, -16}, 2);
  EXPECT_GT(Distance(Camera::Main()->Position(), Me().Position() + kUp * 1.3f), 2);
}

TEST_F(ToyFactory, ABlockGivesWhatItHasDrawn) {
  WatchedAds& ads = WatchedAds::Offer();
  auto blocks = FindAllInScene<G_Find_LuckyBlock>();
  ASSERT_EQ(blocks.size(), 3u);
  G_Find_LuckyBlock& block = *blocks[1];
  Put(block.collectPos->Position() + Vec3(0, 0, 0.5f));
  auto* panel = FindInScene<G_Find_LuckyBlock_Popup>();
  ASSERT_TRUE(panel);
  EXPECT_EQ(panel->titleText->GetText(), "Plum Block");
  // Three presses of x5 and one of x2 take four advertisements and end at 10, so the three
  // together count as one factor of 5, times 2.
  for (int i = 0; i < 3; ++i) {
    panel->x5LuckButton->OnClick.Raise();
    scene.Run(1.1f);
  }
  panel->x2LuckButton->OnClick.Raise();
  EXPECT_EQ(ads.asked.size(), 4u);
  EXPECT_EQ(G_Find_LuckMultiplier::Instance->multy, 10);

  // The second press must not disturb the opening that the first began. He then steps away, and it
  // goes on without him.
  panel->openButton->OnClick.Raise();
  panel->openButton->OnClick.Raise();
  Put(block.transform().ToWorld({4.5f, 0, -4.5f}), 1);
  ASSERT_TRUE(block.Opening());
  scene.Run(9);
  EXPECT_FALSE(block.Opening());
  const int before = Found();
  Put(block.collectPos->Position());
  EXPECT_EQ(Found(), before + 1);
  // A negative id can't be looked up in the album; the amount must have grown by one either way.
  EXPECT_TRUE(block.WonId() < 0 || CollectibleManager::Instance->IsUnlocked(block.WonId()));

  scene.Run(61);
  EXPECT_EQ(G_Find_LuckMultiplier::Instance->multy, 1);

  // Two of a kind: twice as lucky, for half the time. Then the button offers the next.
  for (int i = 0; i < 2; ++i) {
    panel->x2LuckButton->OnClick.Raise();
    scene.Run(1.1f);
  }
  EXPECT_EQ(G_Find_LuckMultiplier::Instance->multy, 4);
  scene.Run(32);
  EXPECT_EQ(G_Find_LuckMultiplier::Instance->multy, 1);
  EXPECT_TRUE(panel->x2LuckButton->Icon()->object().ActiveSelf());
}
