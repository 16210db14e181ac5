/*
 * Follows a mini-game from launch to the way home, with a tiny scene that saves coins and an
 * analytics service that writes events into a string. A launch goes through ShowLoading, which
 * covers the screen and later runs the action that calls StartMiniGame; GoHome leads back. The
 * tests step through this by the clock, because the launcher's id and GamePrefs::CurrentMinigame
 * change at different moments and saves depend on the second. Failed loads and the rating popup
 * are tried on the same path.
 */
#include "core/AppTest.h"
#include "core/SettingPopup.h"
#include "core/rating/RatePopup.h"
#include "core/saves/MiniGamePrefs.h"

namespace {

// Saves when it is left, as every game does.
class Saver : public Component {
 protected:
  void Wake() override { m_coins = MiniGamePrefs::GetCoins("0"); }
  // Runs while the scene is being left, so the coins land under whatever
  // GamePrefs::CurrentMinigame says at that moment.
  void TurnedOff() override { MiniGamePrefs::SetCoins(m_coins + 5); }

 private:
  double m_coins = 0;
};
SCENE(test_mini_game) { Add<Saver>("saver"); }

class Events : public AnalyticsService {
 public:
  explicit Events(std::string& all) : m_all(all) {}
  void LogEvent(const std::string& name, std::span<const EventParameter> parameters) override {
    if (name == "playtime") return;  // the clock runs since the first test
    m_all += name + ":" + std::get<std::string>(parameters[0].value) + " ";
  }

 private:
  std::string& m_all;
};

class MiniGameLauncherTest : public AppTest {
 protected:
  MiniGameLauncherTest() {
    PersistentAppRoot::Ensure();
    Scenes::Load("home");
    scene.Frames(3);
    AnalyticsService::Use(std::make_unique<Events>(events));
  }
  void Launch(const char* name, int id) {
    // The lambda copies the pointer and not the text, so the name must live until the cover runs
    // it; a literal does.
    HomeUIController::ShowLoading(
        id, [=] { MiniGameLauncher::StartMiniGame(name, id); }, false, true);
  }
  bool Covered() const { return HomeUIController::Instance->uiLoading->Showing(); }

