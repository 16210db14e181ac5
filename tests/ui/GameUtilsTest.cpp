/*
 * Pins down how numbers are shortened, rounded and put into texts, and how the small helpers for
 * prices, random picks and distances treat their edge cases. The number tests first compare the
 * bare strings of each style, then the same strings as they arrive in a Text with signs and units
 * around them. The helper tests call static functions with fixed input. The random pick is judged
 * by its properties, as its values can't be foretold.
 */
#include "TestScene.h"
#include "engine/interface/Text.h"
#include "ui/GameUtils.h"
#include "ui/money/MoneyView.h"
#include "ui/money/ShortNumberFormat.h"

namespace {

// One row a number, one column a way to write it.
TEST(ShortNumber, IsWrittenByEachRule) {
  using Style = ShortNumber::Style;
  // Digits are cut, never rounded: 999.95 gives 999.9 and 1150 gives 1.1K. WholeFirst drops the
  // tenths only below 1000. Exact keeps a tenth of zero when something was cut off, so 12.04 is
  // 12.0 and 1050 is 1.0K, but 1000 is 1K. Beyond 1e27 no new suffix follows and the number itself
  // grows: 5e31 is 50000 times Oc.
  const struct {
    double value;
    const char *tenths, *wholeFirst, *exact, *whole, *twoDecimals;
  } kTable[] = {
      {0, "0", "0", "0", "0", "0"},
      {-5, "-5", "-5", "-5", "-5", "-5"},
      {12.04, "12", "12", "12.0", "12", "12.04"},
      {999.95, "999.9", "999", "999.9", "999", "999.95"},
      {1000, "1K", "1K", "1K", "1K", "1K"},
      {1050, "1K", "1K", "1.0K", "1K", "1.05K"},
      {-1.15, "-1.1", "-1", "-1.1", "-1", "-1.15"},
      {1130, "1.1K", "1.1K", "1.1K", "1K", "1.13K"},
      {1150, "1.1K", "1.1K", "1.1K", "1K", "1.15K"},
      {1250, "1.2K", "1.2K", "1.2K", "1K", "1.25K"},
      {999999, "999.9K", "999.9K", "999.9K", "999K", "999.99K"},
      {2340000, "2.3M", "2.3M", "2.3M", "2M", "2.34M"},
      {1e15, "1Qa", "1Qa", "1Qa", "1Qa", "1Qa"},
      {5e31, "50000Oc", "50000Oc", "50000Oc", "50000Oc", "50000Oc"},
  };
  for (const auto& row : kTable) {
    EXPECT_EQ(ShortNumber(row.value, Style::Tenths).Text(), row.tenths);
    EXPECT_EQ(ShortNumber(row.value, Style::WholeFirst).Text(), row.wholeFirst);
    EXPECT_EQ(ShortNumber(row.value, Style::Exact).Text(), row.exact);
    EXPECT_EQ(ShortNumber(row.value, Style::Whole).Text(), row.whole);
    EXPECT_EQ(ShortNumber(row.value, Style::TwoDecimals).Text(), row.twoDecimals);
  }
  EXPECT_EQ(GameUtils::FormatShortNumberFloat(0.7f, false), "0.7");
  // The sum starts at the first power: 2 + 4 + 8 = 14. A ratio of 1 needs its own path, since the
  // closed formula would divide by zero.
  EXPECT_EQ(ShortNumberFormat::GeometricSum(2, 3), 14);
  EXPECT_EQ(ShortNumberFormat::GeometricSum(1, 3), 3);
}

TEST(ShortNumber, GoesStraightIntoTexts) {
  TestScene scene;
  Text& text = Add<Text>("text", {});
  GameUtils::SetBrainrotValueText(1500, text, TypeTextDisplayBrainRot::Profit);
  EXPECT_EQ(text.GetText(), "$1.5K/s");
  // Each number fills two places, its digits and its suffix. 20 has no suffix, so {3} leaves
  // nothing behind.
  MoneyView::SetFormattedShortNumberPair(1234567, 20, text, "{0}{1} of {2}{3}");
  EXPECT_EQ(text.GetText(), "1.2M of 20");
  MoneyView::SetShortNumberPair(0.5, 2e9, text, false);
  EXPECT_EQ(text.GetText(), "0.5 / 2B");
}

TEST(GameUtils, RoundsDownAndMutates) {
  constexpr int64_t kTrillion = 1'000'000'000'000;
  // Small values stay exact. Larger ones keep only the leading group of thousands, so 1234567
  // becomes 1000000.
  for (const auto& [value, shown] : std::initializer_list<std::pair<int64_t, int64_t>>{
           {4999, 4999}, {5001, 5000}, {1234567, 1000000}, {kTrillion - 1, 999'000'000'000}, {kTrillion, kTrillion}})
    EXPECT_EQ(GameUtils::RoundDownForDisplay(value), shown);
  // The largest int comes back untouched, while one less is cut to whole millions.
  EXPECT_EQ(GameUtils::RoundDownForDisplayInt(2147483647), 2147483647);
  EXPECT_EQ(GameUtils::RoundDownForDisplayInt(2147483646), 2147000000);
  EXPECT_EQ(GameUtils::GetMutatedPrice(100, Brainrot_Mutation::Gold), 100);
  // The result no longer fits into 32 bits, so the price has to be worked out in 64.
  EXPECT_EQ(GameUtils::GetMutatedPrice(2'000'000'000, Brainrot_Mutation::RainBow), 5'000'000'000);
  // One and a half times 101 is 151.5, and the half is dropped.
  EXPECT_EQ(GameUtils::GetMutatedProfit(101, Brainrot_Mutation::Gold), 151);
}

TEST(GameUtils, PicksAndFinds) {
  TestScene scene;
  EXPECT_EQ(GameUtils::PickUnownedSkinIndices(3, {1, 4}), (std::vector{1, 4}));
  EXPECT_EQ(GameUtils::PickUnownedSkinIndices(4, {1, 4, 8}), (std::vector{1, 4, 8, 8}));

  std::vector<int> pool(5), result(3, -1);
  GameUtils::PickDistinctRandom(pool, result, 3, 5);
  // Once sorted, equal picks are neighbours, and the first and last element bound all the others.
  // A -1 left from the start would show up in front.
  std::ranges::sort(result);
  EXPECT_EQ(std::ranges::adjacent_find(result), result.end());
  EXPECT_GE(result.front(), 0);
  EXPECT_LT(result.back(), 5);
  scene.ExpectErrors(1);
  const std::vector<int> before = result;
  GameUtils::PickDistinctRandom(pool, result, 3, 6);
  EXPECT_EQ(result, before) << "there is no room for 6";

  Transform& here = AddObject("here").transform();
  Transform& near = AddObject("near", {.at = {1, 0, 0}}).transform();
  Transform& far = AddObject("far", {.at = {0, 5, 0}}).transform();
  // The list holds the asking transform itself, at distance 0, and a null. Neither may be chosen
  // as the nearest.
  const std::vector<Ref<Transform>> all{here, nullptr, far, near};
  EXPECT_EQ(GameUtils::FindNearestOrFarthest(all, &here, false), near.Position());
  EXPECT_EQ(GameUtils::FindNearestOrFarthest(all, &here, true), far.Position());
  EXPECT_EQ(GameUtils::FindNearestOrFarthest({}, &here, true), kZero);
}

}  // namespace
