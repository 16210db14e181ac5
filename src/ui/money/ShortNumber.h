#pragma once

#include <cstdint>
#include <fmt/format.h>
#include <string>
#include <string_view>

// A number as players read it: 950, 12.5, 1.2K, 3M. Decimals are cut off, never rounded up: nobody sees money that he
// doesn't have. It goes straight into a text: label.Format("{} left", ShortNumber(money)).
class ShortNumber {
 public:
  enum class Style : uint8_t {
    Tenths,       // one decimal, unless it is 0
    WholeFirst,   // the same from 1000 on; below, whole numbers
    Exact,        // one decimal, even a 0, for whatever isn't whole: 1050 is 1.0K
    Whole,        // no decimals
    TwoDecimals,  // at most
  };

  explicit ShortNumber(double value, Style style = Style::Tenths);

  double Scaled() const { return m_scaled; }  // cut off as it is shown
  int Decimals() const { return m_decimals; }
  std::string_view Suffix() const { return m_suffix; }
  std::string Text() const;

 private:
  double m_scaled;
  int m_decimals;
  std::string_view m_suffix;
};

template <>
struct fmt::formatter<ShortNumber> {
  constexpr auto parse(format_parse_context& context) { return context.begin(); }
  template <class Context>
  auto format(const ShortNumber& number, Context& context) const {
    return fmt::format_to(context.out(), "{:.{}f}{}", number.Scaled(), number.Decimals(), number.Suffix());
  }
};
