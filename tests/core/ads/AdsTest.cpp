/*
 * Drives the ads manager with networks that answer at once and log every load, show and hide as a
 * word with a letter for the format. Open starts the manager, time is stepped, and Taken or Shown
 * reads the log and empties it, so each check sees just what happened since the last one. A
 * full-screen advertisement stays open until the test calls Close. Stored settings are dropped
 * before and after each test, and the flags that let advertisements begin are set by the fixture.
 */
#include "TestScene.h"
#include "core/AnalyticsTracker.h"
#include "core/ads/AdAdapterBase.h"
#include "core/ads/AdEvents.h"
#include "core/ads/AdNetworkMediation.h"
#include "core/consent/ConsentManager.h"
#include "core/home/MiniGameLauncher.h"
#include "core/saves/GamePrefs.h"
#include "core/start/InitGame.h"
#include "core/start/ServicesBootstrap.h"
#include "engine/input/Input.h"
#include "engine/program/Device.h"

namespace {

// Does at once what it is told, and notes what it was asked for.
class Network : public AdNetwork {
 public:
  explicit Network(std::string& log) : m_log(log) {}
  std::string Name() const override { return "network"; }
  void Initialize(std::function<void()> done) override { done(); }
  void Load(AdFormat format, const std::string&) override {
    m_log += "load" + Letter(format) + " ";
    m_ready[static_cast<int>(format)] = offers;
    // The answer is raised inside the call, so whatever the manager does on it is logged before
    // Load returns.
    offers ? On(format).Loaded.Raise({}) : On(format).LoadFailed.Raise({"NO_FILL", ""});
  }
  bool IsReady(AdFormat format) const override { return m_ready[static_cast<int>(format)]; }
  void Show(AdFormat format, const std::string& placement) override {
    m_log += "show" + Letter(format) + (placement.empty() ? " " : ":" + placement + " ");
    // Banners and rectangles stay ready after being shown; a full-screen advertisement is used up
    // and must be loaded again.
    if (format == AdFormat::Banner || format == AdFormat::MRec) return;
    m_ready[static_cast<int>(format)] = false;
    On(format).Displayed.Raise({});
  }
  void Hide(AdFormat format) override { m_log += "hide" + Letter(format) + " "; }
  void Expire(AdFormat format) { m_ready[static_cast<int>(format)] = false; }

  bool offers = true;

 private:
  // The string follows the order of the enum's values, which are also the places in m_ready. A new
  // or moved format needs both changed.
  static std::string Letter(AdFormat format) { return std::string(1, "IRBMO"[static_cast<int>(format)]); }
  bool m_ready[5] = {};
  std::string& m_log;
};

class Ads : public testing::Test {
 protected:
  Ads() {
    // Starts from default settings, whatever an earlier test stored.
    Store::Close();
    auto one = std::make_unique<Network>(log);
    // The manager's side owns the network; this pointer stays valid until the destructor takes it
    // out of use. Both networks write to the same log.
    network = one.get();
    AdNetwork::Use(std::move(one), std::make_unique<Network>(log));
    ConsentManager::Initialized = InitGame::InitAds = true;
    ServicesBootstrap::initialized = false;  // no settings come in between
  }
  ~Ads() override {
    AdNetwork::Use(nullptr, nullptr);
    ConsentManager::Initialized = InitGame::InitAds = InitGame::LoadCompleted = false;
    MiniGameLauncher::CurrentMiniGameId = -1;
    Store::Close();
  }

  void Open(int openCount = 2) {
    GamePrefs::SetOpenCount(openCount - 1);  // the start counts itself
    const Building building;
    Add<InitGame>("init").Enable(false);  // only its notices are wanted here
    ads = &Add<AdsManager>("ads");
  }
  std::string Taken() { return std::exchange(log, ""); }
  // What was shown full-screen since the last call.
  int Shown() {
    const std::string all = Taken();
    int count = 0;
    // Looks at the letter after each "show" and leaves out banners and rectangles:
    // "showI:inter_back_home showB " counts as 1.
    for (std::size_t at = 0; (at = all.find("show", at)) != std::string::npos; at += 4)
      count += all[at + 4] == 'I' || all[at + 4] == 'R' || all[at + 4] == 'O';
    return count;
  }
  void Close(AdFormat format) { network->On(format).Hidden.Raise({}); }

