/*
 * Checks what saved values read as when they are missing, damaged, out of range or belong to
 * another mini-game. GamePrefs and MiniGamePrefs both rest on Store, and
 * GamePrefs::CurrentMinigame decides whose values some of them touch. Prefs closes the store
 * around each test, so that one test's values don't show up in the next.
 */
#include "core/saves/GamePrefs.h"
#include "core/saves/MiniGamePrefs.h"

#include <gtest/gtest.h>
#include <limits>

namespace {

class Prefs : public testing::Test {
 protected:
  Prefs() { Store::Close(); }
  ~Prefs() override {
    Store::Close();
    // A static, which would otherwise carry the last game's number into other tests.
    GamePrefs::CurrentMinigame = 0;
  }
};

// Getters and setters are made from one line each, so a sample of every kind shows them all.
TEST_F(Prefs, AFreshDeviceReadsTheDefaults) {
  EXPECT_TRUE(GamePrefs::IsAdsOn());
  EXPECT_FALSE(GamePrefs::IsAppOpenAdOnFirstOpen());
  EXPECT_EQ(GamePrefs::GetInterCappingTime(), 35);
  EXPECT_EQ(GamePrefs::GetLoadingTime(), 9);
  EXPECT_EQ(GamePrefs::GetCameraSensitivity(), 0.025f);
  EXPECT_EQ(GamePrefs::GetSchoolEnergy(), 1000);
  EXPECT_EQ(GamePrefs::GetBaseSlotCount(), -1);
  EXPECT_EQ(GamePrefs::GetDigLastDayStartLogged(), -1);
  EXPECT_EQ(MiniGamePrefs::GetSelectedWing(2), -1);
  EXPECT_EQ(MiniGamePrefs::GetPlayDays(), 1);
  EXPECT_EQ(MiniGamePrefs::GetCoins("250"), 250);
}

TEST_F(Prefs, EachMiniGameHasItsOwn) {
  for (int game : {3, 4, -1}) {
    GamePrefs::CurrentMinigame = game;
    // Each round must read 0 before it writes 13, 14 or 9; a shared value would show the round
    // before. Back in game 3 it is 13 again.
    EXPECT_EQ(GamePrefs::GetQuestIndex(), 0);
    GamePrefs::SetQuestIndex(game + 10);
    MiniGamePrefs::SetMapUnlocked(1, 1);
    EXPECT_FALSE(MiniGamePrefs::IsMapUnlocked(2));
  }
  GamePrefs::CurrentMinigame = 3;
  EXPECT_EQ(GamePrefs::GetQuestIndex(), 13);
  EXPECT_TRUE(MiniGamePrefs::IsMapUnlocked(1));
  MiniGamePrefs::SetLastSeenTime("now");
  EXPECT_EQ(MiniGamePrefs::GetLastSeenTime(), "now");
}

TEST_F(Prefs, BrainrotsThatCantBeReadLeaveTheSlotEmpty) {
  const BrainrotRecord gold{7, Brainrot_Mutation::Gold, 3, Brainrot_EventAdminType::Rainbow};
  GamePrefs::SetBaseSlotRecord(2, gold);
  EXPECT_EQ(GamePrefs::GetBaseSlotRecord(2), gold);
  GamePrefs::SetBaseSlotRecord(-1, gold);
  EXPECT_EQ(GamePrefs::GetBaseSlotRecord(-1).id, -1);

  // A record is id, mutation, a number and event, joined by underscores. Mutations may be names or
  // numbers, so 2 reads as Gold. An unreadable x or ? in the later parts falls back to its
  // default, but without an id or with three parts the slot is empty.
  const struct {
    const char* text;
    BrainrotRecord read;
  } cases[] = {
      {"7_Gold_3_Rainbow", gold},
      {"7_2_x_?", {.id = 7, .mutation = Brainrot_Mutation::Gold}},
      {"x_2_3_1", {}},
      {"7_2_3", {}},
      {"", {}},
  };
  for (const auto& [text, read] : cases) {
    Store::SetText("base_slot/2/0", text);
    EXPECT_EQ(GamePrefs::GetBaseSlotRecord(2), read) << text;
  }
  EXPECT_EQ(GamePrefs::GetPilferixBaseSlot(4).id, -1);
  GamePrefs::SetPilferixBaseSlot(4, 12, 3);
  EXPECT_EQ(GamePrefs::GetPilferixBaseSlot(4).mutation, Brainrot_Mutation::Blood);
}

TEST_F(Prefs, MoneySurvivesWhateverItIs) {
  // Compared exactly, so no digit may be lost on the way through the store.
  for (double money : {0.0, 2.5, 0.1, 1e300, 123456789.123, -4.0}) {
    MiniGamePrefs::SetCoins(money);
    EXPECT_EQ(MiniGamePrefs::GetCoins("1"), money);
  }
  MiniGamePrefs::SetCups(std::numeric_limits<double>::infinity());
  EXPECT_EQ(MiniGamePrefs::GetCups(), std::numeric_limits<double>::max());
  MiniGamePrefs::SetTextFor("gems", 0, "abc");
  EXPECT_EQ(MiniGamePrefs::GetGems(), 0);
  GamePrefs::SetPilferixMoney(9'000'000'000);
  // A negative amount is dropped and the old one stays; 9,000,000,000 also needs more than 32
  // bits.
  GamePrefs::SetPilferixMoney(-5);
  EXPECT_EQ(GamePrefs::GetPilferixMoney(), 9'000'000'000);
}

TEST_F(Prefs, FlagsAreMadeOnceAndGrow) {
  EXPECT_EQ(MiniGamePrefs::GetOwnedSkinFlags(1), std::string(65, '0'));
  EXPECT_EQ(GamePrefs::GetMountShopOwnedFlags(), std::string(50, '0'));
  EXPECT_EQ(GamePrefs::GetBossBaseUnlockFlags(), std::string(10, '0'));
  MiniGamePrefs::SetOwnedSkinFlags("0100", 1);
  EXPECT_EQ(MiniGamePrefs::GetOwnedSkinFlags(1), "0100");
  // ReplaceCharAt fills up with zeros to the index, giving seven characters for index 6; ReplaceAt
  // just appends, giving five.
  EXPECT_EQ(MiniGamePrefs::ReplaceCharAt("0000", 6, 1, "1"), "0000001");
  EXPECT_EQ(MiniGamePrefs::ReplaceCharAt("0000", 2, 1, "1"), "0010");
  EXPECT_EQ(GamePrefs::ReplaceAt("0000", 6, 1, "1"), "00001");
  EXPECT_EQ(GamePrefs::ReplaceAt("0100", -1, 1, "1"), "0100") << "nothing was chosen";
  EXPECT_EQ(MiniGamePrefs::ReplaceCharAt("0100", -1, 1, "1"), "0100");
}

}  // namespace
