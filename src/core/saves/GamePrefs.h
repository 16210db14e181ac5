/*
 * Gives each remembered value a typed getter and setter over a text key, with a default for when
 * nothing is stored. The STORED lines declare the simple ones; values that have to be packed,
 * checked or scoped are declared by hand and defined in the source file. CurrentMinigame is state
 * shared by the values kept for each mini-game: change it, and the same call reaches another
 * value, so set it before you read or write them. A key is the only link to what players have
 * stored already, so renaming one loses their value.
 */
#pragma once

#include "core/saves/StoredValues.h"
#include "ui/Brainrot_Mutation.h"

#include <string>

// A brainrot as it is kept in a slot or on the player's back.
struct BrainrotRecord {
  // A default record is what the slot getters return for a negative index, for a text of the wrong
  // shape and for an id that is no number, so test the id to see whether a slot is empty. The
  // comparison below takes in all four fields: two records with id -1 but different levels aren't
  // equal.
  int id = -1;  // -1: empty
  Brainrot_Mutation mutation = Brainrot_Mutation::Default;
  int level = 0;
  Brainrot_EventAdminType eventType = Brainrot_EventAdminType::None;
  bool operator==(const BrainrotRecord&) const = default;
};

// The door to everything that the game remembers between runs, but for the collections and currencies that
// MiniGamePrefs keeps for each mini-game. Every setter writes at once, every getter reads anew: keep what you need
// in every frame.
class GamePrefs {
 public:
  // The mini-game whose values are read and written: 0 when the program starts, -1 at home after a mini-game.
  static inline int CurrentMinigame = 0;

  // --- Set from afar; each is a key of the remote configuration ---
  STORED(bool, IsAdsOn, SetAdsOn, "on_off_ads", true)
  STORED(bool, IsAppOpenAdOn, SetAppOpenAdOn, "open_ad_on_off", true)
  STORED(bool, IsAppOpenAdOnFirstOpen, SetAppOpenAdOnFirstOpen, "show_open_ads_first_open", false)
  STORED(bool, IsResumeAdOn, SetResumeAdOn, "resume_ads", true)
  STORED(int, GetAppOpenAdCappingTime, SetAppOpenAdCappingTime, "open_ads_capping_time", 25)
  STORED(bool, IsBannerOn, SetBannerOn, "banner_ad_on_off", true)
  STORED(bool, IsInterstitialOn, SetInterstitialOn, "inter_ad_on_off", true)
  STORED(int, GetNoInterDurationFirstOpen, SetNoInterDurationFirstOpen, "no_inter_duration_1st_open", 40)
  STORED(int, GetNoInterDurationSecondOpen, SetNoInterDurationSecondOpen, "no_inter_duration_2nd_open", 30)
  STORED(int, GetInterCappingTime, SetInterCappingTime, "inter_capping_time", 35)
  STORED(bool, IsMrecOn, SetMrecOn, "mrec_ad_on_off", true)
  STORED(bool, IsAdsBreakOn, SetAdsBreakOn, "on_off_ads_break", true)
  STORED(int, GetAdsBreakTime, SetAdsBreakTime, "ads_break_time", 35)
  STORED(bool, IsAfkAdsOn, SetAfkAdsOn, "on_off_ads_afk", true)
  STORED(int, GetAfkInterCappingTime, SetAfkInterCappingTime, "afk_inter_capping_time", 25)
  STORED(bool, IsNoInternetCheckOn, SetNoInternetCheckOn, "on_off_no_internet", true)
  STORED(bool, IsBannerInLoadingOn, SetBannerInLoadingOn, "on_off_banner_in_loading", true)
  STORED(bool, IsAppUpdateCheckOn, SetAppUpdateCheckOn, "app_update_on_off", true)
  STORED(std::string, GetAppUpdateMinVersion, SetAppUpdateMinVersion, "app_update_min_version", "1.0")
  STORED(bool, IsHighEngagementOn, SetHighEngagementOn, "user_highly_engagement_on_off", false)
  STORED(int, GetHighEngagementTime, SetHighEngagementTime, "user_highly_engagement_time", 5)  // minutes
  STORED(int, GetHighEngagementDuration, SetHighEngagementDuration, "user_highly_engagement_duration", 40)
  STORED(int, GetDelayCall, SetDelayCall, "delay_call", 1000)  // milliseconds
  STORED(std::string, GetAppOpenAdId, SetAppOpenAdId, "open_ad_id", "app-open")
  STORED(bool, IsRewardButtonOn, SetRewardButtonOn, "on_off_reward_button", true)
  STORED(bool, IsRateOn, SetRateOn, "on_off_rate", false)

