#include "DeskRun.h"

namespace {

using DeskPlay = DeskRun<PlayTest>;

TEST_F(DeskPlay, TrainsIsCaughtAndComesAgain) {
  EnterFromHome("Keyboard Escape", "keyboard_escape");
  const double entered = Time::Now();
  WatchedAds::Offer();

  // The first cup, 25 seconds after he has come; then he is home, and has it.
  ASSERT_TRUE(RunThrough(0, 0, 40));
  EXPECT_LT(Time::Now() - entered, 25);
  EXPECT_EQ(Cups().m_totalMoney, 1);
  EXPECT_TRUE(IsAtBase());
  scene.Run(1);

  // Room 3 catches whoever stands about. He goes on there for an advertisement.
  Returns().TeleportToRoom(1);
  scene.Run(0.5f);
  EXPECT_EQ(KB_RoomRespawnManager::GetCurrentRoomNumber(), 2);
  const Vec3 hunted{desk::RoomAt(1) + desk::kSafe + 8, 0, 2.5f};
  const auto getCaught = [&] {
    return Until(
        30, [] { return IsDead(); }, [&] { Walk(hunted); });
  };
  ASSERT_TRUE(getCaught());
  ASSERT_TRUE(Until(3, [] { return FindInScene<Kestrin_RevivePopup>(); }));
  scene.Run(0.7f);
  Do("tap Revive");
  ASSERT_TRUE(Until(5, [] { return !IsDead(); }));
  EXPECT_NEAR(Me().Position().x, desk::RoomAt(1) + 4, 2);

  // Caught again, he has enough of it.
  ASSERT_TRUE(getCaught());
  ASSERT_TRUE(Until(3, [] { return FindInScene<Kestrin_RevivePopup>(); }));
  scene.Run(0.7f);
  Do("tap No thanks");
  ASSERT_TRUE(Until(3, [] { return !IsDead(); }));
  EXPECT_TRUE(IsAtBase());

  // On the treadmill he gains without going anywhere, and nowhere else.
  const Vec3 treadmill = Game().m_currentTreadmill->Position();
  const auto isOn = [treadmill] { return FlatDistance(Me().Position(), treadmill) < 0.3f; };
  const auto train = [&](int level) {
    return Until(15, isOn, [&] { Walk(treadmill, 0.2f); }) &&
           Until(400, [level] { return Levels().m_currentLevel >= level; }) && Training().IsTraining;
  };
  const auto stepOff = [&] {
    EXPECT_TRUE(Until(
        10, [&] { return FlatDistance(Me().Position(), treadmill) > 3; }, [] { Hold(Key::S, true); }));
    scene.Run(0.5f);
  };
  const auto& points = *Training().m_addValue;
  EXPECT_TRUE(train(Levels().m_currentLevel + 2));
  stepOff();
  const double gained = points.m_totalMoney;
  scene.Run(2);
  EXPECT_EQ(points.m_totalMoney, gained);

  // With the cups of two rooms he buys a trail: each step gives more.
  EXPECT_TRUE(train(7));
  ASSERT_TRUE(RunThrough(0, 1, 60));
  EXPECT_EQ(Cups().m_totalMoney, 4);
  const double step = Training().m_addSpeed;
  scene.Run(1);
  Do("tap Shops/Trails");
  scene.Run(0.5f);
  Do("tap Lemonade/Buy");
  EXPECT_EQ(Cups().m_totalMoney, 1);
  EXPECT_NEAR(Training().m_addSpeed, 1.1 * step, 1e-6);
  Do("tap TrailItemShopPopup/Close");
  scene.Run(0.5f);

  // Twelve levels are a rebirth: they begin anew, and training gives half as much again.
  EXPECT_TRUE(train(12));
  Do("tap Shops/Rebirth");
  scene.Run(0.5f);
  Do("tap Buttons/Rebirth");
  EXPECT_EQ(Levels().m_currentLevel, 0);
  EXPECT_NEAR(Training().m_addSpeed, 1.5 * 1.1 * step, 1e-6);
  scene.Run(9.3f);
  stepOff();
  const double left = points.m_totalMoney;
  const int level = Levels().m_currentLevel;
  EXPECT_GT(level, 0);
  LeaveForHome();

  // The next day all of it is there.
  EnterFromHome("Keyboard Escape", "keyboard_escape");
  EXPECT_EQ(Cups().m_totalMoney, 1);
  EXPECT_EQ(Levels().m_currentLevel, level);
  EXPECT_EQ(Training().m_addValue->m_totalMoney, left);
  EXPECT_NEAR(Training().m_addSpeed, 1.5 * 1.1 * step, 1e-6);
  LeaveForHome();
}

}  // namespace
