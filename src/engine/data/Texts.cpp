/*
 * Fills patterns, reads numbers strictly, and takes small text records apart and puts them
 * together. Whatever can't be used gives a plain answer instead of an exception: a bad pattern
 * comes back unfilled, a bad number as none, a mark out of range as '0'. The number readers share
 * one template, and SplitNumbers builds on Split and ParseInt.
 */
#include "engine/data/Texts.h"

#include "engine/program/Log.h"

#include <algorithm>
#include <charconv>
#include <fmt/ranges.h>

namespace {

std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view kBlanks = " \t\r\n";
  const auto first = text.find_first_not_of(kBlanks);
  return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

template <class Number>
std::optional<Number> Parse(std::string_view text) {
  text = Trimmed(text);
  // from_chars takes no plus sign, so "+5" is read as "5". "+-5" keeps its plus and is therefore
  // refused.
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  Number number{};
  const char* end = text.data() + text.size();
  const auto [stopped, error] = std::from_chars(text.data(), end, number);
  // The number must use up the whole text: "12px" stops at the p and gives none, as does a value
  // too large for its type.
  return error == std::errc() && stopped == end ? std::optional(number) : std::nullopt;
}

template <class Change>
std::string Changed(std::string_view text, const Change& change) {
  std::string changed(text);
  std::ranges::transform(changed, changed.begin(), change);
  return changed;
}

}  // namespace

std::string FormatAll(std::string_view pattern, fmt::format_args args) {
  std::string text;
  FormatInto(text, pattern, args);
  return text;
}

void FormatInto(std::string& text, std::string_view pattern, fmt::format_args args) {
  // The text is emptied first, so neither the pattern nor the arguments may point into it.
  text.clear();
  try {
    fmt::vformat_to(std::back_inserter(text), pattern, args);
  } catch (const fmt::format_error& error) {
    Log::Warning("the text '{}' can't be filled: {}", pattern, error.what());
    // Drops what was written before the error.
    text = pattern;
  }
}

std::optional<int> ParseInt(std::string_view text) { return Parse<int>(text); }
std::optional<int64_t> ParseInt64(std::string_view text) { return Parse<int64_t>(text); }
std::optional<float> ParseFloat(std::string_view text) { return Parse<float>(text); }
std::optional<double> ParseDouble(std::string_view text) { return Parse<double>(text); }

std::string Upper(std::string_view text) {
  return Changed(text,
                 [](char letter) { return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 32) : letter; });
}
std::string Lower(std::string_view text) {
  return Changed(text,
                 [](char letter) { return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 32) : letter; });
}

std::string Replaced(std::string_view text, std::string_view what, std::string_view with) {
  std::string replaced;
  // The search goes on behind each match, so what was put in is never replaced again: "aaa" with
  // "aa" turned into "b" gives "ba". An empty text to look for would be found forever, hence the
  // check.
  for (auto found = text.find(what); !what.empty() && found != std::string_view::npos; found = text.find(what)) {
    replaced.append(text.substr(0, found)).append(with);
    text.remove_prefix(found + what.size());
  }
  return replaced.append(text);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
  // The pieces point into the caller's text, which must outlive them. Empty ones count: "a,,b"
  // gives three, "a," gives two.
  std::vector<std::string_view> pieces;
  if (text.empty()) return pieces;
  for (auto found = text.find(separator); found != std::string_view::npos; found = text.find(separator)) {
    pieces.push_back(text.substr(0, found));
    text.remove_prefix(found + 1);
  }
  pieces.push_back(text);
  return pieces;
}

std::vector<int> SplitNumbers(std::string_view text, char separator) {
  std::vector<int> numbers;
  // A skipped piece leaves no gap: "4,x,7" gives 4 and 7, so later numbers move up.
  for (const std::string_view piece : Split(text, separator))
    if (const auto number = ParseInt(piece)) numbers.push_back(*number);
  return numbers;
}

std::string JoinNumbers(std::span<const int> numbers, char separator) {
  return fmt::format("{}", fmt::join(numbers, std::string_view(&separator, 1)));
}

char MarkAt(std::string_view marks, int index) {
  return index >= 0 && static_cast<std::size_t>(index) < marks.size() ? marks[static_cast<std::size_t>(index)] : '0';
}

void SetMark(std::string& marks, int index, char mark) {
  if (index < 0) return;
  const auto place = static_cast<std::size_t>(index);
  // Setting index 3 in "1" first makes "1000", then "1001".
  if (place >= marks.size()) marks.resize(place + 1, '0');
  marks[place] = mark;
}
