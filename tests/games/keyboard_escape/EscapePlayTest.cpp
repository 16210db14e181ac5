#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/WatchedAds.h"
#include "games/keyboard_escape/DeskCourse.h"
#include "games/keyboard_escape/DeskScreen.h"

namespace {

using namespace desk;

class EscapePlay : public PlayTest {
 protected:
  static KeyboardEscape_GameManager& Game() { return *KeyboardEscape_GameManager::Instance; }
  static bool IsDead() { return Me().Get<KillableFlag>().IsDead; }
  static bool IsAtBase() { return Me().Position().x < 0; }
  static int Level() { return FindInScene<MoneyLevelBar>()->m_currentLevel; }
  static double Cups() { return FindInScene<Wallet>()->cups->m_totalMoney; }
  static double Points() { return FindInScene<KB_SpeedTraining>()->m_addValue->m_totalMoney; }

  // From the base past all pits to the cup of a room.
  bool RunThrough(int last, float seconds) {
    std::vector<Vec3> way;
    for (int room = 0; room <= last; ++room) {
      way.push_back({RoomAt(room) - 2, 0, DoorAt(room)});
      way.push_back({RoomAt(room) + 4, 0, DoorAt(room)});
      for (int i = 0; i < 3; ++i) {
        const float free = (i + room) % 2 ? -2.5f : 2.5f, at = RoomAt(room) + kSafe + 15 + 16 * static_cast<float>(i);
        way.push_back({at - 4, 0, free});
        way.push_back({at + 4, 0, free});
      }
    }
    way.push_back(Game().m_cupTriggers[static_cast<std::size_t>(last)]->Position());
    std::size_t next = 0;
    const double before = Cups();
    return Until(
        seconds, [&] { return Cups() > before || IsDead(); },
        [&] {
          if (Walk(way[next], 1.2f) && next + 1 < way.size()) ++next;
        });
  }
};

TEST_F(EscapePlay, TrainsIsCaughtAndComesAgain) {
  EnterFromHome("Keyboard Escape", "keyboard_escape");
  const double entered = Time::Now();
  WatchedAds::Offer();

  // The first cup, 25 seconds after he has come; then he is home, and has it.
  ASSERT_TRUE(RunThrough(0, 40));
  EXPECT_FALSE(IsDead());
  EXPECT_LT(Time::Now() - entered, 25);
  EXPECT_EQ(Cups(), 1);
  EXPECT_TRUE(IsAtBase());
  scene.Run(1);

  // Room 3 catches whoever hasn't trained. He goes on there for an advertisement.
  Game().m_respawn->TeleportToRoom(1);
  scene.Run(0.5f);
  EXPECT_EQ(KB_RoomRespawnManager::GetCurrentRoomNumber(), 2);
  const Vec3 hunted{RoomAt(1) + kSafe + 8, 0, 2.5f};
  ASSERT_TRUE(Until(
      30, [] { return IsDead(); }, [&] { Walk(hunted); }));
  ASSERT_TRUE(Until(3, [] { return FindInScene<Kestrin_RevivePopup>(); }));
  scene.Run(0.7f);
  Do("tap Revive");
  ASSERT_TRUE(Until(20, [] { return !IsDead(); }));
  EXPECT_NEAR(Me().Position().x, RoomAt(1) + 4, 2);

  // Caught again, he has enough of it.
  ASSERT_TRUE(Until(
      30, [] { return IsDead(); }, [&] { Walk(hunted); }));
  scene.Run(1);
  Do("tap No thanks");
  ASSERT_TRUE(Until(3, [] { return !IsDead(); }));
  EXPECT_TRUE(IsAtBase());

  // On the treadmill he gains without going anywhere, and nowhere else.
  const Vec3 treadmill = Game().m_currentTreadmill->Position();
  const int before = Level();
  const auto train = [&](int level) {
    return Until(
               15, [&] { return FlatDistance(Me().Position(), treadmill) < 0.3f; }, [&] { Walk(treadmill, 0.2f); }) &&
           Until(400, [level] { return Level() >= level; });
  };
  EXPECT_TRUE(train(before + 2));
  EXPECT_LT(FlatDistance(Me().Position(), treadmill), 0.5f);
  const auto stepOff = [&] {
    EXPECT_TRUE(Until(
        10, [&] { return FlatDistance(Me().Position(), treadmill) > 3; }, [] { Hold(Key::S, true); }));
    scene.Run(0.5f);
  };
  stepOff();
  const double gained = Points();
  scene.Run(2);
  EXPECT_EQ(Points(), gained);

  // With the cups of two rooms he buys a trail: each step gives more.
  EXPECT_TRUE(train(7));
  ASSERT_TRUE(RunThrough(1, 60));
  ASSERT_FALSE(IsDead());
  EXPECT_EQ(Cups(), 4);
  const auto& training = *FindInScene<KB_SpeedTraining>();
  const double step = training.m_addSpeed;
  scene.Run(1);
  Do("tap Shops/Trails");
  scene.Run(0.5f);
  Do("tap Lemonade/Buy");
  EXPECT_EQ(Cups(), 1);
  EXPECT_NEAR(training.m_addSpeed, 1.1 * step, 1e-6);
  Do("tap TrailItemShopPopup/Close");
  scene.Run(0.5f);

  // Twelve levels are a rebirth: they begin anew, and training gives half as much again.
  EXPECT_TRUE(train(12));
  Do("tap Shops/Rebirth");
  scene.Run(0.5f);
  Do("tap Buttons/Rebirth");
  EXPECT_EQ(Level(), 0);
  EXPECT_NEAR(training.m_addSpeed, 1.5 * 1.1 * step, 1e-6);
  scene.Run(9.3f);
  stepOff();
  const double points = Points();
  const int level = Level();
  EXPECT_GT(level, 0);
  LeaveForHome();

  // The next day all of it is there.
  EnterFromHome("Keyboard Escape", "keyboard_escape");
  EXPECT_EQ(Cups(), 1);
  EXPECT_EQ(Level(), level);
  EXPECT_EQ(Points(), points);
  EXPECT_NEAR(FindInScene<KB_SpeedTraining>()->m_addSpeed, 1.5 * 1.1 * step, 1e-6);
  LeaveForHome();
}

}  // namespace
