/*
 * Types and slides speed limits into the popup and reads what they do to the player. The limiter
 * works on money through m_kick or on the running speed through m_speed, and needs its target
 * before Init or before the next edit. One unit of character speed is worth 0.3 m/s, and a limit
 * changes how fast the player moves but not the speed he owns.
 */
#include "Actor.h"
#include "characters/moving/SpeedLimiter.h"
#include "engine/interface/Canvas.h"

namespace {

TEST(SpeedLimiter, TakesWhatIsTypedWithinItsRange) {
  Actor<> actor([](Object& object) { object.With<G67_CharacterSpeed>(); });
  auto& speed = *G67_CharacterSpeed::Instance;
  speed.SetSpeed(40);
  EXPECT_FLOAT_EQ(actor.walking.MaxStableMoveSpeed, 12);
  auto& kick = Add<MoneyController>("kick");
  Add<Canvas>("canvas", {}, [&] {
    auto& popup = Add<SpeedLimiter>("limiter");
    popup.m_kick = kick;
    popup.Init();
    auto& input = *popup.object().FindBelow<TextField>();
    EXPECT_EQ(input.GetText(), "MAX");

    // What is too small or no number ends at the least limit, here 20, and not at zero or at the
    // old value.
    const struct {
      double most;
      const char* typed;
      double limit;
    } cases[] = {{100, "50", 50}, {100, "3", 20}, {100, "nan", 20}, {100, "fast", 20}, {5000, "2500", 2500}};
    for (const auto& test : cases) {
      kick.m_totalMoney = test.most;
      input.OnEdited.Raise(test.typed);
      EXPECT_FALSE(popup.IsMax);
      EXPECT_NEAR(popup.m_currentLimit, test.limit, 0.01) << test.typed;
    }
    // The field is rewritten after the edit in short form, from 2500.
    EXPECT_EQ(input.GetText(), "2.5K");
    kick.m_totalMoney = 5;  // less than the least that one can set
    input.OnEdited.Raise("3");
    EXPECT_TRUE(popup.IsMax);

    // With a speed set, a typed 20 slows the player to 20 * 0.3 = 6 m/s.
    popup.m_speed = speed;
    input.OnEdited.Raise("20");
    EXPECT_FLOAT_EQ(actor.walking.MaxStableMoveSpeed, 6);
    EXPECT_EQ(speed.GetCurrentSpeed(), 40);
  });
}

TEST(SpeedLimiter, NeverBringsThePlayerToAStandstill) {
  Actor<> actor([](Object& object) { object.With<G67_CharacterSpeed>(); });
  auto& speed = *G67_CharacterSpeed::Instance;
  speed.SetSpeed(40);
  Add<Canvas>("canvas", {}, [&] {
    auto& popup = Add<SpeedLimiter>("limiter");
    popup.m_speed = speed;
    popup.Init();
    popup.object().FindBelow<Slider>()->SetValue(0);
    EXPECT_FLOAT_EQ(actor.walking.MaxStableMoveSpeed, 3);  // as for a typed 10
    EXPECT_FLOAT_EQ(actor.climbing.m_climbSpeed, 3);
  });
}

TEST(CharacterSpeed, LeavesWhatOthersHaveAdded) {
  Actor<> actor([](Object& object) { object.With<G67_CharacterSpeed>(); });
  auto& speed = *G67_CharacterSpeed::Instance;
  speed.SetSpeed(20);
  actor.walking.MaxAirMoveSpeed += 4.5f;  // a jump pad's flight
  speed.SetSpeed(21);                     // bought on the way
  actor.walking.MaxAirMoveSpeed -= 4.5f;
  // 20 gives 6, the pad makes it 10.5, and the purchase may add only its difference of 0.3.
  // Writing 6.3 outright would leave 1.8 once the pad's share is taken off.
  EXPECT_NEAR(actor.walking.MaxAirMoveSpeed, 6.3f, 1e-4f);
}

}  // namespace
