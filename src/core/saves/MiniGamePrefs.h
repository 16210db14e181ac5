/*
 * Keeps money, progress, and owned and selected items apart for each mini-game. The named
 * accessors pair a fixed key with a scope: most take Here(), the mini-game that is current at the
 * moment of the call, while those for skins and wings let the caller name the scope. They lead to
 * the For methods above them, or come from STORED_PER_GAME, which reaches the same form of key
 * through Scoped(). GamePrefs::CurrentMinigame therefore has to be set before they are used, or
 * values are read from and written to another game's keys.
 */
#pragma once

#include "core/saves/GamePrefs.h"

#include <string>

// What is kept once for each mini-game, or for each shop: its key carries the scope, as a rule the current mini-game.
// Flag texts hold a mark for each item, '1' for an owned one, and grow as needed.
class MiniGamePrefs {
 public:
  static constexpr char kUnset = kUnsetMark;
  // Counts only when a flag text is first made. A stored text comes back with the length it has,
  // so a larger number here doesn't lengthen the texts players already have; ReplaceCharAt does
  // that when a mark is set.
  static constexpr int kFlags = 65;  // marks in a new flag text

  // --- Any value ---
  static std::string KeyFor(const std::string& key, int scope) { return ScopedKey(key, scope); }
  static int GetIntFor(const std::string& key, int scope, int absent);
  static void SetIntFor(const std::string& key, int scope, int value);
  static double GetDoubleFor(const std::string& key, int scope, const std::string& absent);  // 0 for no number
  static void SetDoubleFor(const std::string& key, int scope, double value);
  static std::string GetTextFor(const std::string& key, int scope, const std::string& absent);
  static void SetTextFor(const std::string& key, int scope, const std::string& text);
  static void SetTextFor2(const std::string& key, int scope, const std::string& text) { SetTextFor(key, scope, text); }
  // Reading can write: where nothing is stored yet, LoadFlags saves the new text before returning
  // it.
  static std::string GetFlagsFor(const std::string& key, int scope, int length = kFlags);
  static std::string GetFlagString(const std::string& fullKey, int length) { return LoadFlags(fullKey, length); }
  // Adds no scope. To reach a mini-game's value, pass a key made by KeyFor, such as "pets#3" for
  // "pets" in scope 3.
  static void SetTextRaw(const std::string& fullKey, const std::string& text);
  // As GamePrefs::ReplaceAt, but a text that is too short is filled up first.
  static std::string ReplaceCharAt(std::string text, int index, int count, const std::string& replacement);

  // --- Money ---
  static double GetCoins(const std::string& absent) { return GetDoubleFor("coins", Here(), absent); }
  static void SetCoins(double coins) { SetDoubleFor("coins", Here(), coins); }
  static double GetCups() { return GetDoubleFor("cups", Here(), "0"); }
  // A NaN never gets here into the store: SetDoubleFor drops it and the former amount stays. The
  // same holds for the other setters of this group.
  static void SetCups(double cups) { SetDoubleFor("cups", Here(), cups); }
  static double GetGems() { return GetDoubleFor("gems", Here(), "0"); }
  static void SetGems(double gems) { SetDoubleFor("gems", Here(), gems); }
  static double GetPeakMoney() { return GetDoubleFor("peak_money", Here(), "0"); }
  // Stores what it is given, a lower sum too, so it is for the caller to compare with GetPeakMoney
  // first.
  static void SetPeakMoney(double money) { SetDoubleFor("peak_money", Here(), money); }

  // --- Progress in the current mini-game ---
  STORED_PER_GAME(int, GetTimedRewardSeconds, SetTimedRewardSeconds, "timed_reward_seconds", 3600)
  STORED_PER_GAME(int, GetCurrentMap, SetCurrentMap, "map", 0)
  static bool IsMapUnlocked(int map) { return GetIntFor(MapKey(map), Here(), 0) != 0; }
  // Each map has a key of its own, "map_unlocked/2#5" for map 2 in mini-game 5. A value other than
  // 0 reads as unlocked.
  static void SetMapUnlocked(int map, int unlocked) { SetIntFor(MapKey(map), Here(), unlocked); }
  STORED_PER_GAME(std::string, GetLastSeenTime, SetLastSeenTime, "last_seen", "")
  STORED_PER_GAME(bool, IsFirstEggGuideDone, SetFirstEggGuideDone, "first_egg_guide", false)
  STORED_PER_GAME(int, GetPlayDays, SetPlayDays, "play_days", 1)
  static int GetPetSlot(int row, int column) { return GetIntFor(PetKey(row, column), Here(), 0); }
  // Row and column are parted by a slash in the key, so that row 1, column 12 and row 11, column 2
  // don't meet in one value.
  static void SetPetSlot(int row, int column, int pet) { SetIntFor(PetKey(row, column), Here(), pet); }

  // --- Ownership ---
  static std::string GetTimedRewardStates() { return GetFlagsFor("timed_rewards", Here()); }
  static void SetTimedRewardStates(const std::string& states) { SetTextFor("timed_rewards", Here(), states); }
  static std::string GetOwnedPetFlags() { return GetFlagsFor("pets", Here()); }
  static void SetOwnedPetFlags(const std::string& flags) { SetTextFor("pets", Here(), flags); }
  // With nothing stored, skin 0 is selected, whereas the wing and trail getters give -1. A caller
  // that uses those as an index into the flags has to check for it first.
  static int GetSelectedSkin(int scope) { return GetIntFor("skin", scope, 0); }
  static void SetSelectedSkin(int skin, int scope) { SetIntFor("skin", scope, skin); }
  // The keys differ by one letter: "skin" holds the selected number, "skins" the marks of the
  // owned ones. Wings and trails follow the same pattern.
  static std::string GetOwnedSkinFlags(int scope) { return GetFlagsFor("skins", scope); }
  static void SetOwnedSkinFlags(const std::string& flags, int scope) { SetTextFor("skins", scope, flags); }
  static int GetSelectedWing(int scope) { return GetIntFor("wing", scope, -1); }
  static void SetSelectedWing(int wing, int scope) { SetIntFor("wing", scope, wing); }
  static std::string GetOwnedWingFlags(int scope) { return GetFlagsFor("wings", scope); }
  static void SetOwnedWingFlags(const std::string& flags, int scope) { SetTextFor("wings", scope, flags); }
  // A trail depends on the shop and on the current mini-game: the shop goes into the key and the
  // mini-game is the scope, so shop 2 in mini-game 5 gives "trail/2#5".
  static int GetSelectedTrail(int shop) { return GetIntFor(ShopKey("trail", shop), Here(), -1); }
  static void SetSelectedTrail(int trail, int shop) { SetIntFor(ShopKey("trail", shop), Here(), trail); }
  static std::string GetOwnedTrailFlags(int shop) { return GetFlagsFor(ShopKey("trails", shop), Here()); }
  static void SetOwnedTrailFlags(const std::string& flags, int shop) {
    SetTextFor(ShopKey("trails", shop), Here(), flags);
  }

 private:
  // Read anew at each call, so the same getter answers for another game as soon as CurrentMinigame
  // changes.
  static int Here() { return GamePrefs::CurrentMinigame; }
  // STORED_PER_GAME calls this by name, so it has to stay even though no method written out here
  // uses it.
  static std::string Scoped(const char* key) { return KeyFor(key, Here()); }
  static std::string MapKey(int map) { return fmt::format("map_unlocked/{}", map); }
  static std::string PetKey(int row, int column) { return fmt::format("pet_slot/{}/{}", row, column); }
  static std::string ShopKey(const char* key, int shop) { return fmt::format("{}/{}", key, shop); }
};