  // --- The application and its settings ---
  STORED(int, GetOpenCount, SetOpenCount, "open_count", 0)
  STORED_READ_ONLY(int, GetLoadingTime, "loading_time", 9)
  STORED(bool, IsRated, SetRated, "rated", false)
  STORED(bool, HasLaunchedMiniGame, SetLaunchedMiniGame, "launched_a_mini_game", false)
  STORED(int, GetAdsManagerCounter, SetAdsManagerCounter, "ads_manager_counter", 0)
  STORED(bool, IsMusicOn, SetMusicOn, "music", true)
  STORED(bool, IsSoundOn, SetSoundOn, "sound", true)
  STORED(bool, IsVibrationOn, SetVibrationOn, "vibration", true)
  STORED(float, GetCameraSensitivity, SetCameraSensitivity, "camera_sensitivity", 0.025f)
  STORED(std::string, GetConsentAnswer, SetConsentAnswer, "consent", "")  // none yet
  STORED(std::string, GetPlannedNotifications, SetPlannedNotifications, "notifications", "")
  STORED(std::string, GetPlayerName, SetPlayerName, "player_name", "")
  STORED_READ_ONLY(int, GetSettingsIntA, "settings_a", 0)
  STORED(int, GetSettingsIntB, SetSettingsIntB, "settings_b", 0)

  // --- For each mini-game ---
  STORED_PER_GAME(int, GetTutorialStep, SetTutorialStep, "tutorial_step", 0)
  STORED_PER_GAME(int, GetQuestIndex, SetQuestIndex, "quest", 0)
  STORED_PER_GAME(int, GetRebirthCount, SetRebirthCount, "rebirths", 0)
  STORED_PER_GAME(int, GetSpeedLevel, SetSpeedLevel, "speed_level", 0)
  STORED_PER_GAME(std::string, GetGearSaveJson, SetGearSaveJson, "gears", "")
  STORED_PER_GAME(std::string, GetDamagedGearSaveJson, SetDamagedGearSaveJson, "gears_damaged", "")
  STORED_PER_GAME(std::string, GetPickaxeSaveJson, SetPickaxeSaveJson, "pickaxes", "")
  STORED_PER_GAME(int, GetBaseSlotCount, SetBaseSlotCount, "base_slots", -1)  // -1: not set yet
  STORED_PER_GAME(int, GetBaseHighestFloor, SetBaseHighestFloor, "base_highest_floor", 0)
  STORED_PER_GAME(int, GetHeldBrainrotCount, SetHeldBrainrotCount, "held_brainrots", 0)
  static std::string GetBossBaseUnlockFlags();
  // Replaces the whole text for the current mini-game. To change one flag, read the text, pass it
  // through ReplaceAt with a count of 1, and write the result back.
  static void SetBossBaseUnlockFlags(const std::string& flags);

