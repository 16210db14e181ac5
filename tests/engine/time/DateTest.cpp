/*
 * Checks reckoning with dates, reading and writing them as text, and that the current date moves
 * with simulated time.
 */
#include "engine/time/Date.h"

#include "TestScene.h"

namespace {

TEST(Date, CountsDaysAndMinutes) {
  const Date evening(2026, 1, 31, 17, 30);
  EXPECT_EQ(evening.AtHour(18).MinutesSince(evening), 30);
  // From 18:00:59 back to 17:30 are 30 minutes and 59 seconds, cut to -30 and not rounded down to
  // -31.
  EXPECT_EQ(evening.MinutesSince(evening.AtHour(18).Plus(59)), -30) << "toward zero";
  const Date next = evening.AtHour(6).PlusDays(1);
  EXPECT_EQ(next, Date(2026, 2, 1, 6));
  EXPECT_EQ(next.Month() * 100 + next.Day(), 201);
  EXPECT_GT(next, evening);
}

TEST(Date, ReadsWhatItWritesAndWhatPeopleWrite) {
  const Date date(2026, 3, 9, 7, 5, 2);
  EXPECT_EQ(Date::Read(date.ToText()), date);
  EXPECT_EQ(Date(1970, 1, 1).Plus(Date::Read("1970-01-01T00:00:00Z")->SecondsSince(Date(1970, 1, 1))).ToText(),
            "1970-01-01T00:00:00Z");
  for (const char* text : {"2026-03-09 07:05:02", "2026/3/9 7:05:02", "2026.03.09T07:05:02"})
    EXPECT_EQ(Date::Read(text), date) << text;
  EXPECT_EQ(Date::Read("2026-03-09"), Date(2026, 3, 9));
  // Text that is no whole date gives nothing, even if it begins with a good one.
  for (const char* text : {"", "soon", "2026-13-01", "12", "2026-03-09T07:05:02 later", "99999999999-1-1"})
    EXPECT_EQ(Date::Read(text), std::nullopt) << text;
}

TEST(Date, FollowsTheSimulation) {
  TestScene scene;
  Date::SetNow(Date(2026, 1, 1, 23, 59, 30));
  // From 23:59:30, 60 s lead to 00:00:30 on the second.
  scene.Run(60);
  EXPECT_EQ(Date::Now().Day(), 2);
}

}  // namespace
