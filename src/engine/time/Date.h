#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A moment by the clock on the wall, to the second. Hours and days are those of the player's place.
class Date {
 public:
  Date() = default;
  Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

  static Date Now();
  // From here on the clock follows the game's real time, so that a simulation can't be told from a played hour.
  static void SetNow(Date now);

  int Year() const;
  int Month() const;  // 1 to 12
  int Day() const;    // 1 to 31
  int Hour() const;   // 0 to 23
  int Minute() const;
  int Second() const;

  Date AtHour(int hour) const;   // of the same day
  Date PlusDays(int days) const;  // at the same time of day, also across a change of the clocks
  Date Plus(int64_t seconds) const { return Date(m_seconds + seconds); }
  int64_t SecondsSince(Date earlier) const { return m_seconds - earlier.m_seconds; }  // negative if that is later
  int64_t MinutesSince(Date earlier) const { return SecondsSince(earlier) / 60; }     // whole ones, toward zero
  auto operator<=>(const Date&) const = default;

  // "2026-01-31T17:30:05Z": a moment that means the same wherever it is read. The reader also takes other marks
  // between the numbers, a local time (without the Z) and a date alone. None for anything else.
  std::string ToText() const;
  static std::optional<Date> Read(std::string_view text);

 private:
  explicit Date(int64_t seconds) : m_seconds(seconds) {}

  int64_t m_seconds = 0;  // since the start of 1970, universal time
};
