/*
 * A collection of helpers without state of their own between them: short number texts, prices and
 * profits of mutations, geometry, random picks and interface hits. The texts for numbers mostly go
 * through ShortNumber, with StyleOf choosing the style, while prices and profits share the factors
 * in kMutated. Results come back as return values, or through references and spans that the caller
 * provides.
 */
#include "ui/GameUtils.h"

#include "engine/data/Texts.h"
#include "engine/input/Input.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/Touch.h"
#include "engine/physics/BoxCollider.h"
#include "engine/program/Log.h"
#include "engine/time/Tween.h"
#include "ui/money/MoneyView.h"
#include "ui/money/ShortNumber.h"

#include <limits>

using Style = ShortNumber::Style;

namespace {

Style StyleOf(bool asInteger) { return asInteger ? Style::WholeFirst : Style::Tenths; }

// Whole-number division drops the remainder: 12345 with a unit of 1000 becomes 12000.
int64_t RoundDown(int64_t value, int64_t unit) { return value / unit * unit; }

struct Mutated {
  Brainrot_Mutation mutation;
  double price, profit;
};
constexpr Mutated kMutated[] = {
    {Brainrot_Mutation::Gold, 1, 1.5},
    {Brainrot_Mutation::Blood, 2, 3.5},
    {Brainrot_Mutation::Diamond, 1.5, 3},
    {Brainrot_Mutation::RainBow, 2.5, 4},
};
// A mutation that isn't in the table keeps its price and profit, as both factors are then 1.
Mutated FactorsOf(Brainrot_Mutation mutation) {
  const auto found = std::ranges::find(kMutated, mutation, &Mutated::mutation);
  return found == std::end(kMutated) ? Mutated{mutation, 1, 1} : *found;
}

}  // namespace

double GameUtils::ScaleToSuffix(double value, int& index) {
  double unit = 1;
  // 1,500,000 passes 1000 and 1,000,000, so it ends as 1.5 with index 2 if there are enough
  // suffixes. At the last suffix the loop stops, and the result may then be 1000 or more. Values
  // below 1000, negative ones included, keep index 0.
  for (index = 0; index + 1 < static_cast<int>(suffixes.size()) && value >= 1000 * unit; ++index) unit *= 1000;
  return value / unit;
}

// Looks at the first decimal only: 3.25 compares 32 with 30 and has tenths, 3.04 compares 30 with
// 30 and has none.
bool GameUtils::HasTenths(double value) { return std::trunc(value * 10) != std::trunc(value) * 10; }

std::string GameUtils::FormatShortNumber(double value, bool asInteger) {
  return ShortNumber(value, StyleOf(asInteger)).Text();
}
std::string GameUtils::FormatShortNumberFloat(float value, bool asInteger) {
  // 0.7f is a little less than 0.7, and still has seven tenths.
  return FormatShortNumber(ParseDouble(fmt::format("{}", value)).value_or(value), asInteger);
}
std::string GameUtils::FormatShortLong(int64_t value) {
  return ShortNumber(static_cast<double>(value), Style::Whole).Text();
}

void GameUtils::SetShortNumberText(int64_t value, Text& text, bool asInteger) {
  text.Format("{}", ShortNumber(static_cast<double>(value), StyleOf(asInteger)));
}
void GameUtils::SetBrainrotValueText(int64_t value, Text& text, TypeTextDisplayBrainRot kind, bool asInteger) {
  text.Format(kind == TypeTextDisplayBrainRot::Profit ? "${}/s" : "${}",
              ShortNumber(static_cast<double>(value), StyleOf(asInteger)));
}
void GameUtils::SetMoneyText(int64_t value, Text& text, std::string_view format) {
  MoneyView::SetFormattedShortNumber(static_cast<double>(value), text, format);
}
void GameUtils::CountUpText(Text& text, int from, int to) {
  Tween(text, from, to, [&text](int number) { text.Format("{}", number); }).For(1);
}

