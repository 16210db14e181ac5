#pragma once

#include <fmt/format.h>

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Texts that are the same on every device, whatever its language.

// Fills a pattern that the compiler doesn't know, from data or a constant: "{0} of {1}", "{0:.1f}", "{0:02}". One that
// asks for more than there is comes back as it stands, with a line in the log.
std::string FormatAll(std::string_view pattern, fmt::format_args args);
void FormatInto(std::string& text, std::string_view pattern, fmt::format_args args);  // keeps its memory
template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
  return FormatAll(pattern, fmt::make_format_args(args...));
}

// Numbers as players and files write them, with blanks around them; none for anything else.
std::optional<int> ParseInt(std::string_view text);
std::optional<int64_t> ParseInt64(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);
// The shortest text that reads back the same.
inline std::string ToText(double number) { return fmt::format("{}", number); }

std::string Upper(std::string_view text);  // A to Z; other letters stay
std::string Lower(std::string_view text);
std::string Replaced(std::string_view text, std::string_view what, std::string_view with);

// Small records kept as text: "12_3", "0,4,7".
std::vector<std::string_view> Split(std::string_view text, char separator);  // nothing in, nothing out
std::vector<int> SplitNumbers(std::string_view text, char separator);        // skips what is no whole number
std::string JoinNumbers(std::span<const int> numbers, char separator);
inline std::string JoinNumbers(std::initializer_list<int> numbers, char separator) {
  return JoinNumbers(std::span(numbers.begin(), numbers.size()), separator);
}

// Texts of one mark for each item, '0' where nothing was set yet.
char MarkAt(std::string_view marks, int index);
void SetMark(std::string& marks, int index, char mark = '1');  // grows as needed
