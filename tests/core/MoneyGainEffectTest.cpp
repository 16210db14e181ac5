/*
 * Follows a gain of money from the call to the screen. The controller's total rises at once, while
 * the shown number waits for the icons to land and then climbs. The tests step time and compare
 * three things: the total, the number of active icons and the text.
 */
#include "TestScene.h"

#include "core/MoneyGainEffect.h"

namespace {

TEST(MoneyGainEffect, IconsFlyAndTheCounterClimbsToTheNewTotal) {
  TestScene scene;
  Text& text = Add<Text>("text", {});
  MoneyController& money = Add<MoneyController>("money");
  money.m_view = money.With<MoneyView>();
  money.m_view->m_totalCoinTxt = text;
  money.m_totalMoney = 10;
  MoneyGainEffect& effect = Add<MoneyGainEffect>("effect");
  effect.m_controller = money;
  effect.m_moneyTarget = AddObject("counter icon", {.at = {0, 500, 0}}).transform();
  Object& icons = AddObject("icons", {.at = {100, 0, 0}});
  {
    // The icons become children of one object, so that flying() can count the active ones.
    const Inside inside(icons);
    for (int i = 0; i < 3; ++i) {
      effect.m_moneyGraphics.push_back(AddObject("icon").transform());
      effect.m_moneyGraphics.back()->object().SetActive(false);
    }
  }
  const auto flying = [&icons] {
    int count = 0;
    for (int i = 0; i < icons.ChildCount(); ++i) count += icons.Child(i).Active();
    return count;
  };

  effect.AddMoney(5);
  EXPECT_EQ(money.m_totalMoney, 15);
  EXPECT_EQ(flying(), 3);
  scene.Run(1.2f);
  EXPECT_EQ(text.GetText(), "10") << "the icons are still on their way";
  // Two of three icons have landed by now and the counter has just begun to climb from 10 to 15.
  scene.Run(0.17f);
  EXPECT_EQ(flying(), 1);
  EXPECT_EQ(text.GetText(), "11");

  // The second gain cuts the first short: the text jumps to the full 15 before the new climb to
  // 3015. Half-way is 1515, shown as 1.5K.
  effect.AddMoney(3000);  // starts anew from what there is by now
  EXPECT_EQ(flying(), 3);
  EXPECT_EQ(text.GetText(), "15");
  scene.Run(2.8f);
  EXPECT_EQ(flying(), 0);
  EXPECT_EQ(text.GetText(), "1.5K") << "half-way up";
  scene.Run(2);
  EXPECT_EQ(text.GetText(), "3K");
  EXPECT_TRUE(Near(effect.m_moneyTarget->LocalScale(), kOne));

  // Switched off on the way: in the burst, and while the counter climbs.
  for (const auto& [seconds, total] : {std::pair(0.15f, "3.1K"), std::pair(2.5f, "3.2K")}) {
    effect.AddMoney(100);
    scene.Run(seconds);
    effect.object().SetActive(false);
    EXPECT_EQ(flying(), 0);
    EXPECT_EQ(text.GetText(), total);
    scene.Run(3);
    effect.object().SetActive(true);
    scene.Run(1);
    EXPECT_EQ(flying(), 0);
    EXPECT_EQ(text.GetText(), total);
  }
}

}  // namespace
