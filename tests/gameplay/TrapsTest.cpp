/*
 * Puts a player on a flat floor among traps, lets time run, and checks what each trap does to him
 * or to bots and when it is ready again. The fixture moves him straight to a place and then runs
 * the scene, so that the trap has time to notice him. Many waits end just before or just after a
 * trap comes back, so whoever changes a trap's times has to change them here too.
 */
#include "characters/Actor.h"
#include "characters/KillableFlag.h"
#include "characters/Slappable.h"
#include "characters/moving/DeathState.h"
#include "collections/Wallet.h"
#include "engine/graphics/View.h"
#include "engine/interface/Canvas.h"
#include "gameplay/traps/BananaPeel.h"
#include "gameplay/traps/BoomPad.h"
#include "gameplay/traps/Bridge_BreakableTile.h"
#include "gameplay/traps/Bridge_RewardZone.h"

namespace {

// The player before a trap that he may run into.
struct Trapped : Actor<> {
  Trapped()
      : Actor([](Object& character) {
          character.SetTag(kPlayerTag);
          character.With<SlipReceiver>();
        }) {
    AddSolid({0, -0.5f, 0}, {100, 1, 100});
    Run(0.1f);
  }
  // The Building object lives until the return, so the renderer, the trap and its trigger box are
  // all set up within it.
  template <class Trap>
  Trap& Put(Vec3 at) {
    const Building building;
    auto& trap = Add<MeshRenderer>("trap", {.at = at}).template With<Trap>();
    auto& box = trap.template With<BoxCollider>();
    box.SetSize({1.3f, 2, 1.3f});
    box.SetTrigger();
    return trap;
  }
  void GoTo(Vec3 at, float seconds = 0.1f) {
    motor.SetPosition(at);
    Run(seconds);
  }
};

TEST(Traps, APeelTakesHisFeetAndComesBack) {
  Trapped he;
  auto& peel = he.Put<BananaPeel>({4.7f, 0, 0});
  he.input.Move = kRight;
  he.Run(1.2f);
  ASSERT_TRUE(peel.IsUsed());
  EXPECT_FALSE(peel.Get<MeshRenderer>().Enabled());
  he.Run(0.3f);
  const Vec3 lies = he.At();
  he.Run(0.6f);
  EXPECT_LT(Distance(he.At(), lies), 0.1f) << "whatever he wants";
  he.Run(1.2f);
  EXPECT_GT(he.At().x, lies.x + 1);
  // With the stick still held he would walk away from the used peel while he is being tested on
  // it.
  he.input.Move = kZero;
  he.GoTo({4.7f, 0, 0});
  EXPECT_TRUE(he.walking.CanMove) << "a used one is harmless";
  he.GoTo({-9, 0, 0}, 6);
  EXPECT_FALSE(peel.IsUsed());
  EXPECT_TRUE(peel.Get<MeshRenderer>().Enabled());
}

TEST(Traps, WhoIsSwitchedOffWhileHeSlipsCanWalkAfterwards) {
  Trapped he;
  he.Put<BananaPeel>({0.2f, 0, 0});
  he.Run(0.2f);
  ASSERT_FALSE(he.walking.CanMove);
  he.object.SetActive(false);
  he.Run(3);
  he.object.SetActive(true);
  // No frame runs between switching him on and this check, so he has to be freed by the switching,
  // not by a later step of the slip.
  EXPECT_TRUE(he.walking.CanMove);
}

TEST(Traps, ABoomPadThrowsTheNearestFarthest) {
  Trapped he;
  std::vector<Vec3> forces(4, kZero);
  for (std::size_t i = 0; i < forces.size(); ++i) {
    // The bots stand 0.1, 2, 3.9 and 5.8 m from the pad. The first is inside the pad's box, which
    // ends at 9.65, so nobody has to walk to set it off.
    auto& other = Add<BoxCollider>("other", {.at = {9.1f + 1.9f * static_cast<float>(i), 0, 0}});
    other.object().SetTag(kBotTag);
    other.With<Slappable>().OnAttemptSlapped.Add([&forces, i](Vec3 force) { forces[i] += force; });
  }
  auto& pad = he.Put<BoomPad>({9, 0, 0});
  he.Run(0.1f);
  EXPECT_TRUE(pad.IsUsed());
  EXPECT_GT(Length(forces[0]), 17);
  // The 0.5 is 2 m as a share of a reach of 4 m, so the second gets 18 * (1 - 0.3) = 12.6.
  EXPECT_NEAR(Length(forces[1]), 18 * (1 - 0.6f * 0.5f), 0.1f);
  EXPECT_GT(forces[1].y, 0);
  EXPECT_GT(Length(forces[1]), Length(forces[2]));
  EXPECT_EQ(forces[3], kZero) << "out of its reach";
  const Vec3 once = forces[0];
  // The pad is still quiet 4.8 s after it was put there and has gone off again by 5.4 s.
  he.Run(4.7f);
  EXPECT_EQ(forces[0], once);
  he.Run(0.6f);
  EXPECT_GT(Length(forces[0]), Length(once)) << "who still stands there is thrown again";
}

TEST(Traps, APaneHoldsOrBreaksAndIsWholeAgain) {
  Trapped he;
  auto& weak = he.Put<Bridge_BreakableTile>({0, 0, 8});
  auto& safe = he.Put<Bridge_BreakableTile>({3, 0, 8});
  safe.m_isSafe = true;
  he.GoTo({3.3f, 0, 8.2f});
  EXPECT_TRUE(safe.Get<BoxCollider>().Enabled());
  EXPECT_EQ(safe.Get<MeshRenderer>().OwnMaterial().GetColour(), safe.m_safeColor);
  he.GoTo({0.2f, 0, 8.2f});
  EXPECT_FALSE(weak.Get<BoxCollider>().Enabled());
  // He stays away from both panes: the broken one is still gone after 0.1 + 29.5 s and back after
  // 30.3 s.
  he.GoTo({20, 0, 0}, 29.5f);
  EXPECT_FALSE(weak.Get<BoxCollider>().Enabled());
  he.Run(0.7f);
  EXPECT_TRUE(weak.Get<BoxCollider>().Enabled());
  EXPECT_EQ(safe.Get<MeshRenderer>().OwnMaterial().GetColour(), Colours::White);
}

TEST(Traps, ARewardPadPaysOnceInThreeMinutes) {
  Trapped he;
  Ref<Wallet> wallet;
  Add<Canvas>("screen", {}, [&wallet] { wallet = Add<Wallet>("wallet", {}); });
  auto& pad = Add<Bridge_RewardZone>("pad", {.at = {7, 0, 0}, .pays = wallet->coinGain, .amount = 130});
  he.Run(0.1f);
  EXPECT_NE(pad.m_label->GetText().find("130"), std::string::npos);
  const Vec3 toEye = View::Current().position - pad.Position();
  EXPECT_LT(dot(pad.m_label->transform().Forward(), toEye), 0) << "it can be read, not as in a mirror";
  // Three visits within 1.8 s bring a single payment.
  for (int i = 0; i < 3; ++i) {
    he.GoTo({7.4f, 0, 0.3f});
    he.GoTo({0, 0, 0}, 0.5f);
  }
  EXPECT_EQ(wallet->coins->m_totalMoney, 130);
  EXPECT_EQ(pad.m_label->GetText(), "2:59");
  // With the 1.8 s of the visits this makes 180.8 s, just over the three minutes.
  he.Run(179);
  he.GoTo({7.4f, 0, 0.3f});
  EXPECT_EQ(wallet->coins->m_totalMoney, 260);
}

}  // namespace
