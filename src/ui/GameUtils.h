#pragma once

#include "engine/maths/Random.h"
#include "engine/objects/Object.h"
#include "ui/Brainrot_Mutation.h"

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class BoxCollider;
class Image;
class Text;

enum class TypeTextDisplayBrainRot { Price, Profit };

// Small helps that every part of the game calls on.
class GameUtils {
 public:
  // One for each group of three digits: 1.5K, 23M.
  static constexpr std::array<std::string_view, 10> suffixes{"", "K", "M", "B", "T", "Qa", "Qi", "Sx", "Sp", "Oc"};
  static constexpr std::array petChanceTable{40, 30, 15, 10, 5};  // of the five pets of an egg, in percent
  static constexpr std::array preferredSkinIndices{1, 2, 3, 4, 5, 6};

  // --- Short numbers (see ShortNumber for the ways in which they are written) ---

  // The value in the unit of its suffix; what is past the last one stays there.
  static double ScaleToSuffix(double value, int& index);
  static bool HasTenths(double value);  // its first decimal isn't 0

  static std::string FormatShortNumber(double value, bool asInteger);
  static std::string FormatShortNumberFloat(float value, bool asInteger);
  static std::string FormatShortLong(int64_t value);  // never a decimal
  static std::string FormatInvariantInt(int value) { return std::to_string(value); }
  static void SetShortNumberText(int64_t value, Text& text, bool asInteger);
  static void SetBrainrotValueText(int64_t value, Text& text, TypeTextDisplayBrainRot kind, bool asInteger = true);
  static void SetMoneyText(int64_t value, Text& text, std::string_view format);
  static void CountUpText(Text& text, int from, int to);

  // From 5000 on, to thousands, millions or billions.
  static int64_t RoundDownForDisplay(int64_t value);
  static int RoundDownForDisplayInt(int value);

  // --- Brainrots ---

  static int64_t GetMutatedPrice(int price, Brainrot_Mutation mutation);
  static int GetMutatedProfit(int profit, Brainrot_Mutation mutation);

  // --- Places ---

  static Vec3 RandomPointInBounds(const Bounds& bounds) { return Random::InBox(bounds); }
  static Vec3 RandomOffsetXZ(Vec3 point, float reach);
  static bool IsPointInLocalBounds(const Transform& transform, const Bounds& bounds, Vec3 point);  // edges count
  static bool IsPointInBox(const BoxCollider& box, Vec3 point);
  static Vec3 ClosestPointOnSegment(Vec3 point, Vec3 start, Vec3 end, float& along);  // along: metres from the start
  // A throw: it peaks half-way, and goes on falling past its end.
  static Vec3 ArcPoint(Vec3 start, Vec3 end, float height, float t, Vec3 up = kUp);
  static Vec3 FindNearestOrFarthest(std::span<const Ref<Transform>> transforms, const Transform* reference, bool farthest);

  // --- Chance ---

  // The preferred ones first, then any; `unowned` in rising order. One may come twice once the preferred are used up.
  static std::vector<int> PickUnownedSkinIndices(int count, std::vector<int> unowned);
  // `count` different numbers from [0, end) at the front of `result`. Both lists are the caller's, to be used again.
  static void PickDistinctRandom(std::span<int> pool, std::span<int> result, int count, int end);

  // --- Texts, pictures, fingers ---

  static std::string ToLowerSnakeCase(std::string_view text);
  static void FitImageToBox(Image& image, Vec2 box, float scale);
  static void RaycastUIAtPointer(std::vector<Object*>& hits);  // the topmost first
  static bool IsPointerOverUILayer();
};
