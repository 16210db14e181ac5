/*
 * Runs two routines side by side at launch: one fetches the remote configuration, the other fills
 * the loading bar, lets the ads start and ends the loading. They meet in the flags of GameStart:
 * config_loaded allows InitAds to be set early, and LoadCompleted answers the condition handed to
 * LoadHomeScene. The two overlays made here stay inactive until ShowAdBreakNotice or
 * ShowResumeAdCover turns one on.
 */
#include "core/start/InitGame.h"

#include "core/GameConstants.h"
#include "core/ScreenOrder.h"
#include "core/ads/AdAdapterBase.h"
#include "core/ads/AdNetworkMediation.h"
#include "core/consent/ConsentManager.h"
#include "core/saves/GamePrefs.h"
#include "core/start/RemoteConfig.h"
#include "core/start/ServicesBootstrap.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"
#include "engine/interface/Tweens.h"
#include "engine/program/Log.h"
#include "engine/scenes/Scene.h"
#include "ui/DebugLog.h"
#include "ui/popups/Rays.h"

namespace {

constexpr float kFinishSeconds = 2;  // from the decision to go on until the home screen shows

// The game goes on behind them, so the player sees through, and still steers.
Object& AddOverlay(const char* name, const char* text, Colour colour, const std::function<void()>& contents) {
  Object& overlay = Add<Canvas>(name, {.order = ScreenOrder::Advertisements - 1}, [&] {
                      Add<Image>({.at = At::Fill(), .colour = colour});
                      Add<Rays>({.at = {0, 60}});
                      Add<Column>({.gap = 40}, [&] {
                        // What this adds comes before the text in the column.
                        contents();
                        Add<Text>({.text = text, .textSize = 72, .outline = 7});
                      });
                    }).object();
  // Being active also marks an overlay as in use: both Show methods return at once if theirs is.
  overlay.SetActive(false);
  return overlay;
}

bool WantsAppOpenAd() {
  // Wake has counted this launch already, so the first one reads 1 and also needs the switch for
  // first opens. From 2 on the general switch is enough.
  const int opens = GamePrefs::GetOpenCount();
  return GamePrefs::IsAppOpenAdOn() && (opens > 1 || GamePrefs::IsAppOpenAdOnFirstOpen()) &&
         AdNetworkMediation::IsAppOpenAdLoaded() && ConsentManager::Initialized;
}

}  // namespace

void InitGame::Build() {
  loadingCanvas = Add<StartScreen>("Loading");
  adBreak = AddOverlay("Ad break", GameConstants::TextAdBreak, Colours::Ink.WithAlpha(0.35f), [this] {
    fillAdBreakImage = Add<Image>({.size = {180, 180}, .colour = Colours::Yellow, .box = {.round = 90}});
    fillAdBreakImage->SetFilling(Filling::Clockwise);
  });
  loadingAoa = AddOverlay("Welcome back", GameConstants::TextWelcomeBack, Colours::Blue.WithAlpha(0.35f), [] {
    Add<Image>({.size = {220, 220}, .sprite = "heart"});
  });
}

void InitGame::Wake() {
#ifndef NDEBUG
  DebugLog::Enabled = true;
#endif
  GamePrefs::SetOpenCount(GamePrefs::GetOpenCount() + 1);
  on_off_rate = GamePrefs::IsRateOn();
  if (Instance) return object().Destroy();
  Current = Instance = *this;
  object().KeepAcrossScenes();
  Start(FetchRemoteConfig());
}

void InitGame::Begin() { Start(LoadGame()); }

Routine InitGame::FetchRemoteConfig() {
  co_await Until([] { return ServicesBootstrap::initialized; });
  co_await NextFrame();
  RemoteConfigService::Get().Fetch([each = USE_TRY_GET_REMOTE_CONFIG, force = FORCE_REMOTE_CONFIG](
                                       const RemoteConfigService::Values& values, const std::string& fault) {
    // After a fault config_loaded stays false, and LoadGame waits out its whole loading time.
    if (!fault.empty()) return Log::Error("the remote configuration isn't there: {}", fault);
    RemoteConfig::Apply(values, !each);
    // Comes after Apply, which may just have switched the button off.
    if (force) GamePrefs::SetRewardButtonOn(true);
    config_loaded = true;
  });
}

Routine InitGame::LoadGame() {
  Start(loadingCanvas->LoadHomeScene([] { return LoadCompleted; }));
  Image& process = loadingCanvas->Bar();
  const auto loadTime = static_cast<float>(GamePrefs::GetLoadingTime());
  Tween(process).FillTo(0.9f).From(0).For(loadTime);
  // Counts whole seconds: a loading time of 5 gives at most five rounds, 0 gives none.
  for (float elapsed = 0; elapsed < loadTime; ++elapsed) {
    // The exchange below returns the old InitAds. The first round with a configuration only sets
    // it and waits again; later rounds ask for an ad, and the first that shows one ends the loop.
    co_await Seconds(1);
    // The ads manager starts with the configuration; what it has loaded can show a second later.
    if (!config_loaded || !std::exchange(InitAds, true) || !WantsAppOpenAd()) continue;
    AdsManager::ShowAppOpenAtLaunch();
    co_await NextFrame();
    break;
  }
  // Also for the case that no configuration came in time.
  InitAds = true;
  // If the loop ended early, the slow fill to 0.9 still runs and would pull against the one to 1.
  StopTweens(process);
  Tween(process).FillTo(1).For(kFinishSeconds);
  co_await Seconds(kFinishSeconds);
  LoadCompleted = true;

  // May wait as long as it likes, since the loading screen is already released.
  co_await Until([] { return AdsManager::Instance && AdsManager::Instance->adapter; });
  AdsManager::Instance->adapter->StartBanner();
  co_await Seconds(2);
  GamePrefs::IsAdsOn() ? AdsManager::ShowBanner() : AdsManager::HideBanner();
}

void InitGame::ShowAdBreakNotice(std::function<void()> onShow, std::function<void()> onDone) {
  if (adBreak->ActiveSelf()) return;
  adBreak->SetActive(true);
  Tween(*fillAdBreakImage).FillTo(1).From(0).For(0.5f);
  // The notice lasts a second: the ring is full and `onShow` runs at 0.5, `onDone` at 1. A call
  // that was dropped above gets neither.
  After(0.5f, std::move(onShow));
  After(1, [this, onDone = std::move(onDone)] {
    // The notice is still active here, so another one asked for from within `onDone` is dropped.
    if (onDone) onDone();
    adBreak->SetActive(false);
    AdsManager::RestoreMRec();
    AdsManager::ShowBanner();
  });
}

void InitGame::ShowResumeAdCover() {
  if (loadingAoa->ActiveSelf()) return;
  AdsManager::HideBanner();
  AdsManager::HideMRec(false);
  loadingAoa->SetActive(true);
  Start(CoverResumeAd());
}

Routine InitGame::CoverResumeAd() {
  co_await Seconds(1);
  // Asked after a second, which gives an ad time to load. If there is none, the cover still stays
  // for its three seconds.
  if (AdNetworkMediation::IsAppOpenAdLoaded()) AdsManager::ShowAppOpenOnResume();
  co_await Seconds(2);
  loadingAoa->SetActive(false);
  AdsManager::RestoreMRec();
  co_await Seconds(0.5f);
  AdsManager::ShowBanner();
}
