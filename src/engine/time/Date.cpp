/*
 * Keeps a moment as seconds since 1970 and turns it into local calendar fields and back through
 * the C library. Changes of hour or day are made on the fields, and mktime then brings them into
 * range. Text is written in universal time but may also be read as local.
 */
#include "engine/time/Date.h"

#include "engine/time/Time.h"

#include <fmt/format.h>

#include <array>
#include <charconv>
#include <ctime>

namespace {

// Set by tests and simulations: the date at the moment 0 of the game's real clock.
std::optional<Date> g_start;

std::tm Local(int64_t seconds) {
  const std::time_t time = seconds;
  std::tm parts{};
  localtime_r(&time, &parts);
  return parts;
}

int64_t SecondsOf(std::tm parts) {
  // Lets mktime work out whether summer time holds on that day. A flag kept from the old date
  // would shift the hour after a change of the clocks.
  parts.tm_isdst = -1;
  return std::mktime(&parts);
}

std::tm Parts(int year, int month, int day, int hour, int minute, int second) {
  std::tm parts{};
  parts.tm_year = year - 1900;
  parts.tm_mon = month - 1;
  parts.tm_mday = day;
  parts.tm_hour = hour;
  parts.tm_min = minute;
  parts.tm_sec = second;
  return parts;
}

}  // namespace

Date::Date(int year, int month, int day, int hour, int minute, int second)
    : m_seconds(SecondsOf(Parts(year, month, day, hour, minute, second))) {}

Date Date::Now() {
  return g_start ? g_start->Plus(static_cast<int64_t>(Time::RealNow())) : Date(static_cast<int64_t>(std::time(nullptr)));
}
// Takes off the real clock that Now adds again. Set at clock 100, the start lies 100 seconds
// before the given date, and at clock 160 Now is 60 seconds past it.
void Date::SetNow(Date now) { g_start = now.Plus(-static_cast<int64_t>(Time::RealNow())); }

int Date::Year() const { return Local(m_seconds).tm_year + 1900; }
int Date::Month() const { return Local(m_seconds).tm_mon + 1; }
int Date::Day() const { return Local(m_seconds).tm_mday; }
int Date::Hour() const { return Local(m_seconds).tm_hour; }
int Date::Minute() const { return Local(m_seconds).tm_min; }
int Date::Second() const { return Local(m_seconds).tm_sec; }

Date Date::AtHour(int hour) const {
  std::tm parts = Local(m_seconds);
  parts.tm_hour = hour;
  parts.tm_min = parts.tm_sec = 0;
  return Date(SecondsOf(parts));
}

Date Date::PlusDays(int days) const {
  std::tm parts = Local(m_seconds);
  // May leave the month: 31 January plus one is day 32, which mktime turns into 1 February.
  parts.tm_mday += days;
  return Date(SecondsOf(parts));
}

std::string Date::ToText() const {
  const std::time_t time = m_seconds;
  std::tm parts{};
  gmtime_r(&time, &parts);
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}Z", parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday,
                     parts.tm_hour, parts.tm_min, parts.tm_sec);
}

std::optional<Date> Date::Read(std::string_view text) {
  std::array<int, 6> numbers{};  // year, month, day, hour, minute, second
  std::size_t count = 0;
  const char *at = text.data(), *end = at + text.size();
  // Runs of digits are numbers and the marks between them are skipped. After six numbers only a Z
  // or the end may follow. A date alone leaves the time at 0, which is midnight.
  while (at != end && count < numbers.size()) {
    if (*at >= '0' && *at <= '9') {
      const auto [stopped, error] = std::from_chars(at, end, numbers[count++]);
      if (error != std::errc()) return std::nullopt;
      at = stopped;
    } else if (std::string_view("-/.: T").find(*at) != std::string_view::npos) {
      ++at;
    } else {
      break;
    }
  }
  const bool universal = at != end && *at == 'Z';
  const auto [year, month, day, hour, minute, second] = numbers;
  // A minus counts as a mark, so no number is negative and the time needs only upper bounds. A
  // leap second, 60, passes and becomes the start of the next minute.
  if (count < 3 || (at != end && !universal) || year < 1900 || year > 9999 || month < 1 || month > 12 || day < 1 ||
      day > 31 || hour > 23 || minute > 59 || second > 60)
    return std::nullopt;
  std::tm parts = Parts(year, month, day, hour, minute, second);
  return Date(universal ? timegm(&parts) : SecondsOf(parts));
}