int64_t GameUtils::RoundDownForDisplay(int64_t value) {
  if (value < 5000 || value > 999'999'999'999) return value;
  // 5,432 becomes 5,000, 1,234,567 becomes 1,000,000 and 12,345,678,901 becomes 12,000,000,000.
  return RoundDown(value, value <= 999'999 ? 1000 : value <= 999'999'999 ? 1'000'000 : 1'000'000'000);
}
// Unlike the 64-bit version it has no step for billions: 1,234,567,890 becomes 1,234,000,000. The
// largest int is left as it is.
int GameUtils::RoundDownForDisplayInt(int value) {
  if (value < 5000 || value == std::numeric_limits<int>::max()) return value;
  return static_cast<int>(RoundDown(value, value <= 999'999 ? 1000 : 1'000'000));
}

int64_t GameUtils::GetMutatedPrice(int price, Brainrot_Mutation mutation) {
  return ToInt64(price * FactorsOf(mutation).price);
}
int GameUtils::GetMutatedProfit(int profit, Brainrot_Mutation mutation) {
  return ToInt(profit * FactorsOf(mutation).profit);
}

Vec3 GameUtils::RandomOffsetXZ(Vec3 point, float reach) {
  // Drawn in a statement of its own, since C++ doesn't fix the order in which arguments are
  // evaluated; so x always takes the first random number.
  const float x = Random::Between(-reach, reach);
  return point + Vec3(x, 0, Random::Between(-reach, reach));
}

bool GameUtils::IsPointInLocalBounds(const Transform& transform, const Bounds& bounds, Vec3 point) {
  // Tested in the transform's own space, so the bounds turn and scale along with it.
  return bounds.Contains(transform.ToLocal(point));
}
bool GameUtils::IsPointInBox(const BoxCollider& box, Vec3 point) {
  return IsPointInLocalBounds(box.transform(), Bounds::Around(box.Centre(), box.Size()), point);
}

Vec3 GameUtils::ClosestPointOnSegment(Vec3 point, Vec3 start, Vec3 end, float& along) {
  const Vec3 direction = Normalized(end - start);
  // A length from the start, not a share of the way. On a segment from x = 0 to 10, a point at x =
  // 12 gives 10, and so the end itself.
  along = std::clamp(dot(point - start, direction), 0.0f, Distance(start, end));
  return start + direction * along;
}

Vec3 GameUtils::ArcPoint(Vec3 start, Vec3 end, float height, float t, Vec3 up) {
  // 4 * t * (1 - t) is 0 at both ends and 1 in the middle, so the arc rises by exactly `height` at
  // t = 0.5 and by three quarters of it at 0.25.
  return Lerp(start, end, t) + Normalized(up) * (height * 4 * t * (1 - t));
}

Vec3 GameUtils::FindNearestOrFarthest(std::span<const Ref<Transform>> transforms, const Transform* reference,
                                      bool farthest) {
  const Transform* found = nullptr;
  float best = 0;
  for (const Ref<Transform>& transform : transforms) {
    if (!reference || !transform || transform == reference) continue;
    const float distance = SquaredLength(transform->Position() - reference->Position());
    // Squared distances have the same order as real ones and save the root. On a tie the earlier
    // one stays.
    if (found && (farthest ? distance <= best : distance >= best)) continue;
    found = transform.Get();
    best = distance;
  }
  // Without a reference or a usable candidate the result is the origin, which callers can't tell
  // from something found there.
  return found ? found->Position() : kZero;
}

std::vector<int> GameUtils::PickUnownedSkinIndices(int count, std::vector<int> unowned) {
  std::vector<int> picked;
  // A negative count becomes 0 before the conversion, which would otherwise turn it into a huge
  // number.
  const auto wanted = static_cast<std::size_t>(std::max(count, 0));
  for (const int index : preferredSkinIndices)
    if (picked.size() < wanted && std::erase(unowned, index) > 0) picked.push_back(index);
  while (picked.size() < wanted && !unowned.empty()) picked.push_back(*Random::Pick(unowned));
  return picked;
}

void GameUtils::PickDistinctRandom(std::span<int> pool, std::span<int> result, int count, int end) {
  // Checked before anything is written, so both lists stay untouched on an error.
  if (count > end || end > static_cast<int>(pool.size()) || count > static_cast<int>(result.size()))
    return Log::Error("{} different numbers out of {} don't fit into lists of {} and {}", count, end, pool.size(),
                      result.size());
  for (int i = 0; i < end; ++i) pool[static_cast<std::size_t>(i)] = i;
  for (int i = 0; i < count; ++i) {
    const auto place = static_cast<std::size_t>(i);
    // Shuffles only as far as needed: places before i are settled, and the next number comes from
    // the rest. With end = 5, drawing place 3 first gives 3, 1, 2, 0, 4; the second draw starts at
    // place 1 and can't meet the 3 again.
    std::swap(pool[place], pool[static_cast<std::size_t>(Random::Below(i, end))]);
    result[place] = pool[place];
  }
}

std::string GameUtils::ToLowerSnakeCase(std::string_view text) { return Lower(Replaced(text, " ", "_")); }

void GameUtils::FitImageToBox(Image& image, Vec2 box, float scale) { image.FitInto(box, scale); }

void GameUtils::RaycastUIAtPointer(std::vector<Object*>& hits) { Touches::HitsAt(Input::Primary().position, hits); }

bool GameUtils::IsPointerOverUILayer() {
  static std::vector<Object*> hits;  // keeps its room from call to call
  RaycastUIAtPointer(hits);
  return std::ranges::any_of(hits, [](const Object* hit) { return hit->layer() == kInterfaceLayer; });
}
