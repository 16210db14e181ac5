#pragma once

#include "engine/maths/Bounds.h"

#include <cstdint>
#include <span>
#include <vector>

// The game's one source of chance: the same seed gives the same game.
class Random {
 public:
  static void Seed(uint64_t seed);
  static uint32_t Bits();

  static int Below(int from, int end);    // in [from, end); from when there is nothing between
  static int Between(int from, int to);   // both ends included
  static float Between(float from, float to);
  static float Share();                   // in [0, 1)
  static bool Chance(float probability) { return Share() < probability; }
  static float Sign() { return Chance(0.5f) ? 1.0f : -1.0f; }

  static Vec2 InDisc();  // within a length of 1
  static Vec3 InBall();
  static Vec3 InBox(const Bounds& box);
  static Quat Rotation();

  static int Weighted(std::span<const float> weights);  // an index; -1 when no weight is above 0
  static std::vector<int> Distinct(int count, int end);  // from [0, end), in random order
  template <class List>
  static auto Pick(List& list) -> decltype(&list[0]) {  // none from an empty list
    return list.empty() ? nullptr : &list[static_cast<std::size_t>(Below(0, static_cast<int>(list.size())))];
  }
  template <class List>
  static void Shuffle(List& list) {
    for (int i = static_cast<int>(list.size()) - 1; i > 0; --i)
      std::swap(list[static_cast<std::size_t>(i)], list[static_cast<std::size_t>(Below(0, i + 1))]);
  }
};
