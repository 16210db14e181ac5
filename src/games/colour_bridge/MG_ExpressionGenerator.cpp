/*
 * Draws a random sum and, separately, a wrong answer near the right one. Generate picks one of
 * four kinds and lets its function try up to 50 times; a function returns nothing when its numbers
 * won't do, and after the last try the kind's fixed sum is used. The ranges drawn from keep the
 * numbers small, and Near turns down pairs too far apart.
 */
#include "games/colour_bridge/MG_ExpressionGenerator.h"

#include "engine/maths/Random.h"

#include <array>
#include <fmt/format.h>
#include <optional>

namespace {

constexpr int kLargest = 15, kApart = 8;
using Expression = MG_ExpressionGenerator::Expression;
using Attempt = std::optional<Expression> (*)();

// Both numbers are less than kApart from each other, so that no sum is too easy to be one.
std::optional<Expression> Near(int a, int b, Expression expression) {
  // 10 and 3 are 7 apart and pass; 12 and 3 are 9 apart and don't.
  if (std::abs(a - b) >= kApart) return {};
  return expression;
}

std::optional<Expression> Sum() {
  const int a = Random::Between(1, kLargest - 1), b = Random::Between(1, kLargest - a);
  return Near(a, b, {a, b, '+', a + b});
}
std::optional<Expression> Difference() {
  const int a = Random::Between(2, kLargest), b = Random::Between(1, a - 1);
  return Near(a, b, {a, b, '-', a - b});
}
std::optional<Expression> Product() {
  const int a = Random::Between(2, kLargest), most = kLargest / a;
  // From a = 8 on, 15 / a is 1 and leaves no second factor of 2 or more, so the try is lost. With
  // a = 4 the other factor is at most 3.
  if (most <= 1) return {};
  const int b = Random::Between(2, most);
  return Near(a, b, {a, b, 'x', a * b});
}
std::optional<Expression> Quotient() {
  // Works back from a whole answer, so nothing is left over: divisor 3 and answer 3 give 9 : 3.
  const int divisor = Random::Between(2, kLargest), most = kLargest / divisor;
  if (most <= 1) return {};
  const int answer = Random::Between(2, most);
  return Near(divisor * answer, divisor, {divisor * answer, divisor, '/', answer});
}

struct Kind {
  Attempt attempt;
  Expression otherwise;  // after too many that were no good
};
constexpr std::array<Kind, 4> kKinds{
    {{Sum, {3, 4, '+', 7}}, {Difference, {7, 3, '-', 4}}, {Product, {3, 2, 'x', 6}}, {Quotient, {6, 2, '/', 3}}}};

}  // namespace

std::string MG_ExpressionGenerator::Expression::Text() const {
  // Division is kept as '/' but shown with a colon: "6 : 2 = ?".
  return fmt::format("{} {} {} = ?", OperandA, OperatorSymbol == '/' ? ':' : OperatorSymbol, OperandB);
}

MG_ExpressionGenerator::Expression MG_ExpressionGenerator::Generate() {
  constexpr int kAttempts = 50;
  const auto& kind = *Random::Pick(kKinds);
  for (int i = 0; i < kAttempts; ++i)
    if (const auto expression = kind.attempt()) return *expression;
  return kind.otherwise;
}

int MG_ExpressionGenerator::WrongAnswer(int correct) {
  // Draws until the number is in range, so correct must lie within 5 of the range or the loop
  // never ends. The step is at least 1, which keeps the right answer out. For 15 the steps upwards
  // all fail, and what remains is 14 and a few below it.
  while (true) {
    const int wrong = correct + Random::Between(1, 5) * (Random::Chance(0.5f) ? 1 : -1);
    if (wrong >= 1 && wrong <= kLargest) return wrong;
  }
}
