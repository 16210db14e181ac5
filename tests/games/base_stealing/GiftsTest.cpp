/*
 * Tests the limits and odds of random draws, and how long a started machine runs. Draws from
 * StreakRoll use a fixed seed and are held against the streak read just before, since that streak
 * moves the limits of what may come. GateBrainrot is asked directly for the mutation of given
 * rolls, then started twice on one clock.
 */
#include "TestScene.h"
#include "engine/maths/Random.h"
#include "games/base_stealing/houses/GateBrainrot.h"
#include "games/base_stealing/popups/StreakRoll.h"

namespace {

// Two rarities of eight, and some more.
const SO_BrainrotData kCreatures = SO_BrainrotData::FromCatalogue();

TEST(StreakRoll, EachCommonOneLetsTheNextBeRarer) {
  const struct {
    const char* name;
    int first;
    bool rises;
  } rolls[] = {{"lucky block", 0, false}, {"crafting machine", 3, true}};
  for (const auto& one : rolls) {
    Random::Seed(7);
    StreakRoll roll(one.first, one.rises);
    const auto& second = kCreatures.Of(Brainrot_Rarity::Rare);
    int commons = 0, longest = 0, beyond = 0;
    for (int i = 0; i < 200; ++i) {
      // Read before the draw, because the draw itself adds one to the streak or sets it back to 0.
      const int row = roll.Streak();
      const StreakRoll::Drawn drawn = roll.Draw(kCreatures);
      ASSERT_GE(drawn.id, one.first + (one.rises ? row : 0)) << one.name;
      ASSERT_LT(drawn.id, second.end + row) << one.name;
      const bool common = drawn.id < second.first;
      commons += common;
      beyond += drawn.id >= second.end;
      ASSERT_EQ(roll.Streak(), common ? row + 1 : 0) << one.name;
      longest = std::max(longest, roll.Streak());
      if (!common) {
        ASSERT_EQ(drawn.mutation, Brainrot_Mutation::Default) << one.name;
      }
    }
    EXPECT_GT(commons, one.rises ? 40 : 70) << one.name;
    EXPECT_LT(commons, one.rises ? 100 : 120) << one.name;
    EXPECT_GT(beyond, 0) << one.name;  // a row has brought something better
    // Where the floor rises, a start at 3 with the rare ones from 8 on allows 8 - 3 = 5 commons in
    // a row: the next draw begins at 3 + 5.
    EXPECT_LE(longest, one.rises ? second.first - one.first : 12) << one.name;
  }
}

TEST(GateBrainrot, ChangesThreeInTen) {
  TestScene scene;
  const auto& gate = Add<GateBrainrot>("gate", {});
  // Both ends of each band: 70 to 84, 85 to 94 and 95 to 99 make 15 + 10 + 5 = 30 rolls in a
  // hundred.
  const struct {
    int roll;
    Brainrot_Mutation mutation;
  } rows[] = {{0, Brainrot_Mutation::Default},  {69, Brainrot_Mutation::Default}, {70, Brainrot_Mutation::Emerald},
              {84, Brainrot_Mutation::Emerald}, {85, Brainrot_Mutation::Gold},    {94, Brainrot_Mutation::Gold},
              {95, Brainrot_Mutation::Blood},   {99, Brainrot_Mutation::Blood}};
  for (const auto& row : rows) EXPECT_EQ(gate.MutationFor(row.roll), row.mutation) << row.roll;
}

TEST(GateBrainrot, RunsLongerWithEachStart) {
  TestScene scene;
  auto& gate = Add<GateBrainrot>("gate", {.weather = 2});
  gate.StartMachine(2);
  scene.Run(100.4f);
  gate.StartMachine(2);
  EXPECT_EQ(gate.SecondsLeft(), 500);
  // Half a second short of the 500 it still runs; half a second past them it has stopped.
  scene.Run(499.5f);
  EXPECT_TRUE(gate.IsRunning());
  scene.Run(1);
  EXPECT_FALSE(gate.IsRunning());
  EXPECT_TRUE(gate.locked->Active());
}

}  // namespace
