#include "ui/GameUtils.h"

#include <cmath>

double GameUtils::ScaleToSuffix(double value, int& index) {
  double unit = 1;
  for (index = 0; index + 1 < static_cast<int>(suffixes.size()) && value >= 1000 * unit; ++index) unit *= 1000;
  return value / unit;
}

bool GameUtils::HasTenths(double value) { return std::trunc(value * 10) != std::trunc(value) * 10; }
