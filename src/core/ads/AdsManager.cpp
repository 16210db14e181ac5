/*
 * Decides whether and when advertisements show, and passes those that may to the adapter or, for
 * the app open one, to AdNetworkMediation. Wake copies the stored settings; Prepare then waits for
 * consent, the start sequence and a connection before it creates the adapter, and until then
 * requests show nothing. Frame drives the idle, ad break and resume timers, which ask for
 * advertisements themselves. lastAdTime ties the kinds together, as showing one pushes back the
 * next interstitial that isn't forced.
 */
#include "core/ads/AdsManager.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/UINotify.h"
#include "core/ads/AdNetworkMediation.h"
#include "core/ads/MediationAdAdapter.h"
#include "core/consent/ConsentManager.h"
#include "core/rating/RateManager.h"
#include "core/saves/GamePrefs.h"
#include "core/start/GameStart.h"
#include "engine/data/Fields.h"
#include "engine/input/Input.h"
#include "engine/program/Device.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr double kRepeatSeconds = 1;  // a second request within this time is a second tap
constexpr float kBreakTickSeconds = 5;
constexpr float kResumeSeconds = 0.2f;

void AddPlacement(const char* event, where placement) {
  AnalyticsLogger::LogAttributionEvent(event, {{GameConstants::ParamPlacement, std::string(EnumName(placement))}});
}

}  // namespace

// --- Getting ready ---

void AdsManager::Build() { appOpenManager = Add<AdNetworkMediation>("App open"); }

void AdsManager::Wake() {
  // A duplicate removes itself before it can reset the static status fields below, which the first
  // one is using.
  if (Instance) return object().Destroy();
  Instance = *this;
  aoa_status = banner_status = mrec_status = inter_status = reward_status = ads_status::loading;
  ads_clicked = false;
  LoadSettings();
}

void AdsManager::LoadSettings() {
  adsOn = GamePrefs::IsAdsOn();
  resumeAdsOn = GamePrefs::IsResumeAdOn();
  bannerOn = GamePrefs::IsBannerOn();
  mrecOn = GamePrefs::IsMrecOn();
  interOn = GamePrefs::IsInterstitialOn();
  adsBreakOn = GamePrefs::IsAdsBreakOn();
  afkOn = GamePrefs::IsAfkAdsOn();
  // An open count of 1 takes the first duration, 2 or more the second.
  noInterDuration = GamePrefs::GetOpenCount() > 1 ? GamePrefs::GetNoInterDurationSecondOpen()
                                                  : GamePrefs::GetNoInterDurationFirstOpen();
  interCappingTime = GamePrefs::GetInterCappingTime();
  adsBreakTime = GamePrefs::GetAdsBreakTime();
  afkCappingTime = GamePrefs::GetAfkInterCappingTime();
  highEngagementOn = GamePrefs::IsHighEngagementOn();
  // Stored in minutes: 5 becomes 300 seconds.
  highEngagementStart = GamePrefs::GetHighEngagementTime() * 60;
  highEngagementDuration = GamePrefs::GetHighEngagementDuration();
  // The mark begins at the start time, not at zero, so with a start of 300 and a duration of 120
  // no second interstitial is decided on until 420 seconds have passed.
  highEngagementMark = highEngagementStart;
  // Stored in milliseconds: 700 becomes 0.7 seconds.
  delayCall = static_cast<float>(GamePrefs::GetDelayCall()) / 1000;
  if (appOpenManager) appOpenManager->adUnitId = GamePrefs::GetAppOpenAdId();
}

Routine AdsManager::Prepare() {
  co_await Until([] { return ConsentManager::Initialized && GameStart::InitAds; });
  // Read again, because the stored values may have changed during the wait.
  LoadSettings();
  while (!Device::Online()) co_await Seconds(1);
  // Must come before Init, so that the outcome of the first load finds its handlers.
  SubscribeAdEvents();
  Init();
}

void AdsManager::Init() {
  if (appOpenManager) appOpenManager->Init();
  const Inside inside(*this);
  adapter = Add<MediationAdAdapter>("adapter");
  // The argument lets an interstitial stand in when no rewarded advertisement is ready.
  adapter->Initialize(true);
}

// --- Timers ---

void AdsManager::Frame() {
  if (!adsOn) return;
  const float dt = Time::Delta();
  // Set by the handler of a failed rewarded show. The exchange gives one toast, even if several
  // failures came since the last frame.
  if (std::exchange(rewardFailToastPending, false)) GameConstants::ShowWatchVideoFailedToast();
  if (sinceLaunch < static_cast<float>(noInterDuration)) sinceLaunch += dt;
  if (afkOn) CountIdleTime(dt);
  if (adsBreakOn && AnalyticsTracker::IsInMiniGame()) CountAdBreak(dt);
  // Forced, because DecideOnSecondInterstitial has just renewed lastAdTime and the capping time
  // would refuse it. secondInterPass only changes the names under which this one is logged.
  if (secondInterPending && Time::Now() > highEngagementMark + delayCall) {
    secondInterPending = false;
    secondInterPass = true;
    ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_ad_break, true);
  }
  // Real time, so that the wait also ends while the game is paused.
  if (resume_app) HandleResume(Time::RealDelta());
}

