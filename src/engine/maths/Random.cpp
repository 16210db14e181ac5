/*
 * Draws every number from one shared generator, so an added, dropped or reordered call changes all
 * results after it. Bits feeds the whole numbers and shares, and the shapes, rotations and picks
 * are built on those.
 */
#include "engine/maths/Random.h"

#include <numeric>
#include <random>

namespace {
// The fixed start gives the same numbers in each run until Seed is called.
std::mt19937 g_bits(1);
}

void Random::Seed(uint64_t seed) {
  std::seed_seq words{static_cast<uint32_t>(seed), static_cast<uint32_t>(seed >> 32)};
  g_bits.seed(words);
}

uint32_t Random::Bits() { return g_bits(); }

int Random::Below(int from, int end) {
  if (end <= from) return from;
  const auto range = static_cast<uint64_t>(static_cast<int64_t>(end) - from);
  // Scales 32 random bits to the range and keeps the upper half: 0x80000000 with a range of 6
  // gives 3. The 64-bit types hold even the widest range.
  return static_cast<int>(from + static_cast<int64_t>(Bits() * range >> 32));
}

int Random::Between(int from, int to) {
  if (to <= from) return from;
  const auto range = static_cast<uint64_t>(static_cast<int64_t>(to) - from + 1);
  return static_cast<int>(from + static_cast<int64_t>(Bits() * range >> 32));
}

float Random::Between(float from, float to) {
  const double share = static_cast<double>(Bits()) / std::numeric_limits<uint32_t>::max();
  return static_cast<float>(from + (static_cast<double>(to) - from) * share);
}

// A float holds 24 bits exactly; with all 32, the largest could round up to 1.
float Random::Share() { return static_cast<float>(Bits() >> 8) * 0x1p-24f; }

Vec2 Random::InDisc() {
  // The root spreads points evenly, as the outer rings have more area.
  const float angle = Share() * 360 * kRadians, radius = std::sqrt(Share());
  return {radius * std::cos(angle), radius * std::sin(angle)};
}

Vec3 Random::InBall() {
  // Even heights give even directions on a sphere; the cube root then evens out the depth.
  const float height = Between(-1.0f, 1.0f), angle = Share() * 360 * kRadians;
  const float across = std::sqrt(1 - height * height);
  return std::cbrt(Share()) * Vec3(across * std::cos(angle), height, across * std::sin(angle));
}

Vec3 Random::InBox(const Bounds& box) {
  const float x = Between(box.min.x, box.max.x), y = Between(box.min.y, box.max.y);
  return {x, y, Between(box.min.z, box.max.z)};
}

Quat Random::Rotation() {
  const float a = Share(), b = Share() * 360 * kRadians, c = Share() * 360 * kRadians;
  const float inner = std::sqrt(1 - a), outer = std::sqrt(a);
  return {outer * std::cos(c), inner * std::sin(b), inner * std::cos(b), outer * std::sin(c)};
}

int Random::Weighted(std::span<const float> weights) {
  float all = 0;
  for (const float weight : weights) all += std::max(weight, 0.0f);
  float left = Share() * all;
  int last = -1;
  for (std::size_t i = 0; i < weights.size(); ++i) {
    if (weights[i] <= 0) continue;
    last = static_cast<int>(i);
    left -= weights[i];
    // Rounding may keep this from going below 0, and then the last weight above 0 wins. Weights 1,
    // 0, 3 with a share of 0.5 leave 2, 1, then -2: index 2.
    if (left < 0) break;
  }
  return last;
}

std::vector<int> Random::Distinct(int count, int end) {
  std::vector<int> all(static_cast<std::size_t>(std::max(end, 0)));
  std::iota(all.begin(), all.end(), 0);
  Shuffle(all);
  all.resize(std::min(all.size(), static_cast<std::size_t>(std::max(count, 0))));
  return all;
}
