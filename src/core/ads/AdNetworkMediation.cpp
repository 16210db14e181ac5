/*
 * Loads, shows and reloads the app open advertisement. Init registers its handlers before it
 * starts the network, whose reply makes the first load; later loads follow a hidden advertisement,
 * a failed display, or a request that finds none ready. s_loaded is true from the arrival of one
 * until the next load is asked for, while AdsManager::aoa_status lets the manager tell a pause
 * caused by this advertisement from the player leaving.
 */
#include "core/ads/AdNetworkMediation.h"

#include "core/AnalyticsLogger.h"
#include "core/ads/AdEvents.h"
#include "core/ads/AdsManager.h"
#include "engine/program/Log.h"

namespace {
AdNetwork& Network() { return AdNetwork::AppOpen(); }
}  // namespace

void AdNetworkMediation::Init() {
  AdNetwork::Events& events = Network().On(AdFormat::AppOpen);
  events.Loaded.Add(*this, [this](const AdInfo& info) {
    s_loaded = true;
    AdsManager::aoa_status = ads_status::loaded;
    Log::Info("App open ad, ID {} loaded an ad with response : {}", adUnitId, info.networkName);
  });
  // Not retried here: the next load comes when the player returns and AdsManager finds none
  // loaded.
  events.LoadFailed.Add(*this, [this](const AdError& error) {
    AdsManager::aoa_status = ads_status::load_failed;
    Log::Warning("App open ad, ID {} failed to load an ad with error : {}", adUnitId, error.Description());
  });
  events.DisplayFailed.Add(*this, [this](const AdError&, const AdInfo&) {
    LoadAppOpenAd();  // else it would count as showing for the rest of the run
  });
  events.RevenuePaid.Add(*this, [this](const AdInfo& info) { ReportImpressionRevenue(info); });
  events.Clicked.Add(*this, [](const AdInfo&) { AdsManager::ads_clicked = true; });
  events.Displayed.Add(*this, [](const AdInfo&) { AdEvents::AppOpenShown.Raise(); });
  events.Hidden.Add(*this, [this](const AdInfo&) { LoadAppOpenAd(); });
  // The reply may come after this component is gone, so the Ref is tested before use.
  Network().Initialize([self = Ref<AdNetworkMediation>(*this)] {
    if (!self) return;
    self->initializeDone = true;
    self->LoadAppOpenAd();
  });
}

void AdNetworkMediation::LoadAppOpenAd() {
  if (!initializeDone) return;  // the player came back before there was a network
  AdsManager::aoa_status = ads_status::loading;
  s_loaded = false;
  Network().Load(AdFormat::AppOpen, adUnitId);
}

void AdNetworkMediation::ShowAppOpenAd() {
  // Having loaded one isn't enough, since the network must still call it ready; otherwise this
  // call only requests another.
  if (!s_loaded || !Network().IsReady(AdFormat::AppOpen)) return LoadAppOpenAd();
  AdsManager::aoa_status = ads_status::showing;
  Network().Show(AdFormat::AppOpen, "");
}

void AdNetworkMediation::ReportImpressionRevenue(const AdInfo& info) {
  // A negative amount is left out of both logs, but zero is reported.
  if (info.revenue < 0) return;
  const double revenue = static_cast<float>(info.revenue);
  const AnalyticsLogger::Parameters parameters{{"ad_platform", Network().Name()},
                                               {"ad_source", info.networkName},
                                               {"ad_unit_name", info.adUnitId},
                                               {"ad_format", "Open Ads"},
                                               {"value", revenue},
                                               {"currency", "USD"}};
  AnalyticsLogger::LogEvent("ad_impression", parameters);
  AnalyticsLogger::LogAdRevenue({info.networkName, Network().Name(), "USD", revenue}, parameters);
}