void AdsManager::CountIdleTime(float dt) {
  if (Input::InUse()) {
    idleTimer = 0;
  } else if (AnalyticsTracker::IsPlayingMiniGame()) {
    idleTimer += dt;
    if (idleTimer < static_cast<float>(afkCappingTime)) return;
    // Cleared before asking, so a refused request waits the whole afkCappingTime again instead of
    // repeating each frame.
    idleTimer = 0;
    ShowInterstitialWithBreakNotice(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_afk, true);
  }
}

// Time adds up in steps of five seconds: an adsBreakTime of 12 is reached at 15. With no
// interstitial loaded the counter stays, and the next step tries again.
void AdsManager::CountAdBreak(float dt) {
  adsBreakTick += dt;
  if (adsBreakTick < kBreakTickSeconds) return;
  adsBreakTick = 0;
  adsBreakCounter += kBreakTickSeconds;
  if (adsBreakCounter >= static_cast<float>(adsBreakTime) && inter_status == ads_status::loaded)
    ShowInterstitialWithBreakNotice(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_ad_break);
}

void AdsManager::ResetAdTimers() {
  if (!Instance) return;
  Instance->lastAdTime = Time::Now();
  Instance->adsBreakCounter = Instance->adsBreakTick = Instance->idleTimer = 0;
}

// --- Leaving the application and coming back ---

void AdsManager::ApplicationPaused(bool) {
  // A full-screen advertisement can pause the application too, and such a pause must not count as
  // the player leaving. Otherwise the flag is set and Frame does the rest.
  const bool anyShowing =
      inter_status == ads_status::showing || reward_status == ads_status::showing || aoa_status == ads_status::showing;
  if (!anyShowing && ConsentManager::Initialized) resume_app = true;
}

void AdsManager::HandleResume(float dt) {
  if (resumeWait < kResumeSeconds) {
    resumeWait += dt;
    return;
  }
  resume_app = false;
  resumeWait = 0;
  // Testing ads_clicked also clears it, so a click excuses one return. It stays set when an
  // earlier condition already ends the line.
  if (!GameStart::LoadCompleted || !resumeAdsOn || std::exchange(ads_clicked, false)) return;
  if (!GamePrefs::HasLaunchedMiniGame() || !appOpenManager) return;
  if (!AdNetworkMediation::IsAppOpenAdLoaded()) return appOpenManager->LoadAppOpenAd();
  ResetAdTimers();
  if (GameStart::Current) GameStart::Current->ShowResumeAdCover();
}

// --- Rewarded ---

void AdsManager::ShowRewarded(int miniGameId, Action onReward, Action onFail, where placement) {
  AdsManager* ads = Instance.Get();
  // This return and the one for a repeated tap run neither onReward nor onFail, so a caller can't
  // count on an answer to every request.
  if (!ads || !ads->adsOn || !ads->adapter) {
    if (UINotify::Instance) UINotify::Instance->ShowNotify(GameConstants::NoAdsAvailableText());
    return;
  }
  if (Time::RealNow() - ads->lastRewardedCallTime < kRepeatSeconds) return;
  AnalyticsLogger::LogEvent("ads_rewarded_call_show");
  AddPlacement("af_rewarded_call_show", placement);
  ResetAdTimers();
  ads->lastRewardedCallTime = Time::RealNow();
  ads->adapter->ShowRewarded(placement, std::to_string(miniGameId), std::move(onReward), std::move(onFail));
}

// --- Interstitial ---

bool AdsManager::PassesRules(where placement, bool forced) {
  // Tests and logs in one go: each entry marks a stage that was reached, so the order matters and
  // calling this merely to ask would add entries. `forced` skips the capping time and no other
  // rule. With a capping time of 30, an advertisement exactly 30 seconds ago still refuses.
  if (!adsOn || !interOn || sinceLaunch < static_cast<float>(noInterDuration)) return false;
  AnalyticsLogger::LogEvent("ads_inters_call_show");
  AddPlacement("af_inters_call_show", placement);
  if (inter_status != ads_status::loaded) return false;
  AnalyticsLogger::LogAttributionEvent("af_inters_available");
  if (!forced && Time::Now() - lastAdTime <= interCappingTime) return false;
  AnalyticsLogger::LogEvent(secondInterPass ? "ads_inters_reload_pass1" : "ads_inters_passed_capping_time");
  AnalyticsLogger::LogAttributionEvent("af_inters_passed_capping_time");
  return true;
}

