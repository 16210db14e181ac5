/*
 * Plays whole visits to the tower: the climb to the win and a fresh start, the pin that points the
 * way, and the offers made after falls. Keys are held and buttons tapped while ClimbUntil and
 * Until run the scene towards a condition, each with a limit in seconds, so a stuck player fails a
 * check instead of hanging the test. Coins, the flag reached and the carpet carry over within a
 * test, so its blocks depend on their order.
 */
#include "TowerVisit.h"
#include "games/keyboard_tower/SwitchTrigger.h"
#include "ui/markers/TargetIndicator.h"

using namespace keyboard_tower;

TEST_F(TowerVisit, ClimbsFromTheGroundToTheTopAndBeginsAnew) {
  EnterFromHome("Keyboard Tower", "keyboard_tower");
  FindWay();
  // A reference to the live sum, so the later checks see each payment, those after the restart
  // included.
  const auto& coins = *FindInScene<Wallet>()->coins;
  ASSERT_TRUE(ClimbUntil(8, [] { return Course().GetPlayerCheckpoint() == 1; }));
  EXPECT_EQ(coins.m_totalMoney, 10);
  const double began = Time::Now();
  // Each flag pays ten, from 10 at the first to 120 at the twelfth and last. The clock has run
  // since flag 1, and the 420 seconds for all the rest are much tighter than the 90 for each leg,
  // which just end a climb that is stuck.
  for (int flag = 2; flag < Course().GetCheckpointCount(); ++flag) {
    ASSERT_TRUE(ClimbUntil(90, [flag] { return Course().GetPlayerCheckpoint() == flag; }))
        << flag << ": " << Me().Position().x << " " << Height() << " " << Me().Position().z;
  }
  EXPECT_EQ(coins.m_totalMoney, 120);
  ASSERT_TRUE(ClimbUntil(90, [] { return FindInScene<WinPopup>(); }));
  EXPECT_LT(Time::Now() - began, 420);
  EXPECT_GT(Height(), kTop - 0.1f);
  scene.Run(1);
  Do("tap WinPopup/Again");
  ASSERT_TRUE(Until(3, [] { return Height() < 0.1f && Me().StableOnGround(); }));
  EXPECT_EQ(Course().GetPlayerCheckpoint(), 0);
  EXPECT_EQ(coins.m_totalMoney, 120);
  scene.Run(1);
  // The restart has cleared the flags but not the purse, so the first flag pays again: 120 + 10 =
  // 130.
  ASSERT_TRUE(ClimbUntil(8, [] { return Course().GetPlayerCheckpoint() == 1; }));
  EXPECT_EQ(coins.m_totalMoney, 130);
  LeaveForHome();
}

// Neither over his own head nor into the ceiling, where the next flag lies.
TEST_F(TowerVisit, ThePinLeadsAlongTheWay) {
  Enter("keyboard_tower");
  scene.Run(1);
  const auto pins = FindAllInScene<TargetIndicator>();
  const auto& pin = **std::ranges::find_if(pins, [](const auto* one) { return one->object().Name() == "Next goal"; });
  for (int corner = 0; corner < 8; ++corner) {
    const Vec3 here = kWay.Corner(corner);
    Me().SetPosition(here + kUp * 0.1f);
    scene.Run(1);
    // One side away on the flat means the pin is at a neighbouring corner. Which of the two it is,
    // the second loop settles.
    EXPECT_NEAR(FlatDistance(pin.Position(), here), kWay.side, 2) << corner;
    EXPECT_LT(pin.Position().y, here.y + 5) << corner;
  }
  // Nor back to where he comes from, nor across the well to a flag.
  for (const auto& [from, share] : {std::pair(0, 0.2f), {0, 0.4f}, {0, 0.6f}, {6, 0.6f}}) {
    // With from 0 and share 0.4 he stands two fifths of the way from corner 0 to corner 1, and the
    // pin must still be within 1 of corner 1.
    Me().SetPosition(Lerp(kWay.Corner(from), kWay.Corner(from + 1), share) + kUp * 0.1f);
    scene.Run(1);
    EXPECT_NEAR(FlatDistance(pin.Position(), kWay.Corner(from + 1)), 0, 1) << from << " " << share;
  }
}