  std::string events;
};

TEST_F(MiniGameLauncherTest, LaunchesAndComesHomeWithEverythingSaved) {
  EXPECT_EQ(GamePrefs::CurrentMinigame, 0) << "until the first launch";
  Launch("test_mini_game", 6);
  // Asked for while the first cover is up, so its action must be dropped.
  HomeUIController::ShowLoading(
      2, [] { ADD_FAILURE() << "one at a time"; }, false, true);
  scene.Run(1.4f);
  EXPECT_EQ(MiniGameLauncher::CurrentMiniGameId, -1);
  scene.Run(0.2f);
  EXPECT_EQ(MiniGameLauncher::CurrentMiniGameId, 6);
  MiniGameLauncher::StartMiniGame("startup", 2);
  EXPECT_EQ(MiniGameLauncher::CurrentMiniGameId, 6);
  scene.Run(1.2f);
  EXPECT_EQ(SceneName(), "test_mini_game");
  EXPECT_EQ(GamePrefs::CurrentMinigame, 6);
  EXPECT_FALSE(Covered());
  EXPECT_TRUE(GamePrefs::HasLaunchedMiniGame());

  HomeUIController::GoHome();
  scene.Run(1.6f);
  // The launcher lets go first, but the prefs stay on game 6 until its scene is gone. Saver then
  // writes 0 + 5 under 6; switched earlier, the 5 would be under -1.
  EXPECT_EQ(MiniGameLauncher::CurrentMiniGameId, -1);
  EXPECT_EQ(GamePrefs::CurrentMinigame, 6) << "its scene still runs";
  scene.Run(1.2f);
  EXPECT_EQ(SceneName(), "home");
  EXPECT_EQ(GamePrefs::CurrentMinigame, -1);
  EXPECT_EQ(MiniGamePrefs::GetDoubleFor("coins", 6, "0"), 5);
  EXPECT_EQ(MiniGamePrefs::GetDoubleFor("coins", -1, "0"), 0);
  scene.Run(2);
  EXPECT_FALSE(Covered());

  Launch("test_mini_game", 6);
  scene.Run(3);
  // The second launch of the same game is a replay, and the events carry another name than the
  // scene handed to Launch.
  EXPECT_EQ(events, "start_game:obby_course replay_game:obby_course ");
}

TEST_F(MiniGameLauncherTest, AMissingSceneBringsThePlayerHome) {
  scene.ExpectErrors(1);
  Launch("moon", 4);
  scene.Run(2.8f);
  EXPECT_EQ(SceneName(), "home");
  EXPECT_EQ(MiniGameLauncher::CurrentMiniGameId, -1);
  EXPECT_FALSE(Covered());
  EXPECT_TRUE(HomeUIController::Instance->uiNotify->notifies[0]->Active());
  EXPECT_TRUE(HomeUIController::Instance->uiHome->object().Active());
  Launch("test_mini_game", 6);
  scene.Run(3);
  EXPECT_EQ(SceneName(), "test_mini_game");
  EXPECT_EQ(GamePrefs::CurrentMinigame, 6);
}

TEST_F(MiniGameLauncherTest, WhoCantGetHomeCanTryAgain) {
  Launch("test_mini_game", 6);
  scene.Run(3);
  SettingPopup& settings = *HomeUIController::Instance->settingPopup;
  const auto offersHome = [&settings] {
    settings.Show();
    const auto buttons = settings.object().FindAllBelow<Button>();
    settings.Hide();
    return std::ranges::any_of(buttons, [](const Button* button) { return button->object().Name() == "Home"; });
  };
  EXPECT_TRUE(offersHome());
  scene.ExpectErrors(1);
  HomeUIController::GoHome();
  scene.Run(2);
  Scenes::LoadInBackground("moon");  // takes the place of the home screen, and fails
  scene.Run(3);
  EXPECT_EQ(SceneName(), "test_mini_game");
  EXPECT_FALSE(Covered());
  EXPECT_TRUE(offersHome());
  HomeUIController::GoHome();
  scene.Run(5);
  EXPECT_EQ(SceneName(), "home");
  EXPECT_FALSE(offersHome());
}

TEST_F(MiniGameLauncherTest, AsksForARatingOnce) {
  InitGame::on_off_rate = true;
  const auto playAndGoHome = [&] {
    Launch("test_mini_game", 6);
    scene.Run(3);
    HomeUIController::GoHome();
    bool asked = false;
    // Looked at in steps of 0.1 s, so that a popup that comes while the cover is still up is
    // caught.
    for (float seconds = 0; seconds < 4; seconds += 0.1f) {
      scene.Run(0.1f);
      asked |= RateManager::PopupShowing;
      EXPECT_FALSE(Covered() && RateManager::PopupShowing);
    }
    return asked;
  };
  EXPECT_TRUE(playAndGoHome());
  // Counts as rated from the asking on; no button has been pressed yet.
  EXPECT_TRUE(GamePrefs::IsRated());
  auto& popup = *RateManager::Instance->canvasTrans->FindBelow<RatePopup>();
  popup.buttonNo->OnClick.Raise();
  scene.Run(0.5f);
  EXPECT_FALSE(RateManager::PopupShowing);
  EXPECT_FALSE(playAndGoHome());
}

}  // namespace

TEST_F(MiniGameLauncherTest, AGameKeepsItsOwnSavesWhoeverOpensIt) {
  // Loaded directly and not through the launcher, so the prefs must get the right id without
  // StartMiniGame being called here.
  for (const auto& [name, id] : {std::pair("lucky_conveyor", 14), std::pair("floor_lava", 15)}) {
    Scenes::Load(name);
    scene.Frames(3);
    ASSERT_EQ(SceneName(), name);
    EXPECT_EQ(GamePrefs::CurrentMinigame, id);
  }
  HomeUIController::GoHome();
  scene.Run(3);
  EXPECT_EQ(SceneName(), "home");
  EXPECT_EQ(GamePrefs::CurrentMinigame, -1);
}
