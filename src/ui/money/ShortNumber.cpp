#include "ui/money/ShortNumber.h"

#include "ui/GameUtils.h"

#include <cmath>

namespace {

struct Rule {
  int below, above;  // decimals, of numbers under 1000 and of those with a suffix
  bool dropsZeros;
};

constexpr Rule kRules[] = {
    {1, 1, true},   // Tenths
    {0, 1, true},   // WholeFirst
    {1, 1, false},  // Exact
    {0, 0, true},   // Whole
    {2, 2, true},   // TwoDecimals
};

// 1.15 is stored as a little less, and still has fifteen hundredths.
double CutOff(double value, int decimals) {
  constexpr double kTolerance = 1e-6;
  const double unit = decimals == 0 ? 1 : decimals == 1 ? 10 : 100;
  return std::trunc(value * unit + std::copysign(kTolerance, value)) / unit;
}

}  // namespace

ShortNumber::ShortNumber(double value, Style style) {
  int group = 0;
  const double scaled = GameUtils::ScaleToSuffix(value, group);
  const Rule& rule = kRules[static_cast<std::size_t>(style)];
  m_suffix = GameUtils::suffixes[static_cast<std::size_t>(group)];
  m_decimals = group == 0 ? rule.below : rule.above;
  if (scaled == std::trunc(scaled)) m_decimals = 0;
  while (rule.dropsZeros && m_decimals > 0 && CutOff(scaled, m_decimals) == CutOff(scaled, m_decimals - 1)) --m_decimals;
  m_scaled = CutOff(scaled, m_decimals) + 0.0;  // no "-0"
}

std::string ShortNumber::Text() const { return fmt::format("{}", *this); }