TEST_F(TowerVisit, FallsAreFreeDownOneStoreyAndCarpetsComeForLongerOnes) {
  EnterFromHome("Keyboard Tower", "keyboard_tower");
  FindWay();
  WatchedAds& ads = WatchedAds::Offer();
  const auto& screen = *KeyboardTower_UIManager::Instance;
  const auto isAsked = [&] { return screen.carpetPopup->isShow || screen.fallRespawnPopup->isShow; };

  // Beside the first sweet of the third storey.
  GoToFlag(3);
  // Flag numbers count the ground as 1, so flag n is checkpoint n - 1, and flags lie eight corners
  // apart: flag 3 is at corner 8, flag 7 at corner 40.
  const float flag3 = kWay.Corner(8).y;
  EXPECT_TRUE(Until(
      5, [&] { return Height() < flag3 - 3 && Me().StableOnGround(); },
      [this] {
        Walk({kWay.Corner(8).x - 1.95f, 0, 0});
      }));
  // Together with the wait above this bounds the landing on both sides: more than 3 below the
  // flag, yet no deeper than one storey.
  EXPECT_GT(Height(), flag3 - kWay.storey - 0.1f);
  scene.Run(1);
  EXPECT_FALSE(isAsked());

  // A switch holds its bridge for four seconds.
  const auto switches = FindAllInScene<SwitchTrigger>();
  ASSERT_EQ(switches.size(), 4u);
  EXPECT_FALSE(switches[0]->targetObject->Active());
  ASSERT_TRUE(
      ClimbUntil(40, [&] { return switches[0]->IsOn() && Distance(switches[0]->Position(), Me().Position()) < 1.5f; }));
  EXPECT_TRUE(switches[0]->targetObject->Active());
  // No longer than the bridge holds, so he has to cross on this one press.
  ASSERT_TRUE(ClimbUntil(4, [] { return Course().GetPlayerCheckpoint() == 3; }));

  // Into the well: held in the air, and carried up again.
  GoToFlag(7);
  const float flag7 = kWay.Corner(40).y;
  const auto jumpIntoTheWell = [&] {
    Me().SetPosition({0.3f, Height(), 0.2f});  // from its edge he may land on the way below
    // Waits for either popup, so that a missed carpet offer ends the wait on the ground, and the
    // next line then tells which one came.
    EXPECT_TRUE(Until(5, isAsked));
    EXPECT_TRUE(screen.carpetPopup->isShow);
    scene.Run(0.5f);
  };
  jumpIntoTheWell();
  const float held = Height();
  // The height was read half a second after the popup came. Exact equality is meant: he must not
  // sink at all while he is asked.
  scene.Run(1.5f);
  EXPECT_EQ(Height(), held);
  Do("tap CarpetPopup/Carpet");
  EXPECT_EQ(ads.asked.back(), where::rw_carpet);
  EXPECT_TRUE(Until(
      4, [&] { return Height() > flag7 + 10.2f; }, [] { Hold(Key::Space, true); }));
  EXPECT_GT(KeyboardTower_GameManager::Instance->m_next->Position().y, Height()) << "the pin comes along";
  EXPECT_TRUE(Until(
      4, [&] { return FlatDistance(Me().Position(), kWay.Corner(48)) < 2; }, [this] { Walk(kWay.Corner(48)); }));
  EXPECT_FALSE(screen.carpetPopup->isShow);
  // Outlasts the flight. He is over the flag at corner 48 by now, so when the carpet goes he must
  // come to rest there and not drop back into the well.
  EXPECT_TRUE(Until(80, [&] { return !screen.carpet->canFly; }));
  EXPECT_TRUE(Until(3, [] { return Me().StableOnGround(); }));
  EXPECT_NEAR(Height(), kWay.Corner(48).y, 1.5f);

  // Down to the ground, and back for an advertisement.
  GoToFlag(7);
  jumpIntoTheWell();
  scene.Run(0.5f);
  Do("tap CarpetPopup/Fall");
  EXPECT_TRUE(Until(8, [&] { return screen.fallRespawnPopup->isShow; }));
  EXPECT_LT(Height(), 1);
  scene.Run(1);
  // Read before he goes back, since the flag he returns to has paid already and must not pay
  // twice.
  const double coins = FindInScene<Wallet>()->coins->m_totalMoney;
  Do("tap KeyboardTower_FallRespawnPopup/Back");
  EXPECT_EQ(ads.asked.back(), where::rw_revival);
  EXPECT_TRUE(Until(2, [] { return Me().StableOnGround(); }));
  EXPECT_NEAR(Height(), flag7, 0.1f);
  EXPECT_FALSE(screen.fallRespawnPopup->isShow);
  EXPECT_EQ(FindInScene<Wallet>()->coins->m_totalMoney, coins) << "it has paid when he came to it";

  // Another day he goes on from there.
  LeaveForHome();
  EnterFromHome("Keyboard Tower", "keyboard_tower");
  scene.Run(1);
  EXPECT_NEAR(Height(), flag7, 0.1f);
  LeaveForHome();
}
