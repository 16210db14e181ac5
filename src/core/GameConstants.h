/*
 * Holds the strings that events and labels share, and the pool of bot names. Event names come in
 * two sorts: fixed constants, and functions made by EVENT_NAME, which ask AnalyticsTracker for the
 * current place on each call. Their result therefore depends on when they are called. Parameter
 * keys and texts are constants; a few texts have numbered gaps that the caller must fill. What
 * changes while the program runs is the drawing of bot names and its counter.
 */
#pragma once

#include "core/AnalyticsTracker.h"
#include "engine/data/Texts.h"

#include <array>
#include <string>

// The words that the whole game shares: names of events and of their parameters, and texts that several modes show.
class GameConstants {
 public:
  static constexpr const char* GameName = "Wobble Yard";
  // Kept as text, so an ordinary string comparison would put 1.10 before 1.9.
  static constexpr const char* Version = "1.0";
  // The market scheme opens Android's store app instead of a web page, and the id has to be the
  // package name of the app.
  static constexpr const char* StorePage = "market://details?id=games.wobbleyard";

  // --- Parameters of events ---
  static constexpr const char* ParamMinigameIndex = "minigame_index";
  // These keys stand beside a value in an event's parameters. Reports tell them apart by their
  // text, so changing one splits its values from those logged before.
  static constexpr const char* ParamCheckpointIndex = "checkpoint_index";
  static constexpr const char* ParamRoomIndex = "room_index";
  static constexpr const char* ParamRebirthIndex = "rebirth_index";
  static constexpr const char* ParamRebirthLevel = "rebirth_level";
  // Begins with a capital, unlike the keys around it, so it has to be matched in just this form.
  static constexpr const char* ParamRebirth = "Rebirth";
  static constexpr const char* ParamSlotId = "slot_id";
  static constexpr const char* ParamTrainingType = "training_type";
  static constexpr const char* ParamBaseLevel = "base_level";
  // SkinZone sends the number of the skin under this key: for skin 4 the value is 4.
  static constexpr const char* ParamValueIndex = "value_index";
  static constexpr const char* ParamZoneIndex = "zone_index";
  static constexpr const char* ParamReturnStatus = "return_status";
  static constexpr const char* ParamDateIndex = "date_index";
  static constexpr const char* ParamBuffIndex = "buff_index";
  static constexpr const char* ParamPlacement = "placement";
  // Written without an underscore, unlike the other keys of two words.
  static constexpr const char* ParamErrorMsg = "errormsg";
  // AnalyticsTracker sends the minutes under it as text: with its default of 5 first "5", then
  // "10".
  static constexpr const char* ParamTime = "time";
  // The same key as a std::string, made anew on each call.
  static std::string BuffIndexParam() { return ParamBuffIndex; }

