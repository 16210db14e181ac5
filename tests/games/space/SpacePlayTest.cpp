/*
 * Plays whole visits to the space game through its controls, from the run-up over jump and landing
 * to egg, travel and return. Jump is the core: it walks him to the ramp, waits for the run-up
 * state, and follows him until he walks again.
 */
#include "gameplay/climbing/ClimbVisit.h"
#include "games/space/SpaceStateInitializer.h"

namespace {

// Plays with fingers and keys.
class SpacePlay : public ClimbVisit {
 protected:
  static bool Walks() { return Me().Get<SpaceStateInitializer>().IsWalking(); }
  static bool RunsUp() { return Me().Get<SpaceStateInitializer>().IsRunningUp(); }

  bool WalkUntil(Vec3 to, const std::function<bool()>& holds) {
    return Until(20, holds, [this, to] { Walk(to, 0.2f); });
  }
  // How high he has got when he walks again.
  float Jump(bool taps) {
    EXPECT_TRUE(WalkUntil({0, 0, 13}, [] { return FlatDistance(Me().Position(), {0, 0, 13}) < 1.5f; }));
    EXPECT_TRUE(WalkUntil({0, 0, 24}, [] { return RunsUp(); }));
    scene.Run(0.7f);
    // Without the tap he has to take off by himself at the end of the run-up.
    if (taps) Do("tap Jump");
    float highest = 0;
    EXPECT_TRUE(Until(40, [&] {
      highest = std::max(highest, Me().Position().y);
      return Walks();
    }));
    scene.Run(0.2f);
    return highest;
  }
};

TEST_F(SpacePlay, JumpsByATapAndWithoutHatchesAnEggAndFliesFromTheMoon) {
  EnterFromHome("To Space", "space");
  EXPECT_NEAR(Jump(true), 125, 3);
  EXPECT_EQ(Cups(), 1);
  // A height of 125 at 0.7 a coin gives about 179.
  EXPECT_NEAR(Coins().m_totalMoney, 179, 4);
  EXPECT_NEAR(Jump(false), 126, 3);
  EXPECT_EQ(Cups(), 2);
  EXPECT_GE(Coins().m_totalMoney, 350);

  HatchFirstEgg();
  EXPECT_EQ(Pets(), 1u);
  const double left = Coins().m_totalMoney;
  EXPECT_LT(left, 200);
  Jump(true);
  EXPECT_GT(Coins().m_totalMoney - left, 190) << "the pet helps";

  FindInScene<Wallet>()->cups->AddMoney(15);
  TravelTo("TeleportPopup/Moon");
  // Three jumps and the added 15 make 18 cups, so the journey takes 15; the next jump brings two.
  EXPECT_EQ(Cups(), 3);
  EXPECT_GT(Jump(true), 365);
  EXPECT_EQ(Cups(), 5);
  const double coins = Coins().m_totalMoney;
  EXPECT_GT(coins, left + 700);

  LeaveForHome();
  EnterFromHome("To Space", "space");
  EXPECT_EQ(Coins().m_totalMoney, coins);
  EXPECT_EQ(Cups(), 5);
  EXPECT_EQ(Pets(), 1u);
  EXPECT_GT(Jump(false), 365) << "he is still on the Moon";
}

}  // namespace
