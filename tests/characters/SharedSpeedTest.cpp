/*
 * Checks that a speed made of a base, named additions and named factors comes out as (base +
 * additions) * factors, whatever the order of the calls. Results are read from the walking state,
 * which the shared speed writes to, so what others add there directly must survive too.
 */
#include "Actor.h"
#include "characters/moving/SharedSpeed.h"

#include <numeric>

namespace {

TEST(SharedSpeed, IsTheSameInWhateverOrderSharesComeAndGo) {
  Actor actor;
  SharedSpeed& speed = WalkingSpeed(actor.object);
  const std::vector<std::function<void()>> gives = {
      [&] { speed.SetBase(7.3f); }, [&] { speed.Add("wings", 2.1f); }, [&] { speed.Multiply("map", 3.7f); },
      [&] { speed.Add("tool", 1.9f); }, [&] { speed.Multiply("boost", 2); }};
  const char* const names[] = {"", "wings", "map", "tool", "boost"};
  std::vector<int> order(gives.size());
  std::iota(order.begin(), order.end(), 0);
  do {
    // Each of the 120 orders starts from the same base, since the round before left 7.3 behind.
    speed.SetBase(6);
    for (const int i : order) gives[i]();
    ASSERT_NEAR(actor.walking.MaxStableMoveSpeed, (7.3f + 2.1f + 1.9f) * 3.7f * 2, 1e-3f);
    // Leaving out index 2 keeps "map" in force, so 7.3 * 3.7 = 27.01 must remain.
    for (const int i : order)
      if (i != 2) speed.Remove(names[i]);
    ASSERT_NEAR(actor.walking.MaxAirMoveSpeed, 7.3f * 3.7f, 1e-3f);
    speed.Remove("map");
    ASSERT_NEAR(actor.walking.MaxStableMoveSpeed, 7.3f, 1e-3f);
  } while (std::ranges::next_permutation(order).found);
}

TEST(SharedSpeed, LeavesWhatOthersHaveAddedAndReplacesItsOwn) {
  Actor actor;  // runs 6 m/s
  SharedSpeed& speed = WalkingSpeed(actor.object);
  actor.walking.AddMoveSpeed(1.3f);
  speed.Multiply("boost", 2);
  speed.Multiply("boost", 3);  // a longer one, bought while the first runs
  // The second boost replaces the first, and the 1.3 added from outside isn't multiplied: 6 * 3 +
  // 1.3 = 19.3.
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, 19.3f, 1e-4f);
  speed.Remove("boost");
  speed.Remove("boost");
  actor.walking.AddMoveSpeed(-1.3f);
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, 6, 1e-4f);
  speed.Multiply("boost", 2);
  // The copy is made while the boost runs, so it must be able to take off its inherited boost
  // without touching the original's 12.
  SharedSpeed& twin = WalkingSpeed(Copy(actor.object, {10, 0, 0}));
  twin.Remove("boost");
  EXPECT_NEAR(twin.Value(), 6, 1e-4f);
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, 12, 1e-4f) << "his own";
  speed.Remove("boost");
  // 6 - 9 would be -3. The stop at 0 applies to the result only, so removing the load gives the
  // full 6 back.
  speed.Add("load", -9);
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, 0, 1e-4f) << "nobody walks backwards";
  speed.Remove("load");
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, 6, 1e-4f);
}

}  // namespace
