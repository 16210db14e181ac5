/*
 * Runs the interstitial, rewarded, banner and medium rectangle formats of the mediation network
 * for AdsManager. Once the network has started, OnSdkInitialized registers the handlers and makes
 * the first loads; the banner joins only if StartBanner was called. The full-screen formats load
 * the next advertisement as soon as one is hidden or fails to show. Their callers' actions wait in
 * members until a network callback hands them to AdEvents. The status fields live in AdsManager,
 * whose rules read them, so each step here must keep them current.
 */
#include "core/ads/MediationAdAdapter.h"

#include "core/AnalyticsLogger.h"
#include "core/ads/AdEvents.h"
#include "core/ads/AdSettings.h"
#include "core/saves/GamePrefs.h"
#include "core/start/ServicesBootstrap.h"
#include "engine/program/Log.h"

namespace {

AdNetwork& Network() { return AdNetwork::Mediation(); }

std::string NameOf(where placement) { return std::string(EnumName(placement)); }

}  // namespace

void MediationAdAdapter::Initialize(bool fallback) {
  rewardedFallback = fallback;
  for (const AdFormat format : {AdFormat::Interstitial, AdFormat::Rewarded, AdFormat::Banner, AdFormat::MRec})
    Network().On(format).RevenuePaid.Add(*this, [this](const AdInfo& info) { ReportRevenue(info); });
  // The network may answer after this component is gone, hence the tested Ref.
  Network().Initialize([self = Ref<MediationAdAdapter>(*this)] {
    if (self) self->OnSdkInitialized();
  });
}

void MediationAdAdapter::OnSdkInitialized() {
  sdkReady = true;
  SetUpInterstitial();
  SetUpRewarded();
  // A StartBanner call that came before the network was ready left only its flag, and is carried
  // out now.
  if (bannerRequested) StartBanner();
  SetUpMRec();
}

// 2, 4, 8 ... 64 seconds, also while the game is paused.
void MediationAdAdapter::Retry(int& failures, void (MediationAdAdapter::*load)()) {
  ++failures;
  // The count is raised first, so the first failure waits 1 << 1 = 2 seconds. The cap also keeps
  // the shift in range: the tenth failure still gives 1 << 6.
  Start(LoadAfter(static_cast<float>(1 << std::min(6, failures)), load));
}

Routine MediationAdAdapter::LoadAfter(float seconds, void (MediationAdAdapter::*load)()) {
  co_await RealSeconds(seconds);
  (this->*load)();
}

// --- Interstitial ---

void MediationAdAdapter::SetUpInterstitial() {
  AdNetwork::Events& events = Network().On(AdFormat::Interstitial);
  events.Loaded.Add(*this, [this](const AdInfo& info) {
    AdsManager::inter_status = ads_status::loaded;
    AdEvents::InterLoaded.Raise(info);
    // The next failure starts again with the shortest wait.
    interRetry = 0;
    Log::Info("Interstitial ad loaded: {}", info.adUnitId);
  });
  events.LoadFailed.Add(*this, [this](const AdError& error) {
    AdsManager::inter_status = ads_status::load_failed;
    AdEvents::InterLoadFailed.Raise(error);
    Retry(interRetry, &MediationAdAdapter::LoadInterstitial);
    Log::Warning("Interstitial ad failed to load with error code: {}", error.code);
  });
  events.Displayed.Add(*this, [this](const AdInfo&) {
    // Once it is on the screen it can't fail to show any more, so that action is dropped with all
    // it holds.
    interFailAction = nullptr;
    // The exchange empties the member before the event goes out, so the action can't run twice and
    // may itself ask for another interstitial without its new actions being lost.
    AdEvents::InterDisplayed.Raise(currentPlacement, std::exchange(interShownAction, nullptr));
  });
  events.DisplayFailed.Add(*this, [this](const AdError& error, const AdInfo&) {
    interShownAction = interClosedAction = nullptr;
    AdEvents::InterShowFailed.Raise(currentPlacement, std::exchange(interFailAction, nullptr));
    LoadInterstitial();
    Log::Warning("Interstitial failed to display with error code: {}", error.code);
  });
  events.Clicked.Add(*this, [](const AdInfo& info) { AdEvents::InterClicked.Raise(info); });
  events.Hidden.Add(*this, [this](const AdInfo&) {
    // Loading comes first, so the closing action already finds the status at loading and no longer
    // at showing.
    LoadInterstitial();
    AdEvents::InterHidden.Raise(currentPlacement, std::exchange(interClosedAction, nullptr));
  });
  LoadInterstitial();
}

void MediationAdAdapter::LoadInterstitial() {
  AdsManager::inter_status = ads_status::loading;
  Network().Load(AdFormat::Interstitial, kAdSettings->interstitialId);
}

