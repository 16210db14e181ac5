#pragma once

#include <array>
#include <string_view>

// Small helps that every part of the game calls on.
class GameUtils {
 public:
  // One for each group of three digits: 1.5K, 23M.
  static constexpr std::array<std::string_view, 10> suffixes{"", "K", "M", "B", "T", "Qa", "Qi", "Sx", "Sp", "Oc"};

  // The value in the unit of its suffix; what is past the last one stays there.
  static double ScaleToSuffix(double value, int& index);
  static bool HasTenths(double value);  // its first decimal isn't 0
};
