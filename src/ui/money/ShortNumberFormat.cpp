/*
 * Adds up the powers of a ratio by formula instead of a loop.
 */
#include "ui/money/ShortNumberFormat.h"

#include <cmath>

float ShortNumberFormat::GeometricSum(float ratio, int count) {
  // The formula would divide 0 by 0 here; every term is 1.
  if (ratio == 1) return static_cast<float>(count);
  // 2 and 3 give (1 - 8) * 2 / (1 - 2) = 14, which is 2 + 4 + 8.
  return (1 - std::pow(ratio, static_cast<float>(count))) * ratio / (1 - ratio);
}