  // --- Events; {0} is where they happen, at the moment of logging ---
  static constexpr const char* EventStartGame = "start_game";
  // Has no gap for the place, so the name is the same in every mini-game.
  static constexpr const char* EventReplayGame = "replay_game";
  static constexpr const char* EventRewardedSteal = "rw_pilferix";

// Each use makes a static function named by the first argument. The third is pasted between Get
// and LogName, so it must be Game or Location, the two for which AnalyticsTracker has such a
// function. They differ only at home: there Game gives the name of the first mini-game, and
// Location gives "home". The name is put together on each call, so one that is stored goes stale
// when the player changes games.
#define EVENT_NAME(operation, text, Place) \
  static std::string operation() { return Format(text, AnalyticsTracker::Get##Place##LogName()); }
  // In a mini-game whose log name is "tower" the first of these gives
  // "player_take_reward_game_tower". At home, the wing shop's event, which uses Location, ends in
  // "_home", while the skin event of the map, which uses Game, carries the first mini-game's name.
  // RewardedDoubleTrainingEventName has no {0}, so the place doesn't show in it. An event that can
  // happen at home needs Location if that is to be seen.
  EVENT_NAME(EventTakeReward, "player_take_reward_game_{0}", Game)
  EVENT_NAME(EventItemShopRewarded, "rw_item_shop_{0}", Game)
  EVENT_NAME(EventItemShopBuy, "buy_item_shop_{0}", Game)
  EVENT_NAME(EventItemMap, "item_map_{0}", Game)
  EVENT_NAME(RebirthEventName, "player_rebirth_game_{0}", Game)
  EVENT_NAME(SpeedLevelEventName, "player_speed_level_game_{0}", Game)
  EVENT_NAME(RewardedRebirthEventName, "rw_rebirth_game_{0}", Game)
  EVENT_NAME(RewardedDoubleTrainingEventName, "rw_x2_training", Location)
  EVENT_NAME(RewardedBuySkinInShopEventName, "rw_buy_skin_in_shop_{0}", Location)
  EVENT_NAME(RewardedBuyBrainrotSkinInShopEventName, "rw_buy_brainrot_skin_in_shop_{0}", Location)
  EVENT_NAME(RewardedBuySkinInMapEventName, "rw_buy_skin_in_map_game_{0}", Game)
  EVENT_NAME(RewardedBuyWingInShopEventName, "rw_buy_wing_in_shop_{0}", Location)
  EVENT_NAME(RewardedBuyPetEventName, "rw_buy_pet_game_{0}", Game)
  EVENT_NAME(BuyPetWithGemEventName, "buy_pet_with_gem_game_{0}", Game)
  EVENT_NAME(CheckpointReachedEventName, "player_checkpoint_reached_game_{0}", Game)
  EVENT_NAME(RoomReachedEventName, "player_room_reached_game_{0}", Game)
  EVENT_NAME(RewardedBuyCheckpointEventName, "rw_player_buy_checkpoint_game_{0}", Game)
  EVENT_NAME(RewardedTeleportNextRoomEventName, "rw_tp_next_room_game_{0}", Game)
  EVENT_NAME(RewardedSkipCheckpointEventName, "rw_skip_checkpoint_game_{0}", Game)
  EVENT_NAME(RewardedRevivalEventName, "rw_revival_player_game_{0}", Game)
  EVENT_NAME(BuyUpgradableEventName, "buy_upgradable_game_{0}", Game)
  EVENT_NAME(RewardedBuyUpgradableEventName, "rw_buy_upgradable_game_{0}", Game)
  EVENT_NAME(PlayerDeadEventName, "player_dead_game_{0}", Game)
  EVENT_NAME(TakeCupEventName, "take_cup_game_{0}", Game)
  EVENT_NAME(RewardedUnlockBaseEnemyEventName, "rw_unlock_base_enemy_game_{0}", Game)
  EVENT_NAME(RewardedBuyMountInShopEventName, "rw_buy_mount_in_shop_game_{0}", Location)
  EVENT_NAME(RewardedBuyMountInMapEventName, "rw_buy_mount_in_map_game_{0}", Location)
  EVENT_NAME(RewardedBuyWeaponInShopEventName, "rw_buy_weapon_in_shop_game_{0}", Location)
  EVENT_NAME(RewardedBuyWeaponInMapEventName, "rw_buy_weapon_in_map_game_{0}", Location)
  EVENT_NAME(RewardedRestockEventName, "rw_restock_game_{0}", Game)
  EVENT_NAME(RewardedTeleportEventName, "rw_teleport_game_{0}", Game)
  EVENT_NAME(RewardedBuyBaseSkinInShopEventName, "rw_buy_base_skin_shop_game_{0}", Location)
  EVENT_NAME(RewardedBuyBaseSkinInMapEventName, "rw_buy_base_skin_map_game_{0}", Location)
  EVENT_NAME(RewardedUnlockGateEventName, "rw_unlock_gate_game_{0}", Location)
  EVENT_NAME(RewardedTeleportHomeEventName, "rw_teleport_home_game_{0}", Location)
  EVENT_NAME(RewardedUnlockBaseSlotEventName, "rw_unlock_base_slot_game_{0}", Location)
  EVENT_NAME(RewardedLockBaseEventName, "rw_lock_base_game_{0}", Location)
  EVENT_NAME(RewardedLuckyBlockEventName, "rw_lucky_block_game_{0}", Game)
  EVENT_NAME(RewardedCraftingMachineEventName, "rw_crafting_machine_game_{0}", Game)
  EVENT_NAME(TradeItemEventName, "trade_item_game_{0}", Game)
  EVENT_NAME(RewardedTradeItemEventName, "rw_trade_item_game_{0}", Game)
  EVENT_NAME(RewardedSellItemEventName, "rw_sell_item_game_{0}", Game)
  EVENT_NAME(TrainingEventName, "training_game_{0}", Game)
  EVENT_NAME(RewardedTrainingEventName, "rw_training_game_{0}", Game)
  EVENT_NAME(UpgradeBaseWithCoinEventName, "upgrade_base_with_coin_game_{0}", Game)
  EVENT_NAME(RewardedUpgradeBaseEventName, "rw_upgrade_base_game_{0}", Game)
  EVENT_NAME(RewardedBuffLuckEventName, "rw_buff_luck_game_{0}", Game)
  EVENT_NAME(RewardedBootsMoneyEventName, "rw_boots_money_game_game_{0}", Game)
  EVENT_NAME(RewardedSpeedEventName, "rw_speed_game_{0}", Game)
  EVENT_NAME(RewardedBuyTreadmillEventName, "rw_buy_treadmill_game_{0}", Game)
  EVENT_NAME(RewardedBuyTreadmillInCheckpointEventName, "rw_buy_treadmill_in_cp_game_{0}", Game)
  EVENT_NAME(RewardedDoubleCupEventName, "rw_x2_cup_game_{0}", Game)
  EVENT_NAME(StartTutorialEventName, "start_tutorial_game_{0}", Game)
  EVENT_NAME(CompleteTutorialEventName, "complete_tutorial_game_{0}", Game)
  EVENT_NAME(PlayerKickEventName, "player_kick_game_{0}", Game)
  EVENT_NAME(LuckyBlockDropEventName, "player_luck_block_drop_game_{0}", Game)
  EVENT_NAME(BrainrotReturnStatusEventName, "brainrot_return_status_game_{0}", Game)
  EVENT_NAME(StartEventEventName, "start_event_game_{0}", Game)
  EVENT_NAME(EndEventEventName, "end_event_game_{0}", Game)
  EVENT_NAME(RewardedSkipEventEventName, "rw_skip_event_game_{0}", Game)
  EVENT_NAME(CompleteQuestEventName, "complete_quest_{0}", Game)
  EVENT_NAME(StartDayEventName, "start_day_game_{0}", Game)
  EVENT_NAME(StartNightEventName, "start_night_game_{0}", Game)
#undef EVENT_NAME

  // --- Texts for the player ---
  static constexpr const char* TextMachineRunning = "Machine is running, sky effect is activated";
  static constexpr const char* TextNotEligibleForRebirth = "You are not eligible for rebirth!";
  static constexpr const char* TextBuy = "BUY";
  static constexpr const char* TextSell = "SELL";
  static constexpr const char* TextSteal = "STEAL";
  // The dollar sign stands outside the gaps, so the values must come without it: 12 and K become
  // $12K. The colour tag covers the amount alone, not the words before it.
  static constexpr const char* TextOfflineCashFormat = "(Offline Cash: <color=green>${0}{1}</color>)";
  // Filled with 3, it reads CASH MULTI x3; the x is already there.
  static constexpr const char* TextCashMultiFormat = "CASH MULTI x{0}";
  static constexpr const char* TextBaseLocked = "BASE IS LOCKED!";
  static constexpr const char* TextNeedMonsterInBase = "You need Monster in base!";
  static constexpr const char* TextNeedStorage = "You need more storage space to buy Monster!";
  static constexpr const char* TextNeedMoney = "You need more Money to buy item!";
  static constexpr const char* TextMonsterStolen = "Your monster is being stolen!";
  static constexpr const char* TextPurchaseFailed = "Purchase failed! Try again!";
  static constexpr const char* TextComingSoon = "Coming soon!";
  static constexpr const char* TextCantOpen = "Oops, that game won't open!";
  static constexpr const char* TextBetterWithSound = "Better with sound!";
  static constexpr const char* TextAdBreak = "Short break!";
  static constexpr const char* TextWelcomeBack = "Welcome back!";
  static constexpr const char* TextRateTitle = "Having fun?";
  static constexpr const char* TextRate = "Do you want to rate the game? It helps us a lot!";
  static constexpr const char* TextRateStars = "How do you like it?";
  // The line break belongs to the text, so its label needs room for two lines.
  static constexpr const char* TextRateFeedback = "Thank you!\nWe'll make it better.";
  static constexpr const char* TextReview = "Your rating";
  static constexpr const char* TextPrivacy = "Your privacy";
  // Asks only whether advertisements may be picked to suit the player; the wording doesn't offer a
  // game without them.
  static constexpr const char* TextConsent =
      "The game is free because it shows advertisements. May they be picked to suit you?";
  // The four reminders have no gaps and name no mini-game, so they can be shown as they stand,
  // whatever was played last.
  static constexpr const char* ReminderFriends = "Your friends in the yard are waiting. Come and play!";
  static constexpr const char* ReminderRound = "Time for a quick round?";
  static constexpr const char* ReminderLuck = "Feeling lucky? Find out!";
  static constexpr const char* ReminderRecord = "Can you beat your best today?";
  // A function, unlike the texts above, so it is called and hands out a new string.
  static std::string NoAdsAvailableText() { return "No ads available!"; }
  // Defined in the source file, which spares those who include this header UINotify.h. Does
  // nothing while there is no notifier.
  static void ShowWatchVideoFailedToast();

  // The tile of a texture that a renderer shows.
  static constexpr const char* UvIndexProperty = "_UVIndex";

  // --- Names of bots ---
  static constexpr std::array<const char*, 30> BotNames = {
      "ALEX", "BLAKE",  "CHRIS",  "DANNY",  "ELLA",   "FINN",  "GRACE", "HUNTER", "IVY",    "JACK",
      "KATE", "LEO",    "MIA",    "NICK",   "OLIVIA", "PETER", "QUINN", "RYAN",   "SOPHIE", "TYLER",
      "UMA",  "VICTOR", "WILLOW", "XANDER", "YARA",   "ZACK",  "LUNA",  "NOAH",   "BELLA",  "JAYDEN"};
  // Goes up by one with each draw and isn't set back when the pool is refilled: after 31 draws it
  // is 31, while 29 names are left in the pool.
  static inline int BotNamesDrawn = 0;
  // All callers share one pool, so bots of different modes get different names too, as long as no
  // more than 30 are drawn. A refill forgets what came before: the 31st name may be the same as
  // the 30th. The pool is changed without a lock, so draws must not run on several threads at
  // once.
  static std::string DrawBotName();  // none comes again before all have come
};
