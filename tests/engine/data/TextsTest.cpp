/*
 * Pins down how texts are filled, parsed, split and joined, mostly at the edges where input is
 * missing, malformed or too long.
 */
#include "engine/data/Texts.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

TEST(Texts, FillsPatternsFromData) {
  EXPECT_EQ(Format("{0} of {1:02}, {0}", 3, 7), "3 of 07, 3");
  EXPECT_EQ(Format("{:.1f}%", 12.34f), "12.3%");
  EXPECT_EQ(Format("nothing to fill", 1), "nothing to fill");
  // With an argument missing, the whole pattern comes back unfilled, not half filled.
  EXPECT_EQ(Format("{0} {1}", 1), "{0} {1}");
}

TEST(Texts, ReadsNumbersAsTyped) {
  EXPECT_EQ(ParseInt(" +12 "), 12);
  EXPECT_EQ(ParseInt("-7"), -7);
  for (const char* text : {"", " ", "1.5", "12a", "99999999999", "+-1"}) EXPECT_EQ(ParseInt(text), std::nullopt) << text;
  EXPECT_EQ(ParseFloat("0.5"), 0.5f);
  EXPECT_EQ(ParseFloat("0,5"), std::nullopt);
  for (const double number : {0.1 + 0.2, 1e30, -2.5, 1.0 / 3, 12345678901234567.0})
    EXPECT_EQ(ParseDouble(ToText(number)), number);
}

TEST(Texts, KeepsSmallRecords) {
  EXPECT_EQ(JoinNumbers({12, -1, 3}, '_'), "12_-1_3");
  // Parts that aren't numbers are dropped, empty ones too, whereas Split below keeps the empty
  // part after the last separator.
  EXPECT_EQ(SplitNumbers("4,x,,5", ','), (std::vector<int>{4, 5}));
  EXPECT_EQ(Split("3:0_2_;7:8_;", ';'), (std::vector<std::string_view>{"3:0_2_", "7:8_", ""}));
  EXPECT_TRUE(Split("", ';').empty());
  std::string marks = "0000";
  // Setting place 6 of a four-character text first fills it up with zeros to seven.
  SetMark(marks, 6);
  EXPECT_EQ(marks, "0000001");
  EXPECT_EQ(MarkAt(marks, 6), '1');
  EXPECT_EQ(MarkAt(marks, 70), '0');
  EXPECT_EQ(Upper("Straße 1"), "STRAßE 1");
  EXPECT_EQ(Replaced("a  b", " ", "_"), "a__b");
}

}  // namespace
