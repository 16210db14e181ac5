#pragma once

#include "engine/objects/Component.h"

#include <functional>

class AdAdapterBase;
class AdNetworkMediation;

// Where in the game an advertisement is asked for.
// clang-format off
enum class where {
  inter_brainrot_buy, inter_brainrot_shop_popup, inter_ad_break, inter_player_respawn, inter_checkpoint_reached,
  inter_back_home, rw_x2_tranining, rw_skip_event, rw_restock, rw_buy_item, rw_buy_trail, rw_buy_treadmill,
  rw_teleport, rw_buy_pet, rw_free, rw_auto_hatch_egg, rw_unlocked_vip_zone, rw_revival, rw_rebirth,
  inter_close_popup, inter_afk, rw_jetpack, rw_skip_checkpoint, rw_buy_skin, rw_buy_wing, rw_boost_speed,
  rw_boost_energy, rw_double_reward, rw_shield, rw_free_spin, rw_stamina, rw_auto_climb, rw_adventure_game_buff,
  rw_buff_luck, rw_dig_prison_open_door, rw_dig_prison_open_lock, rw_dig_prison_refill_energy,
  rw_lucky_reduce_time_event, rw_tsunami_admin_reduce_time_event, rw_tsunami_celestial_reduce_time_event,
  rw_lucky_shop_pickaxe, rw_lucky_shop_weight, rw_lucky_frozen_shammy, rw_lucky_take_brainrot_map,
  rw_climb_auto_hatch_egg, rw_lava_admin_reduce_time_event, rw_lava_celestial_reduce_time_event, rw_school_revival,
  rw_school_tranining, rw_dig_revival, rw_prison_dig_trade_item, rw_prison_dig_sell_item, inter_school_revival_popup,
  inter_floor_revival_popup, rw_floor_revival, rw_floor_boost_speed, rw_buy_skin_shop, rw_buy_gear, rw_pilferix,
  rw_upgrade_base, rw_upgrade_speed, rw_brainrot_unlock_base_slot, rw_brainrot_lock_base, rw_brainrot_item_in_map,
  rw_brainrot_teleport_home, rw_brainrot_unlock_base_enemy, rw_brainrot_lucky_block, rw_brainrot_pilferix,
  rw_brainrot_skin_shop_item, rw_brainrot_weapon_shop_item, rw_brainrot_free_money, rw_brainrot_boots_money,
  rw_brainrot_rebirth, rw_brainrot_unlock_gate, rw_brainrot_unlock_base_skin, rw_brainrot_crafting_machine,
  rw_brainrot_gold_lucky_block, rw_brainrot_server_lucky, rw_buy_skin_in_map, rw_carpet, rw_tp_next_room
};
// clang-format on

enum class ads_status { loading, loaded, load_failed, showing, show_fail, hide, not_ready };

// The only door to advertisements. Every call may come at any time, also when there are none to be had. The rules
// that decide whether one shows come from the stored configuration.
class AdsManager : public Component {
 public:
  using Action = std::function<void()>;

  static inline Ref<AdsManager> Instance;

  static inline ads_status aoa_status = ads_status::loading;
  static inline ads_status banner_status = ads_status::loading;
  static inline ads_status mrec_status = ads_status::loading;
  static inline ads_status inter_status = ads_status::loading;
  static inline ads_status reward_status = ads_status::loading;
  static inline bool ads_clicked = false;  // the player comes back from one

  Ref<AdAdapterBase> adapter;  // once the player's consent and a network are there
  Ref<AdNetworkMediation> appOpenManager;

  void Build();

  // The answer may come minutes later: keep hold of what it needs by a Ref.
  static void ShowRewarded(int miniGameId, Action onReward, Action onFail, where placement);
  // `onShown` when it is on the screen, `onFailed` when it can't be shown. One that the rules forbid runs neither.
  static void ShowInterstitial(int miniGameId, where placement, bool forced = false, Action onShown = nullptr,
                               Action onFailed = nullptr);
  static void ShowInterstitialWithBreakNotice(int miniGameId, where placement, bool forced = false,
                                              Action onShown = nullptr, Action onFailed = nullptr);

  static void ShowBanner();
  static void HideBanner();
  static void ShowMRec();
  static void HideMRec(bool restoreBanner);
  static void RestoreMRec();  // if it was only hidden for a while

  static void ShowAppOpenAtLaunch();
  static void ShowAppOpenOnResume();
  static void ResetAdTimers();

 protected:
  void Wake() override;
  void Begin() override { Start(Prepare()); }
  void Frame() override;
  void ApplicationPaused(bool paused) override;

 private:
  Routine Prepare();
  void LoadSettings();
  void Init();
  void SubscribeAdEvents();

  void CountIdleTime(float dt);
  void CountAdBreak(float dt);
  void HandleResume(float dt);

  bool PassesRules(where placement, bool forced);
  void PresentInterstitial(int miniGameId, where placement, Action onShown, Action onFailed);
  void DecideOnSecondInterstitial();
  void ShowAppOpen(bool allowed, float cappingSeconds);

  // Copies of the stored settings; times in seconds.
  bool adsOn = true, resumeAdsOn = true, bannerOn = true, mrecOn = true, interOn = true, adsBreakOn = true, afkOn = true;
  int noInterDuration = 0, interCappingTime = 0, adsBreakTime = 0, afkCappingTime = 0;
  bool highEngagementOn = false;
  int highEngagementStart = 0, highEngagementDuration = 0;
  float delayCall = 0.7f;

  double highEngagementMark = 0;  // when a second interstitial was decided on
  float sinceLaunch = 0;
  double lastAdTime = -100, lastAppOpenTime = -100;
  double lastRewardedCallTime = -100;  // real time: players tap twice also while the game is paused
  float adsBreakTick = 0, adsBreakCounter = 0;
  float idleTimer = 0;
  float resumeWait = 0;
  bool resume_app = false;
  bool mrec_showing = false;  // wanted on the screen
  bool secondInterPending = false, secondInterPass = false;
  bool rewardFailToastPending = false;
};
