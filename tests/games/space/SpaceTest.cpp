/*
 * Checks the rules of the space jump by calling the player's state initializer directly instead of
 * using the controls. A flight goes from RunUp through Jump to Fly, which waits until he walks
 * again; payment, cups and camera are judged around that. The fixture enters the game in its
 * constructor, so a test starts with a fresh visit and an untouched wallet. Further tests cover
 * early landings, changes of world, random keys, rivals and the time a frame takes.
 */
#include "collections/CollectionDataManager.h"
#include "collections/Wallet.h"
#include "collections/zones/HeightMapController.h"
#include "core/PlayTest.h"
#include "gameplay/climbing/ClimbStats.h"
#include "games/space/SpaceStateInitializer.h"
#include "games/space/Worlds.h"
#include "props/climb/TrussClimberAI.h"

#include <ctime>

namespace {

class SpaceRules : public VisitTest {
 protected:
  SpaceRules() {
    Enter("space");
    coins = FindInScene<Wallet>()->coins;
    cups = FindInScene<Wallet>()->cups;
  }
  static SpaceStateInitializer& Player() { return Me().Get<SpaceStateInitializer>(); }
  static bool Rises() { return Me().Get<SpaceJumpState>().StateActive(); }
  // Puts him at the start by hand and lets two frames pass before asking, then four more, so that
  // the running state is active when a test goes on.
  void RunUp() {
    Me().SetPosition({0.7f, 0, space::kHalfLength + 3});
    scene.Frames(2);
    Player().RunUp(kForward);
    scene.Frames(4);
  }
  // How high he gets.
  float Fly() {
    float highest = 0;
    // The condition records the peak while it waits. Sixty seconds are ample, as the rise takes
    // about five.
    EXPECT_TRUE(Until(60, [&] {
      highest = std::max(highest, Me().Position().y);
      return Player().IsWalking();
    }));
    return highest;
  }

