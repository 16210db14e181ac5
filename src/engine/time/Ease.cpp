/*
 * Bends a share of time into a share of the way. Each family has only its slow beginning here, and
 * Eased turns it round for Out and joins two halves for InOut. The table must keep the order of
 * the enum, three members to a family.
 */
#include "engine/time/Ease.h"

#include <array>
#include <cmath>
#include <numbers>

namespace {

constexpr float kPi = std::numbers::pi_v<float>;

float Back(float t) { return t * t * (2.70158f * t - 1.70158f); }

float Elastic(float t) {
  if (t <= 0 || t >= 1) return t;
  return -std::exp2(10 * t - 10) * std::sin((10 * t - 10.75f) * 2 * kPi / 3);
}

// The slow beginning of each family; the other two are made from it.
constexpr std::array<float (*)(float), 7> kFamilies{
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return t * t * t * t; },
    [](float t) { return 1 - std::cos(t * kPi / 2); },
    [](float t) { return t <= 0 ? 0 : std::exp2(10 * t - 10); },
    Back,
    Elastic,
};
static_assert(static_cast<std::size_t>(Ease::Count) == 1 + 3 * kFamilies.size());

}  // namespace

float Eased(Ease ease, float share) {
  if (ease == Ease::Linear || ease >= Ease::Count) return share;
  if (share >= 1) return 1;  // exactly, whatever the family rounds to
  // OutCubic is 5, so number is 4: 4 / 3 picks family 1, the cubic, and 4 % 3 picks its Out form.
  const int number = static_cast<int>(ease) - 1;
  const auto slow = kFamilies[static_cast<std::size_t>(number / 3)];
  switch (number % 3) {
    case 0: return slow(share);
    case 1: return 1 - slow(1 - share);
    default: return share < 0.5f ? slow(2 * share) / 2 : 1 - slow(2 - 2 * share) / 2;
  }
}
