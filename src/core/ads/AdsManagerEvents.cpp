/*
 * Turns what the adapter and the app open class raise into status changes, log entries and calls
 * of the waiting actions. SubscribeAdEvents must run once, before the adapter exists, as Prepare
 * has it. Many outcomes are logged twice, under one name for analytics and another for
 * attribution.
 */
#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/ads/AdEvents.h"
#include "engine/data/Fields.h"

// What the ads manager does when something happens to an advertisement. The caller's action comes before the events
// are logged, so that nobody waits for them; only the one for an interstitial on the screen comes last.

namespace {

// `values` go to the attribution event only; the analytics event carries none.
void LogAd(const char* event, const char* attributed, const AnalyticsLogger::Parameters& values = {}) {
  AnalyticsLogger::LogEvent(event);
  AnalyticsLogger::LogAttributionEvent(attributed, values);
}

AnalyticsLogger::Parameters Placement(where placement) {
  return {{GameConstants::ParamPlacement, std::string(EnumName(placement))}};
}

void LogDisplayed(const std::string& event) {
  // A negative id stands for the home screen: -1 gives a name ending in _home, 3 one ending in
  // _game with the game's name attached.
  if (AnalyticsTracker::GetCurrentMiniGameId() < 0)
    AnalyticsLogger::LogEvent(event + "_home");
  else
    AnalyticsLogger::LogEvent(event + "_game", {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
}

void Finish(const AdEvents::Action& action) {
  // Callers may give no action, and calling an empty std::function throws.
  if (action) action();
}

}  // namespace

void AdsManager::SubscribeAdEvents() {
  AdEvents::AppOpenShown.Add(*this, [] { AnalyticsLogger::LogEvent("ads_aoa_show_success"); });
  AdEvents::MRecShown.Add(*this, [] { AnalyticsLogger::LogEvent("ads_mrec_show_success"); });
  // The banner takes the place of a rectangle that failed to load, if its own rules allow.
  AdEvents::MRecUnavailable.Add(*this, [] { ShowBanner(); });

  AdEvents::InterLoadFailed.Add(*this, [](const AdError& error) {
    inter_status = ads_status::load_failed;
    AnalyticsLogger::LogEvent("ads_inters_load_fail", {{GameConstants::ParamErrorMsg, error.Description()}});
    AnalyticsLogger::LogAttributionEvent("af_inters_load_fail", {{GameConstants::ParamErrorMsg, error.message}});
  });
  AdEvents::InterLoaded.Add(*this, [](const AdInfo&) {
    inter_status = ads_status::loaded;
    LogAd("ads_inters_load_success", "af_inters_api_called");
  });
  AdEvents::InterShowFailed.Add(*this, [](where, const Action& action) {
    Finish(action);
    // Replaces the not_ready that the adapter sets when it had nothing to show. PassesRules
    // refuses both.
    inter_status = ads_status::show_fail;
    LogAd("ads_inters_show_fail", "af_inters_show_fail");
  });
  AdEvents::InterDisplayed.Add(*this, [this](where placement, const Action& action) {
    inter_status = ads_status::showing;
    // Read before Finish, because the action that AdsManager wraps clears secondInterPass.
    AnalyticsLogger::LogEvent(secondInterPass ? "ads_inters_reload_success1" : "ads_inters_displayed");
    LogDisplayed("ads_inters_displayed");
    AnalyticsLogger::LogAttributionEvent("af_inters_displayed", Placement(placement));
    Finish(action);
  });
  AdEvents::InterClicked.Add(*this, [](const AdInfo&) { LogAd("ads_inters_click", "af_inters_click"); });
  // The status is left alone: the adapter has already begun the next load, and its loading state
  // must stand.
  AdEvents::InterHidden.Add(*this, [](where, const Action& action) { Finish(action); });

  AdEvents::RewardedLoadFailed.Add(*this, [](const AdError&) {
    reward_status = ads_status::load_failed;
    LogAd("ads_rewarded_load_fail", "af_rewarded_load_fail");
  });
  AdEvents::RewardedLoaded.Add(*this, [](const AdInfo&) {
    reward_status = ads_status::loaded;
    LogAd("ads_rewarded_load_success", "af_rewarded_available");
  });
  AdEvents::RewardedShowFailed.Add(*this, [this](where, const Action& action, const AdError& error, const AdInfo&) {
    Finish(action);
    // Only noted here; Frame shows the toast and clears the flag.
    rewardFailToastPending = true;
    LogAd("ads_rewarded_show_fail", "af_rewarded_show_fail", {{GameConstants::ParamErrorMsg, error.message}});
  });
  AdEvents::RewardedDisplayed.Add(*this, [](where placement, const AdInfo&) {
    AnalyticsLogger::LogEvent("ads_rewarded_displayed");
    LogDisplayed("ads_reward_displayed");
    AnalyticsLogger::LogAttributionEvent("af_rewarded_displayed", Placement(placement));
  });
  AdEvents::RewardedClicked.Add(*this, [](const AdInfo&) { LogAd("ads_rewarded_click", "af_rewarded_click"); });
  AdEvents::RewardedCompleted.Add(*this, [](where placement, const Action& action, const AdInfo&) {
    Finish(action);
    LogAd("ads_rewarded_completed", "af_rewarded_completed", Placement(placement));
  });
}
