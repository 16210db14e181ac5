/*
 * Joins a key and a scope into one stored key with KeyFor, then reads or writes whole numbers,
 * doubles, texts and flag texts under it through Store. Doubles are kept as text, so their default
 * is a text too and is parsed just as a stored one is. Reading and writing both see to it that a
 * double stays finite.
 */
#include "core/saves/MiniGamePrefs.h"

#include <algorithm>
#include <cmath>
#include <limits>

int MiniGamePrefs::GetIntFor(const std::string& key, int scope, int absent) {
  // LoadValue takes its type from absent, here int, so the result is held within kFarthestCount
  // either way, the default included. SetIntFor writes without that limit.
  return LoadValue(KeyFor(key, scope), absent);
}
void MiniGamePrefs::SetIntFor(const std::string& key, int scope, int value) { Store::SetInt(KeyFor(key, scope), value); }

double MiniGamePrefs::GetDoubleFor(const std::string& key, int scope, const std::string& absent) {
  // The 0 also stands in when the absent text itself can't be parsed.
  const double number = ParseDouble(Store::GetText(KeyFor(key, scope), absent)).value_or(0);
  return std::isfinite(number) ? number : 0;
}

// A fortune past all numbers is kept as the largest one; what is no number at all doesn't replace what was there.
void MiniGamePrefs::SetDoubleFor(const std::string& key, int scope, double value) {
  constexpr double kMost = std::numeric_limits<double>::max();
  // The check for NaN comes first because clamp would hand a NaN through unchanged. Infinity ends
  // as kMost, minus infinity as -kMost.
  if (!std::isnan(value)) Store::SetText(KeyFor(key, scope), ToText(std::clamp(value, -kMost, kMost)));
}

std::string MiniGamePrefs::GetTextFor(const std::string& key, int scope, const std::string& absent) {
  return Store::GetText(KeyFor(key, scope), absent);
}
void MiniGamePrefs::SetTextFor(const std::string& key, int scope, const std::string& text) {
  Store::SetText(KeyFor(key, scope), text);
}

std::string MiniGamePrefs::GetFlagsFor(const std::string& key, int scope, int length) {
  return GetFlagString(KeyFor(key, scope), length);
}

void MiniGamePrefs::SetTextRaw(const std::string& fullKey, const std::string& text) { Store::SetText(fullKey, text); }

std::string MiniGamePrefs::ReplaceCharAt(std::string text, int index, int count, const std::string& replacement) {
  // Index 5 in a text of 3 marks makes it 6 long, with marks 3 to 5 unset, so that the place
  // exists before ReplaceAt works on it.
  if (index >= static_cast<int>(text.size())) text.resize(static_cast<std::size_t>(index) + 1, kUnset);
  return GamePrefs::ReplaceAt(text, index, count, replacement);
}
