/*
 * Checks how a stat combines its parts and how a holder finds it by name, with null for an unknown
 * one.
 */
#include "TestScene.h"
#include "characters/moving/StatsHolder.h"

namespace {

TEST(Stat, AddsMultipliesAndCaps) {
  TestScene scene;
  auto& stat = Add<PlinthStat>("speed");
  stat.m_name = "speed";
  double heard = 0;
  stat.OnStatChange.Add([&heard](double value) { heard = value; });
  stat.SetBase(5);
  stat.AddAdditive(1);
  stat.Multiply(2);
  EXPECT_EQ(stat.Value(), 12);
  stat.AddFlat(3);
  stat.Multiply(2);
  // Flat amounts stay outside the factors, even later ones: (5 + 1) * 2 * 2 + 3 = 27.
  EXPECT_EQ(stat.Value(), 27);
  stat.AddClamp(10);
  stat.AddClamp(20);
  // The lowest cap wins.
  EXPECT_EQ(stat.Value(), 10);
  EXPECT_EQ(heard, 27) << "listeners hear of the whole value";

  auto& holder = Add<StatsHolder>("stats");
  holder.m_initStats = {stat};
  EXPECT_EQ(holder.GetStat("speed"), &stat);
  EXPECT_EQ(holder.GetStat("strength"), nullptr);
}

}  // namespace