void MediationAdAdapter::ShowInterstitial(where placement, const std::string&, Action onShown, Action onClosed,
                                          Action onFailed) {
  currentPlacement = placement;
  if (Network().IsReady(AdFormat::Interstitial)) {
    interShownAction = std::move(onShown);
    interClosedAction = std::move(onClosed);
    interFailAction = std::move(onFailed);
    // Set before Show, so that a pause the advertisement causes finds it showing and isn't taken
    // for the player leaving.
    AdsManager::inter_status = ads_status::showing;
    Network().Show(AdFormat::Interstitial, NameOf(placement));
    return;
  }
  // Read before the status is overwritten. If it said loaded though the network has nothing ready,
  // no load is under way and one must be started. In the loading and failed states a request or a
  // timed retry is already on its way, and a second would be too many.
  const bool stale = AdsManager::inter_status == ads_status::loaded;
  AdsManager::inter_status = ads_status::not_ready;
  AdEvents::InterShowFailed.Raise(placement, onFailed);
  if (stale) LoadInterstitial();
}

// --- Rewarded ---

void MediationAdAdapter::SetUpRewarded() {
  AdNetwork::Events& events = Network().On(AdFormat::Rewarded);
  events.Loaded.Add(*this, [this](const AdInfo& info) {
    AdsManager::reward_status = ads_status::loaded;
    AdEvents::RewardedLoaded.Raise(info);
    rewardedRetry = 0;
    Log::Info("Rewarded ad loaded: {}", info.adUnitId);
  });
  events.LoadFailed.Add(*this, [this](const AdError& error) {
    AdsManager::reward_status = ads_status::load_failed;
    AdEvents::RewardedLoadFailed.Raise(error);
    Retry(rewardedRetry, &MediationAdAdapter::LoadRewardedAd);
    Log::Warning("Rewarded ad failed to load with error code: {}", error.code);
  });
  events.Displayed.Add(*this, [this](const AdInfo& info) { AdEvents::RewardedDisplayed.Raise(currentPlacement, info); });
  events.DisplayFailed.Add(*this, [this](const AdError& error, const AdInfo& info) {
    // A failed display can't earn the reward any more, so only the failure action goes out with
    // the event.
    rewardAction = nullptr;
    AdEvents::RewardedShowFailed.Raise(currentPlacement, std::exchange(rewardFailAction, nullptr), error, info);
    LoadRewardedAd();
    Log::Warning("Rewarded ad failed to display with error code: {}", error.code);
  });
  events.Clicked.Add(*this, [](const AdInfo& info) { AdEvents::RewardedClicked.Raise(info); });
  // Closing runs no action: the reward depends on RewardReceived alone.
  events.Hidden.Add(*this, [this](const AdInfo&) { LoadRewardedAd(); });
  events.RewardReceived.Add(*this, [this](const AdInfo& info) {
    // An earned reward rules out the failure action, so a caller never gets both for one
    // advertisement.
    rewardFailAction = nullptr;
    AdEvents::RewardedCompleted.Raise(currentPlacement, std::exchange(rewardAction, nullptr), info);
  });
  LoadRewardedAd();
}

void MediationAdAdapter::LoadRewardedAd() {
  AdsManager::reward_status = ads_status::loading;
  Network().Load(AdFormat::Rewarded, kAdSettings->rewardedId);
}

void MediationAdAdapter::ShowRewarded(where placement, const std::string& miniGameId, Action onReward, Action onFail) {
  currentPlacement = placement;
  if (Network().IsReady(AdFormat::Rewarded)) {
    rewardAction = std::move(onReward);
    rewardFailAction = std::move(onFail);
    AdsManager::reward_status = ads_status::showing;
    Network().Show(AdFormat::Rewarded, NameOf(placement));
    return;
  }
  // Same test as for the interstitial: only a status that wrongly said loaded calls for a new
  // load.
  const bool stale = AdsManager::reward_status == ads_status::loaded;
  AdsManager::reward_status = ads_status::not_ready;
  // The reward is passed as the closing action, so the player gets it when the interstitial
  // closes, not when it appears. This path doesn't go through PassesRules, so capping times don't
  // apply. If no interstitial is ready either, onFail runs through InterShowFailed.
  if (rewardedFallback)
    ShowInterstitial(placement, miniGameId, nullptr, std::move(onReward), std::move(onFail));
  else
    AdEvents::RewardedShowFailed.Raise(placement, std::move(onFail), {}, {});
  if (stale) LoadRewardedAd();
}

// --- Banner ---

