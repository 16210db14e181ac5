/*
 * Plays the start of the app by the clock, from the startup scene to home. Start puts in a
 * FakeConfig before it loads the scene, so that the fetch made there is answered at once with the
 * given values and fault. The prefs are then set, the advertisements brought up and the loading
 * time waited out. The tests look shortly before and after a step, so a changed delay shows up.
 */
#include "core/AppTest.h"
#include "core/services/RemoteConfigService.h"
#include "engine/interface/Button.h"

namespace {

class FakeConfig : public RemoteConfigService {
 public:
  FakeConfig(Values values, std::string fault) : m_values(std::move(values)), m_fault(std::move(fault)) {}
  void Fetch(std::function<void(const Values&, const std::string&)> done) override { done(m_values, m_fault); }

 private:
  Values m_values;
  std::string m_fault;
};

class StartupTest : public AppTest {
 protected:
  ~StartupTest() override { RemoteConfigService::Use(nullptr); }
  void Start(const RemoteConfigService::Values& values = {}, const std::string& fault = "") {
    RemoteConfigService::Use(std::make_unique<FakeConfig>(values, fault));
    Scenes::Load("startup");
    scene.Frames(2);
    EXPECT_EQ(SceneName(), "startup");
  }
};

TEST_F(StartupTest, TheFirstRunIsHomeAfterElevenSeconds) {
  // Values come as texts: true and 2500 are read, while an empty version, and soon, which is no
  // number, leave the defaults.
  Start({{"on_off_rate", "true"}, {"delay_call", "2500"}, {"app_update_min_version", ""}, {"ads_break_time", "soon"}});
  scene.Run(0.9f);
  EXPECT_TRUE(InitGame::config_loaded);
  EXPECT_FALSE(InitGame::InitAds);
  EXPECT_TRUE(InitGame::on_off_rate);
  EXPECT_EQ(GamePrefs::GetDelayCall(), 2500);
  EXPECT_EQ(GamePrefs::GetAppUpdateMinVersion(), "1.0") << "an empty one is none";
  EXPECT_EQ(GamePrefs::GetAdsBreakTime(), 35) << "no number";
  scene.Run(0.2f);
  EXPECT_TRUE(InitGame::InitAds);
  // The default loading time of 9 s and about 2 s more make 11: at 10.9 s the startup scene is
  // still there, at 11.2 s home is.
  scene.Run(9.8f);
  EXPECT_FALSE(InitGame::LoadCompleted);
  EXPECT_EQ(SceneName(), "startup");
  scene.Run(0.3f);
  EXPECT_TRUE(InitGame::LoadCompleted);
  EXPECT_EQ(SceneName(), "home");
  EXPECT_FALSE(InitGame::Instance->loadingCanvas);
  EXPECT_EQ(GamePrefs::GetOpenCount(), 1);
}

TEST_F(StartupTest, TheSecondRunBeginsWithAnAdvertisement) {
  GamePrefs::SetOpenCount(1);
  Start({{"on_off_ads", "true"}});
  scene.Run(11);
  EXPECT_TRUE(Time::Paused()) << "the game waits behind it";
  EXPECT_EQ(SceneName(), "startup");
  for (Button* button : FindAllInScene<Button>())
    if (button->object().Name() == "Close advertisement") button->OnClick.Raise();
  // Home comes about 2 s after the advertisement is closed, however long it stood open.
  scene.Run(1.9f);
  EXPECT_EQ(SceneName(), "startup");
  scene.Run(0.2f);
  EXPECT_EQ(SceneName(), "home");
}

TEST_F(StartupTest, GoesOnWithoutAConfiguration) {
  Store::SetInt("loading_time", 2);
  GamePrefs::SetInterCappingTime(50);
  scene.ExpectErrors(1);
  Start({}, "line 3: expected a comma");
  // 2 s of loading time and the same 2 s more, so 4.1 s is just past the end.
  scene.Run(4.1f);
  EXPECT_FALSE(InitGame::config_loaded);
  EXPECT_TRUE(InitGame::InitAds && InitGame::LoadCompleted);
  // A failed fetch leaves stored values alone: 50 stays and doesn't fall back to 35.
  EXPECT_EQ(GamePrefs::GetInterCappingTime(), 50);
}

TEST_F(StartupTest, ASecondStartIsCountedAndLeavesTheFirst) {
  Store::SetInt("loading_time", 0);
  Start();
  scene.Run(2.1f);
  const Ref<InitGame> first = InitGame::Instance;
  const Ref<PersistentAppRoot> root = PersistentAppRoot::Instance;
  Scenes::Load("startup");
  scene.Frames(3);
  EXPECT_EQ(GamePrefs::GetOpenCount(), 2);
  EXPECT_TRUE(first && first == InitGame::Instance);
  EXPECT_TRUE(root && root == PersistentAppRoot::Instance);
  EXPECT_EQ(FindAllInScene<PersistentAppRoot>().size(), 1u);
  EXPECT_EQ(FindAllInScene<InitGame>().size(), 1u);
}

TEST_F(StartupTest, TheQuickWayLeavesOutTheServices) {
  Scenes::Load("quick_start");
  scene.Run(0.9f);
  EXPECT_EQ(SceneName(), "quick_start");
  scene.Run(0.3f);
  EXPECT_EQ(SceneName(), "home");
  EXPECT_FALSE(InitGame::Instance);
  EXPECT_EQ(GamePrefs::GetOpenCount(), 0);
}

TEST_F(StartupTest, OneNoticeOfAnAdvertisementAtATime) {
  Start();
  std::string calls;
  InitGame::Instance->ShowAdBreakNotice([&] { calls += "show "; }, [&] { calls += "done "; });
  // Dropped with both its actions, the null one too, while the first is under way.
  InitGame::Instance->ShowAdBreakNotice([&] { calls += "second "; }, nullptr);
  scene.Run(0.6f);
  EXPECT_EQ(calls, "show ");
  scene.Run(0.5f);
  EXPECT_EQ(calls, "show done ");
  EXPECT_FALSE(InitGame::Instance->adBreak->Active());
}

}  // namespace