  // Brainrots in the slots of the player's base and on the player's back. Below 0 there is nothing.
  static BrainrotRecord GetBaseSlotRecord(int index);
  // This also clears a slot: a default record is stored with id -1 and reads back as empty. A
  // negative index writes nothing and gives no sign of it.
  static void SetBaseSlotRecord(int index, const BrainrotRecord& record);
  // Doesn't look at GetHeldBrainrotCount: an index past the count still returns whatever was last
  // written there, so callers have to stop at the count themselves.
  static BrainrotRecord GetHeldBrainrotRecord(int index);
  // Leaves the stored count as it is; who adds or drops a brainrot has to set both, or the two
  // disagree after a restart.
  static void SetHeldBrainrotRecord(int index, const BrainrotRecord& record);

  // --- Base stealing ---
  static int64_t GetPilferixMoney();
  // A negative amount is dropped and the earlier one stays: with 500 stored, paying 700 by setting
  // -200 leaves the player his 500. So compare with the price before you pay. Zero is kept.
  static void SetPilferixMoney(int64_t money);  // less than nothing isn't kept
  // Declared with STORED and not with STORED_PER_GAME: this value and those after it in this
  // section don't depend on CurrentMinigame.
  STORED(int, GetBaseLockTime, SetBaseLockTime, "pilferix_base_lock_time", 60)
  STORED(int, GetPilferixRebirthCount, SetPilferixRebirthCount, "pilferix_rebirths", 0)
  STORED(float, GetPilferixIncomeMultiplier, SetPilferixIncomeMultiplier, "pilferix_income_multiplier", 1.0f)
  STORED(bool, IsPilferixFirstLaunch, SetPilferixFirstLaunch, "pilferix_first_launch", true)
  STORED_MARK(IsPilferixTutorialDone, SetPilferixTutorialDone, "pilferix_tutorial")
  STORED_MARK(IsRewardSlotUnlocked, SetRewardSlotUnlocked, "pilferix_reward_slot")
  static BrainrotRecord GetPilferixBaseSlot(int index);  // only its id and mutation are kept
  // Takes two numbers and no record, as the rest would be lost: a brainrot with id 7, mutation 2
  // and level 5 is stored as "7_2" and comes back with level 0. Comparing it with the original by
  // == then fails.
  static void SetPilferixBaseSlot(int index, int id, int mutation);
  static std::string GetBrainrotShopOwnedFlags();
  // The text is replaced as a whole, so start from a fresh read: if two changes are made to the
  // same old copy, the second write undoes the first.
  static void SetBrainrotShopOwnedFlags(const std::string& flags);
  // Stores the id as it comes, without a look at the owned flags; the caller has to know that the
  // player owns it.
  static void SetBrainrotShopEquippedId(int id) { SaveValue("pilferix_brainrot_equipped", id); }
  static std::string GetMountShopOwnedFlags();
  // Mounts have a key of their own, so the same position in the two shops' texts stands for
  // separate purchases.
  static void SetMountShopOwnedFlags(const std::string& flags);
  // Reads 0 both before the first choice and after 0 was stored, so it can't tell the two apart.
  // Buying a mount doesn't change it: the owned flags are a separate value.
  STORED(int, GetEquippedMountId, SetEquippedMountId, "pilferix_mount", 0)
  STORED(std::string, GetPilferixCollectionText, SetPilferixCollectionText, "pilferix_collection", "")
  STORED(std::string, GetPilferixLastExitTime, SetPilferixLastExitTime, "pilferix_last_exit", "")

  // --- Lucky Block ---
  STORED_READ_ONLY(int, GetLuckyEventDuration, "lucky_event_seconds", 420)
  STORED(int, GetLuckyTutorialProgress, SetLuckyTutorialProgress, "lucky_tutorial", 0)
  STORED(int, GetLuckyRebirthCount, SetLuckyRebirthCount, "lucky_rebirths", 0)
  STORED(int, GetLuckyEquippedPickaxe, SetLuckyEquippedPickaxe, "lucky_pickaxe", 0)
  STORED_READ_ONLY(int, GetCelestialEventInterval, "celestial_event_seconds", 300)
  STORED_READ_ONLY(int, GetVolcanicEventInterval, "volcanic_event_seconds", 300)
  STORED_READ_ONLY(int, GetAdminAbuseInterval, "admin_event_seconds", 420)