  Ref<MoneyController> coins, cups;
};

// Five seconds up, whatever he is made of; 0.7 m pay a coin.
TEST_F(SpaceRules, HeightComesFromBaseWingsAndWorldAndIsPaidOnce) {
  const struct {
    int world;
    float wings;
    int cups;
  } jumps[] = {{0, 0, 1}, {0, 7, 1}, {1, 0, 2}, {1, 57, 2}, {2, 4, 5}, {2, 57, 5}};
  for (const auto& jump : jumps) {
    FindInScene<HeightMapController>()->TeleportToMap(jump.world);
    Me().Get<ClimbStats>().SetSpeedBonus(jump.wings);
    scene.Run(0.2f);
    // Totals are never reset between the rounds, so each jump is measured as a difference from
    // here.
    const double before = coins->m_totalMoney, won = cups->m_totalMoney;
    RunUp();
    ASSERT_TRUE(Player().IsRunningUp());
    Player().Jump();
    // World 1 with wings of 57 gives (10 + 57) * 3 = 201, hence a height of about 2512. The height
    // is declared last because Fly has to run after Jump.
    const float strength = (10 + jump.wings) * std::pow(3.0f, static_cast<float>(jump.world)), height = Fly();
    EXPECT_NEAR(height, 12.5f * strength, 0.02f * height + 1) << jump.world << " " << jump.wings;
    EXPECT_NEAR(coins->m_totalMoney - before, height / 0.7, 0.01 * height + 1);
    EXPECT_EQ(cups->m_totalMoney - won, jump.cups) << "seen however fast he is";
    EXPECT_EQ(coins->m_currentPotentialMoney, 0);
    EXPECT_TRUE(FindInScene<CupPickup>()->IsThere()) << "the next one";
  }
}

// Also when he turns round up there, and however fast he is.
TEST_F(SpaceRules, HeIsInThePictureAllTheWay) {
  for (const auto& [world, wings] : {std::pair(0, 0.0f), {0, 57.0f}, {2, 57.0f}}) {
    FindInScene<HeightMapController>()->TeleportToMap(world);
    Me().Get<ClimbStats>().SetSpeedBonus(wings);
    scene.Run(0.2f);
    RunUp();
    Player().Jump();
    // Viewport y goes from 0 at the lower edge to 1 at the upper. His feet must stay above the
    // lower edge, and a point 1.7 above them below four fifths of the picture.
    float lowest = 1, highest = 0;
    EXPECT_TRUE(Until(60, [&] {
      const Vec3 feet = Me().transform().Position();
      lowest = std::min(lowest, Camera::Main()->WorldToViewport(feet).y);
      highest = std::max(highest, Camera::Main()->WorldToViewport(feet + kUp * 1.7f).y);
      return Player().IsWalking();
    }));
    EXPECT_GT(lowest, 0) << world << " " << wings;
    EXPECT_LT(highest, 0.8f) << world << " " << wings;
  }
}

// He has jumped on the Moon, and isn't as high as its cup yet.
TEST_F(SpaceRules, NobodyIsGivenACupForGoingHome) {
  auto& maps = *FindInScene<HeightMapController>();
  maps.TeleportToMap(1);
  scene.Run(0.2f);
  RunUp();
  Player().Jump();
  // Without wings the Moon allows 30 * 12.5 = 375, so at 200 he is still on his way up.
  ASSERT_TRUE(Until(5, [] { return Me().Position().y > 200; }));
  maps.TeleportToMap(0);
  EXPECT_TRUE(Until(20, [] { return Player().IsWalking(); }));
  EXPECT_EQ(cups->m_totalMoney, 0);
}

TEST_F(SpaceRules, EachPartOfTheLaunchTakesARequestOfItsOwn) {
  Player().Jump();  // on foot: there is nothing to jump from
  scene.Run(0.2f);
  EXPECT_TRUE(Player().IsWalking());
  RunUp();
  EXPECT_TRUE(Player().IsRunningUp());
  Player().RunUp(kForward);  // again
  scene.Frames(3);
  EXPECT_TRUE(Player().IsRunningUp());
  Player().Jump();
  scene.Frames(3);
  EXPECT_TRUE(Rises());
  // Both requests come while he rises. Were one of them kept, he would be launched again after
  // landing, and the check a second later would not find him walking.
  Player().Jump();  // neither is kept for the next time
  Player().RunUp(kForward);
  Fly();
  scene.Run(1);
  EXPECT_TRUE(Player().IsWalking());
}

// On something in his way, right after he has jumped.
TEST_F(SpaceRules, WhoLandsEarlyIsPaidAndGoesOn) {
  RunUp();
  Player().Jump();
  scene.Run(0.5f);
  ASSERT_TRUE(Rises());
  Add<BoxCollider>("Balloon", {.at = Me().Position() - kUp * 1.4f, .size = {40, 1, 40}});
  // Turns his rise into a fall onto the box just put below him, so that the flight ends long
  // before its normal peak.
  Me().SetBaseVelocity(-kUp * 2.0f);
  ASSERT_TRUE(Until(1, [] { return !Rises(); }));
  ASSERT_TRUE(Until(4, [] { return Player().IsWalking(); }));
  EXPECT_GT(coins->m_totalMoney, 10);
  EXPECT_LT(Me().Position().z, 15);
}

TEST_F(SpaceRules, WhoChangesWorldsOnTheWayWalksThereSoon) {
  auto& maps = *FindInScene<HeightMapController>();
  for (const float after : {0.1f, 2.0f, 7.5f}) {  // he runs up, rises, falls
    RunUp();
    // At 0.1 seconds he must still be running, so no jump is asked for; in the longer rounds it
    // is.
    if (after > 1) Player().Jump();
    scene.Run(after);
    ASSERT_FALSE(Player().IsWalking());
    // Switches between worlds 0 and 1, so the journey is tried in both directions.
    maps.TeleportToMap(1 - maps.CurrentMap());
    ASSERT_TRUE(Until(20, [] { return Player().IsWalking(); })) << after;
    scene.Run(0.5f);
    EXPECT_TRUE(Player().IsWalking() && Me().StableOnGround() && std::abs(Me().Position().y) < 0.1f) << after;
  }
}

TEST_F(SpaceRules, HisWingsCarryHim) {
  SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  shop.m_wings->AddAdWatched(1);  // sparrow: 4 m/s more
  scene.Run(0.2f);
  RunUp();
  Player().Jump();
  // Base 10 and wings of 4 make 14, so he reaches about 175 instead of 125.
  EXPECT_NEAR(Fly(), 12.5f * 14, 3);
}

TEST_F(SpaceRules, WhoeverWalksOffTheRoofIsBackSoon) {
  Me().SetPosition({2, 0, space::kEdge + 3});
  ASSERT_TRUE(Until(5, [] { return Me().Get<SpaceStand>().StateActive(); }));
  ASSERT_TRUE(Until(3, [] { return Player().IsWalking(); }));
  EXPECT_LT(Me().Position().z, 15);
  EXPECT_EQ(coins->m_totalMoney, 0);
}

// A child at all keys, who also hops onto the pad and presses jump all the time.
TEST_F(SpaceRules, NobodyIsLostOrStuck) {
  constexpr Key kKeys[] = {Key::W, Key::W, Key::A, Key::S, Key::D, Key::Space};
  int flights = 0;
  bool before = false;
  for (int i = 0; i < 900; ++i) {
    // Every sixty rounds, about 21 seconds, he is put near the pad if he is on foot, since random
    // keys alone might seldom lead him there.
    if (i % 60 == 0 && Player().IsWalking()) Me().SetPosition({Random::Between(-3.0f, 3.0f), 0, 16});
    while (UIElement* popup = BasePopup::FindOpen()) popup->Hide();
    const Key key = kKeys[Random::Below(0, 6)];
    Input::KeyDown(key);
    scene.Run(0.35f);
    Input::KeyUp(key);
    // Counts the change into rising, so a flight that lasts for several key presses counts once.
    flights += Rises() && !before;
    before = Rises();
    const Vec3 at = Me().Position();
    ASSERT_TRUE(std::abs(at.x) < space::kHalfWidth && at.y > space::kLowerRoof - 1 && at.z > -space::kHalfLength) << i;
  }
  EXPECT_GE(flights, 3);
  ASSERT_TRUE(Until(15, [] { return Player().IsWalking(); }));
}

TEST_F(SpaceRules, RivalsClimbForTenMinutesInTheSameMemory) {
  const auto rivals = FindAllInScene<TrussClimberAI>();
  ASSERT_EQ(rivals.size(), 5u);
  std::vector<float> highest(rivals.size());
  // The first half minute lets the scene fill up before its objects are counted; with the 570
  // seconds below it makes ten minutes.
  scene.Run(30);
  const int objects = Lifecycle::LiveObjects();
  for (int i = 0; i < 570; ++i) {
    scene.Run(1);
    for (std::size_t rival = 0; rival < rivals.size(); ++rival)
      highest[rival] = std::max(highest[rival], rivals[rival]->Position().y);
  }
  for (const float height : highest) EXPECT_GT(height, 1000);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}

TEST_F(SpaceRules, IsQuick) {
#ifdef __SANITIZE_ADDRESS__
  // Leaves the test here, because the address sanitizer slows the program too much for a time
  // limit to mean anything.
  GTEST_SKIP();
#endif
  double quickest = kInfinity;  // the machine may be busy with something else now and then
  for (int i = 0; i < 20; ++i) {
    const std::clock_t before = std::clock();
    scene.Run(0.5f);
    // std::clock counts processor time, not time on the wall. Half a second is taken as 30 frames,
    // so the division gives milliseconds for one of them, and the best of twenty runs is kept.
    quickest = std::min(quickest, 1000.0 * static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC / 30);
  }
  EXPECT_LT(quickest, 0.15) << "milliseconds a frame";
}

}  // namespace