void AdsManager::ShowInterstitial(int miniGameId, where placement, bool forced, Action onShown, Action onFailed) {
  AdsManager* ads = Instance.Get();
  if (!ads) return;
  if (!ads->PassesRules(placement, forced)) {
    ads->secondInterPass = false;
    return;
  }
  // The flag has to last until the outcome is known, since the handler for a displayed
  // interstitial reads it for its log. Wrapping both actions clears it either way, even when the
  // caller gave none.
  const auto thenDone = [ads = Instance](Action action) {
    return [ads, action = std::move(action)] {
      if (action) action();
      if (ads) ads->secondInterPass = false;
    };
  };
  ads->PresentInterstitial(miniGameId, placement, thenDone(std::move(onShown)), thenDone(std::move(onFailed)));
}

void AdsManager::ShowInterstitialWithBreakNotice(int miniGameId, where placement, bool forced, Action onShown,
                                                 Action onFailed) {
  AdsManager* ads = Instance.Get();
  if (!ads || !ads->adsBreakOn || !GameStart::Current || !ads->PassesRules(placement, forced)) return;
  // The rules were tested before the notice. When this runs, only lastAdTime is compared, and a
  // ResetAdTimers in between has changed it.
  const auto present = [ads = Instance, before = ads->lastAdTime, miniGameId, placement, onShown = std::move(onShown),
                        onFailed = std::move(onFailed)] {
    // Who has chosen to watch one in the meantime is spared this one.
    if (ads && ads->lastAdTime == before) ads->PresentInterstitial(miniGameId, placement, onShown, onFailed);
  };
  Action onDone;
  if (ads->highEngagementOn && Time::Now() > ads->highEngagementStart)
    onDone = [ads = Instance] {
      if (ads) ads->DecideOnSecondInterstitial();
    };
  GameStart::Current->ShowAdBreakNotice(present, std::move(onDone));
  HideBanner();
  // False keeps mrec_showing as it is, so that RestoreMRec can bring the rectangle back later.
  HideMRec(false);
}

void AdsManager::PresentInterstitial(int miniGameId, where placement, Action onShown, Action onFailed) {
  ResetAdTimers();
  if (adapter)
    adapter->ShowInterstitial(placement, std::to_string(miniGameId), std::move(onShown), nullptr, std::move(onFailed));
}

void AdsManager::DecideOnSecondInterstitial() {
  if (Time::Now() - highEngagementMark <= highEngagementDuration) return;
  secondInterPending = true;
  highEngagementMark = Time::Now();
  // Starts the idle and ad break counts anew, so that neither comes due during the short wait for
  // the second interstitial.
  ResetAdTimers();
}

// --- Banner and medium rectangle ---

void AdsManager::ShowBanner() {
  AdsManager* ads = Instance.Get();
  if (ads && ads->adsOn && ads->bannerOn && ads->adapter && !RateManager::PopupShowing) ads->adapter->ShowBanner();
}

void AdsManager::HideBanner() {
  if (Instance && Instance->adapter) Instance->adapter->HideBanner();
}

void AdsManager::ShowMRec() {
  AdsManager* ads = Instance.Get();
  if (!ads || !ads->adsOn || !ads->mrecOn || RateManager::PopupShowing) return;
  // Noted even while there is no adapter.
  ads->mrec_showing = true;
  if (ads->adapter) ads->adapter->ShowMRec();
}

void AdsManager::HideMRec(bool restoreBanner) {
  AdsManager* ads = Instance.Get();
  if (!ads) return;
  if (restoreBanner) {
    ads->mrec_showing = false;
    ShowBanner();
  }
  if (ads->adapter) ads->adapter->HideMRec();
}

void AdsManager::RestoreMRec() {
  // The exchange clears the wish and ShowMRec sets it again, unless the settings or an open rating
  // popup forbid it; then it is dropped.
  if (Instance && std::exchange(Instance->mrec_showing, false)) ShowMRec();
}

// --- When the game opens or comes back ---

void AdsManager::ShowAppOpenAtLaunch() {
  if (Instance)
    Instance->ShowAppOpen(GamePrefs::IsAppOpenAdOn(), static_cast<float>(GamePrefs::GetAppOpenAdCappingTime()));
}

void AdsManager::ShowAppOpenOnResume() {
  // No elapsed time is less than minus infinity, so the capping test never refuses on a return.
  if (Instance) Instance->ShowAppOpen(GamePrefs::IsResumeAdOn(), -kInfinity);
}

void AdsManager::ShowAppOpen(bool allowed, float cappingSeconds) {
  if (!adsOn || !allowed || inter_status == ads_status::showing || reward_status == ads_status::showing) return;
  if (!appOpenManager || !AdNetworkMediation::IsAppOpenAdLoaded()) return;
  if (Time::Now() - lastAppOpenTime <= cappingSeconds) return;
  HideBanner();
  HideMRec(false);
  appOpenManager->ShowAppOpenAd();
  // Launch and return share this time, so one shown on a return also counts against the capping
  // time at launch.
  lastAppOpenTime = Time::Now();
}