  // --- School and floor races ---
  STORED(float, GetSchoolSpeed, SetSchoolSpeed, "school_speed", 0.0f)
  STORED(float, GetSchoolEnergy, SetSchoolEnergy, "school_energy", 1000.0f)
  STORED(int, GetSchoolCurrentMap, SetSchoolCurrentMap, "school_map", 0)
  STORED(int, GetSchoolRebirthCount, SetSchoolRebirthCount, "school_rebirths", 0)
  STORED(int, GetSchoolExtraInt, SetSchoolExtraInt, "school_extra", 0)
  STORED_PER(int, std::string, GetSchoolCheckpointFlags, SetSchoolCheckpointFlags, "school_checkpoints", "")
  STORED_MARK(IsMapUnlocked, SetMapUnlocked, "map_unlocked")
  STORED(int, GetFloorCurrentMap, SetFloorCurrentMap, "floor_map", 0)
  STORED(int, GetFloorTrainingLevel, SetFloorTrainingLevel, "floor_training", 0)
  STORED_PER(int, float, GetFloorTrainedSpeed, SetFloorTrainedSpeed, "floor_speed", 0.0f)
  STORED(bool, HasTrainedForFloors, SetTrainedForFloors, "floor_has_trained", false)

  // --- Money run ---
  STORED(int, GetG67TutorialProgress, SetG67TutorialProgress, "g67_tutorial", 0)

  // --- Prison dig ---
  STORED(int, GetDigEnergy, SetDigEnergy, "dig_energy", 50)
  STORED(int, GetDigMaxEnergy, SetDigMaxEnergy, "dig_max_energy", 100)
  STORED(int, GetDigBagLevel, SetDigBagLevel, "dig_bag", 0)
  STORED(int, GetDigShovelLevel, SetDigShovelLevel, "dig_shovel", 0)
  STORED(int, GetDigDay, SetDigDay, "dig_day", 0)
  STORED(int, GetDigDayPart, SetDigDayPart, "dig_day_part", 0)
  STORED(int, GetDigLastDayStartLogged, SetDigLastDayStartLogged, "dig_day_start_logged", -1)
  STORED(int, GetDigLastDayEndLogged, SetDigLastDayEndLogged, "dig_day_end_logged", -1)
  STORED(int, GetDigTutorialProgress, SetDigTutorialProgress, "dig_tutorial", 0)
  STORED(bool, HasDigLookedAbout, SetDigLookedAbout, "dig_looked_about", false)
  STORED(bool, GetDigGrantLastItemFlag, SetDigGrantLastItemFlag, "dig_grant_last_item", false)
  STORED_PER(int, int, GetDigItemState, SetDigItemState, "dig_item", 0)
  STORED_PER(int, int, GetDigFoodCount, SetDigFoodCount, "dig_food", 0)
  STORED(std::string, GetDigOwnedTools, SetDigOwnedTools, "dig_tools", kDigFirstTools)
  STORED(std::string, GetDigTunnel, SetDigTunnel, "dig_tunnel", "")

  // --- Courses ---
  STORED_PER(std::string, int, GetSavedCheckpoint, SetSavedCheckpoint, "checkpoint", 0)

  // The text with `count` characters from `index` on replaced.
  static std::string ReplaceAt(const std::string& text, int index, int count, const std::string& replacement);

 private:
  // The default of GetDigOwnedTools. It counts only while nothing is stored under "dig_tools", so
  // a change here reaches new players and not those who have saved their tools. Whoever reads the
  // stored text reads this one too, so it must keep the same shape.
  static constexpr const char* kDigFirstTools = "0,50";  // shovel and bag
  static std::string Scoped(const char* key);
};