  std::string log;
  TestScene scene;
  Network* network;
  AdsManager* ads = nullptr;
};

TEST_F(Ads, NoInterstitialComesRightAfterTheStart) {
  // The first start ever waits 40 seconds, later ones 30. Half a second before the limit even a
  // forced call shows nothing; half a second after it a plain one works.
  for (const auto& [openCount, seconds] : {std::pair(1, 40), std::pair(2, 30)}) {
    Open(openCount);
    scene.Run(static_cast<float>(seconds) - 0.5f);
    AdsManager::ShowInterstitial(-1, where::inter_back_home, true);
    EXPECT_EQ(Shown(), 0) << openCount;
    scene.Run(1);
    AdsManager::ShowInterstitial(-1, where::inter_back_home);
    EXPECT_EQ(Shown(), 1) << openCount;
    Close(AdFormat::Interstitial);
    // The old manager has to be gone before the next round opens its own.
    ads->object().Destroy();
    scene.Frames();
  }
}

TEST_F(Ads, TimePassesBetweenTwo) {
  Open();
  scene.Run(60);
  int rewards = 0;
  AdsManager::ShowRewarded(3, [&] { ++rewards; }, nullptr, where::rw_free);
  // The second request is ignored while the first is open: one advertisement, one reward.
  AdsManager::ShowRewarded(3, [&] { ++rewards; }, nullptr, where::rw_free);  // a double tap
  network->On(AdFormat::Rewarded).RewardReceived.Raise({});
  Close(AdFormat::Rewarded);
  EXPECT_EQ(Shown(), 1);
  EXPECT_EQ(rewards, 1);
  // A rewarded advertisement starts the wait as well. After 20 seconds a plain call shows nothing
  // and a forced one does; that one starts the wait again, and 36 seconds are enough.
  scene.Run(20);
  AdsManager::ShowInterstitial(-1, where::inter_back_home);
  EXPECT_EQ(Shown(), 0);
  AdsManager::ShowInterstitial(-1, where::inter_back_home, true);
  EXPECT_EQ(Shown(), 1);
  Close(AdFormat::Interstitial);
  scene.Run(36);
  AdsManager::ShowInterstitial(-1, where::inter_back_home);
  EXPECT_EQ(Shown(), 1);
}

TEST_F(Ads, AnInterstitialStandsInForARewardedOne) {
  Open();
  scene.Run(1);
  int rewards = 0, failures = 0;
  const auto ask = [&] {
    scene.Run(1.1f);
    AdsManager::ShowRewarded(0, [&] { ++rewards; }, [&] { ++failures; }, where::rw_free);
  };
  network->Expire(AdFormat::Rewarded);
  ask();
  EXPECT_EQ(rewards, 0);
  Close(AdFormat::Interstitial);
  EXPECT_EQ(rewards, 1);
  network->offers = false;
  // With neither format ready and nothing on offer, the failure callback is called and both are
  // asked for again.
  network->Expire(AdFormat::Rewarded);
  network->Expire(AdFormat::Interstitial);
  Taken();
  ask();
  EXPECT_EQ(failures, 1);
  EXPECT_EQ(Taken(), "loadI loadR ") << "what went stale is loaded anew";
}

TEST_F(Ads, FailedLoadsAreTriedAgainLaterAndLater) {
  network->offers = false;
  GamePrefs::SetMrecOn(false);
  Open();
  scene.Run(1);
  PauseReason pause;
  pause.Hold();  // real time goes on
  Taken();
  std::vector<int> waits;
  for (int second = 0, last = 0; second < 64; ++second) {
    // Notes the seconds since the previous attempt; exchange stores the new moment and returns the
    // old one.
    if (Taken().find("loadI") != std::string::npos) waits.push_back(second - std::exchange(last, second));
    scene.Run(1);
  }
  ASSERT_GE(waits.size(), 4u);
  // The waits double: about 4, 8 and 16 seconds for i = 1, 2 and 3. The first is left out, as it
  // is measured from an arbitrary start. One second of tolerance covers counting in whole seconds.
  for (std::size_t i = 1; i < waits.size(); ++i) EXPECT_NEAR(waits[i], 2 << i, 1) << i;
}

TEST_F(Ads, BreaksComeInMiniGamesOnly) {
  // Advertisements for idle players are turned off, so that those can't be taken for a break.
  GamePrefs::SetAfkAdsOn(false);
  Open();
  scene.Run(100);
  EXPECT_EQ(Shown(), 0);
  MiniGameLauncher::CurrentMiniGameId = 6;
  // The 100 seconds at home don't count: the break comes between 34 and 37 seconds after the mini
  // game begins.
  scene.Run(34);
  EXPECT_EQ(Shown(), 0);
  scene.Run(3);
  EXPECT_EQ(Taken().find("showI:inter_ad_break") != std::string::npos, true);
}

TEST_F(Ads, IdlePlayersGetOneUnlessTheyHoldAFinger) {
  // Puts the breaks far off, so what is shown here comes from idling.
  GamePrefs::SetAdsBreakTime(10'000);
  Open();
  MiniGameLauncher::CurrentMiniGameId = 6;
  scene.Run(31);
  Taken();
  Input::PointerDown(1, {10, 10});
  scene.Run(40);
  EXPECT_EQ(Shown(), 0);
  Input::PointerUp(1, {10, 10});
  // Idle time is counted from lifting the finger, not from touching: nothing after 24 seconds, one
  // by 27.
  scene.Run(24);
  EXPECT_EQ(Shown(), 0);
  scene.Run(3);
  EXPECT_EQ(Shown(), 1);
  // Who plays with the keys is no less there.
  Close(AdFormat::Interstitial);
  scene.Run(20);
  for (int i = 0; i < 40; ++i) {
    // Alternates a key held for a second with one pressed and released before any frame runs. Both
    // must count as playing.
    Input::KeyDown(i % 2 ? Key::W : Key::Space);
    if (i % 2 == 0) Input::KeyUp(Key::Space);  // only tapped
    scene.Run(1);
    Input::KeyUp(Key::W);
  }
  EXPECT_EQ(Shown(), 0);
  scene.Run(27);
  EXPECT_EQ(Shown(), 1);
  Input::Reset();
}

TEST_F(Ads, ABannerThatCouldntBeLoadedComesLater) {
  network->offers = false;
  Open();
  scene.Run(1);
  ads->adapter->StartBanner();
  AdsManager::HideBanner();
  Taken();
  AdsManager::ShowBanner();
  // Showing a banner that never loaded asks for it again; with nothing on offer it ends there.
  EXPECT_EQ(Taken(), "loadB ");
  AdsManager::HideBanner();
  network->offers = true;
  Taken();
  AdsManager::ShowBanner();
  // The load succeeds inside the call, so the banner follows in the same one.
  EXPECT_EQ(Taken(), "loadB showB ");
}

TEST_F(Ads, AWantedRectangleShowsOnceItIsThere) {
  network->offers = false;
  Open();
  scene.Run(1);
  AdsManager::ShowMRec();
  EXPECT_EQ(Taken().find("showM"), std::string::npos);
  network->offers = true;
  // The wish is remembered: a later attempt to load succeeds within these seconds and shows the
  // rectangle without another call.
  scene.Run(5);
  EXPECT_NE(Taken().find("showM"), std::string::npos);
  // Hidden with false it is still wanted and can be restored; hidden with true the wish is gone
  // and restoring does nothing.
  AdsManager::HideMRec(false);
  Taken();
  AdsManager::RestoreMRec();
  EXPECT_EQ(Taken(), "showM ");
  AdsManager::HideMRec(true);
  Taken();
  AdsManager::RestoreMRec();
  EXPECT_EQ(Taken(), "");
}

TEST_F(Ads, ComingBackFromAnAdvertisementShowsNoOther) {
  GamePrefs::SetLaunchedMiniGame(true);
  Open();
  scene.Run(1);
  InitGame::LoadCompleted = true;
  Taken();
  AdsManager::ads_clicked = true;
  // The value is also the count expected. The first return comes from a click on an advertisement,
  // shows nothing and clears the flag; the second is an ordinary one and shows one.
  for (int shown : {0, 1}) {
    Lifecycle::ApplicationPaused(false);
    scene.Run(5);
    EXPECT_EQ(Shown(), shown);
    EXPECT_FALSE(AdsManager::ads_clicked);
  }
}

TEST_F(Ads, ComingBackBeforeThereIsANetworkAsksForNone) {
  Device::PretendOnline(false);
  GamePrefs::SetLaunchedMiniGame(true);
  Open();
  InitGame::LoadCompleted = true;
  scene.Run(1);
  Lifecycle::ApplicationPaused(false);
  scene.Run(1);
  // Without a network not even a load may be asked for, neither at the start nor on coming back.
  EXPECT_EQ(Taken(), "");
  Device::PretendOnline(true);
  // Once the network is there, loading begins by itself within about a second.
  scene.Run(1.1f);
  EXPECT_NE(Taken().find("loadO"), std::string::npos);
}

}  // namespace
