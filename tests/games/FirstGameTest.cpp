/*
 * Walks through the guide's game from start to end: he collects coins, pays 20 at a button, passes
 * the gate, falls off the edge, is brought back and leaves for home.
 */
#include "collections/Wallet.h"
#include "core/PlayTest.h"

using FirstGame = VisitTest;

// The guide's school yard, as whoever has just written it plays it.
TEST_F(FirstGame, IsPlayed) {
  Enter("guide");
  const MoneyController& coins = *FindInScene<Wallet>()->coins;
  EXPECT_TRUE(Until(6, [this] { return Walk({-4, 0, 3}); }));
  EXPECT_TRUE(Until(14, [&coins] { return coins.m_totalMoney >= 20; }));
  EXPECT_TRUE(Until(6, [this] { return Walk({4, 0, 4.5f}, 0.3f); }));
  // Read right before the tap, since he may have more than 20.
  const double had = coins.m_totalMoney;
  Do("tap Use");
  EXPECT_EQ(coins.m_totalMoney, had - 20);
  EXPECT_TRUE(Until(8, [this] { return Walk({0, 0, 10}); })) << "through the gate";

  EXPECT_TRUE(Until(4, [this] { return Walk({0, 0, 40}) || Me().Position().y < -1; })) << "over the edge";
  LetGo();
  EXPECT_TRUE(Until(8, [] { return Distance(Me().Position(), {0, 0, -6}) < 0.5f; })) << "he is brought back";
  LeaveForHome();
}
