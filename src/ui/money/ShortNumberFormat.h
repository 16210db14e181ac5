/*
 * Turns whole amounts into short texts with at most two decimals, and sums the powers of a ratio.
 */
#pragma once

#include "ui/money/ShortNumber.h"

class ShortNumberFormat {
 public:
  static std::string Format(int64_t value) {
    return ShortNumber(static_cast<double>(value), ShortNumber::Style::TwoDecimals).Text();
  }
  static float GeometricSum(float ratio, int count);  // ratio + ratio² + ... + ratio^count
};