void MediationAdAdapter::StartBanner() {
  // Kept even when the network isn't ready, for OnSdkInitialized to find.
  bannerRequested = true;
  if (!sdkReady) return;
  AdNetwork::Events& events = Network().On(AdFormat::Banner);
  events.Loaded.Add(*this, [this](const AdInfo& info) {
    AdsManager::banner_status = ads_status::loaded;
    Log::Info("Banner ad loaded: {}", info.adUnitId);
    // ShowBanner may have been called while the banner was still loading; the wish is met now.
    if (m_bannerWanted) ShowBanner();
  });
  events.LoadFailed.Add(*this, [](const AdError& error) {
    AdsManager::banner_status = ads_status::load_failed;
    Log::Warning("Banner ad failed to load: {}", error.Description());
  });
  events.Clicked.Add(*this, [](const AdInfo&) { AdsManager::ads_clicked = true; });
  // The handlers above are in place even with advertisements off; only the load is left out.
  if (!GamePrefs::IsAdsOn()) return;
  Network().Load(AdFormat::Banner, kAdSettings->bannerId);
  HideBanner();
}

void MediationAdAdapter::ShowBanner() {
  m_bannerWanted = true;
  if (!bannerRequested || !sdkReady) return;
  // The banner has no timed retry, so asking for it is what loads it again after a failure. It
  // then appears through the Loaded handler, because m_bannerWanted is set.
  if (AdsManager::banner_status == ads_status::load_failed) {
    AdsManager::banner_status = ads_status::loading;
    Network().Load(AdFormat::Banner, kAdSettings->bannerId);
  } else {
    Network().Show(AdFormat::Banner, "");
    AdsManager::banner_status = ads_status::showing;
  }
}

void MediationAdAdapter::HideBanner() {
  m_bannerWanted = false;
  Network().Hide(AdFormat::Banner);
  // One that couldn't be loaded is loaded anew when it is shown.
  if (AdsManager::banner_status != ads_status::load_failed) AdsManager::banner_status = ads_status::hide;
}

// --- Medium rectangle ---

void MediationAdAdapter::SetUpMRec() {
  AdNetwork::Events& events = Network().On(AdFormat::MRec);
  events.Loaded.Add(*this, [this](const AdInfo& info) {
    AdsManager::mrec_status = ads_status::loaded;
    Log::Info("MRec ad loaded: {}", info.adUnitId);
    // Meets a ShowMRec that came during loading.
    if (m_mrecWanted) ShowMRec();
  });
  events.LoadFailed.Add(*this, [this](const AdError& error) {
    AdsManager::mrec_status = ads_status::load_failed;
    Retry(mrecRetry, &MediationAdAdapter::LoadMRec);
    Log::Warning("MRec ad failed to load with error: {}", error.Description());
  });
  events.Clicked.Add(*this, [](const AdInfo&) { AdsManager::ads_clicked = true; });
  LoadMRec();
}

void MediationAdAdapter::LoadMRec() {
  AdsManager::mrec_status = ads_status::loading;
  Network().Load(AdFormat::MRec, kAdSettings->mrecId);
}

void MediationAdAdapter::ShowMRec() {
  m_mrecWanted = true;
  // A hidden rectangle can be shown again without a new load. After a failure MRecUnavailable lets
  // the banner step in, while the timed retry goes on.
  switch (AdsManager::mrec_status) {
    case ads_status::loaded:
    case ads_status::hide:
      mrecShown = true;
      AdsManager::mrec_status = ads_status::showing;
      AdEvents::MRecShown.Raise();
      return Network().Show(AdFormat::MRec, "");
    case ads_status::load_failed:
      return AdEvents::MRecUnavailable.Raise();
    // While it is loading, m_mrecWanted makes the Loaded handler show it later. One already
    // showing needs nothing, so repeated calls raise no second MRecShown.
    default:
      return;
  }
}

void MediationAdAdapter::HideMRec() {
  m_mrecWanted = false;
  // Only one that was shown becomes hidden. Setting hide on one that is still loading would let
  // the next ShowMRec treat it as ready.
  if (mrecShown) {
    AdsManager::mrec_status = ads_status::hide;
    mrecShown = false;
    AdEvents::MRecHidden.Raise();
  }
  Network().Hide(AdFormat::MRec);
}

// --- Revenue ---

void MediationAdAdapter::ReportRevenue(const AdInfo& info) {
  // A negative amount is reported nowhere; zero still counts as an impression.
  if (info.revenue < 0) return;
  const std::string format(EnumName(info.format));
  AnalyticsLogger::LogEvent("ad_impression", {{"ad_platform", Network().Name()},
                                              {"ad_source", info.networkName},
                                              {"ad_unit_name", info.adUnitId},
                                              {"ad_format", format},
                                              {"placement", info.placement},
                                              {"value", info.revenue},
                                              {"currency", "USD"}});
  // The amount goes out a second time as revenue, here without the placement.
  AnalyticsLogger::LogAdRevenue({info.networkName, Network().Name(), "USD", info.revenue},
                                {{"ad_unit_name", info.adUnitId}, {"ad_format", format}});
}
