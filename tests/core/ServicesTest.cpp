#include "core/AppTest.h"
#include "core/CountdownText.h"
#include "core/LocalNotificationScheduler.h"
#include "core/consent/PrivacyConsentFlow.h"
#include "core/services/ConsentService.h"
#include "core/services/NotificationService.h"
#include "core/services/RemoteConfigService.h"
#include "core/start/RemoteConfig.h"
#include "engine/program/Folders.h"

#include <fstream>
#include <sstream>

namespace {

// Needs consent, and answers when the test says so.
class Questions : public ConsentService {
 public:
  void Update(Done done) override { done(updateFault); }
  bool NeedsConsent() const override { return needed; }
  bool NeedsPrivacyOptions() const override { return needed; }
  void LoadForm(Done done) override { done(formFault); }
  // Keeps the callback in place of answering, so the test decides how long the player takes.
  void ShowForm(Done done) override { dismissed = std::move(done); }
  void ShowPrivacyOptions() override {}

  static inline bool needed;
  static inline std::string updateFault, formFault;
  static inline Done dismissed;
};

class ConsentTest : public AppTest {
 protected:
  ConsentTest() {
    ConsentService::Use(std::make_unique<Questions>());
    Questions::needed = true;
    // The static answers outlive each test and are set anew here.
    Questions::updateFault = Questions::formFault = "";
  }
  ~ConsentTest() override { ConsentService::Use(nullptr); }
};

TEST_F(ConsentTest, TheGameStandsStillWhileThePlayerIsAsked) {
  Add<ConsentManager>("consent");
  scene.Frames(3);
  EXPECT_TRUE(Time::Paused());
  EXPECT_FALSE(ConsentManager::Initialized);
  EXPECT_TRUE(ConsentManager::RequireCmp);
  Questions::dismissed("");
  // Consent counts as given within the callback; the pause may take up to two frames more to end.
  EXPECT_TRUE(ConsentManager::Initialized);
  scene.Frames(2);
  EXPECT_FALSE(Time::Paused());
}

TEST_F(ConsentTest, WithoutAQuestionItGoesOn) {
  struct {
    bool needed;
    const char *updateFault, *formFault;
    // Failing to update is logged as an error, a missing form is not. In both cases the game goes
    // on as if nothing had to be asked.
    int errors;
  } const cases[] = {{false, "", "", 0}, {true, "offline", "", 1}, {true, "", "no form", 0}};
  int errors = 0;
  for (const auto& one : cases) {
    Questions::needed = one.needed;
    Questions::updateFault = one.updateFault;
    Questions::formFault = one.formFault;
    // Expected errors are added up over the cases, because they are checked once for the whole
    // scene.
    errors += one.errors;
    Add<ConsentManager>("consent");
    scene.Frames(3);
    EXPECT_TRUE(ConsentManager::Initialized);
    EXPECT_FALSE(Time::Paused());
  }
  scene.ExpectErrors(errors);
}

TEST(RemoteConfig, WholeSetsKeepWhatTheyLack) {
  TestScene scene;
  GamePrefs::SetMrecOn(false);
  GamePrefs::SetAfkAdsOn(true);
  RemoteConfig::Apply({{"inter_capping_time", "5"}}, true);
  // The set lacks on_off_ads, so its 5 is not taken up and the time stays at 35.
  EXPECT_EQ(GamePrefs::GetInterCappingTime(), 35) << "not without its first key";
  RemoteConfig::Apply({{"on_off_ads", "false"}, {"inter_capping_time", "5"}, {"on_off_ads_afk", "false"}}, true);
  EXPECT_FALSE(GamePrefs::IsAdsOn());
  EXPECT_EQ(GamePrefs::GetInterCappingTime(), 5);
  // No key for this one was given, so the value set above stays.
  EXPECT_FALSE(GamePrefs::IsMrecOn());
  // Here a key was given, yet the old value stays: being in the set is not enough for a value to
  // be taken up.
  EXPECT_TRUE(GamePrefs::IsAfkAdsOn());
}

TEST(RemoteConfig, ComesWithTheGameWhereThePlayerHasNoFolder) {
  TestScene scene;
  const auto fetchWithoutAFolder = [] {
    // Nothing can be created below /dev/null, so the player's folder is out of reach. EXPECT_EXIT
    // runs this in a child process, and the changed environment ends with it.
    setenv("XDG_CONFIG_HOME", "/dev/null", 1);
    Folders::UseHome("test");
    // Exit code 0 needs both no fault and more than ten values. If the callback didn't come before
    // Fetch returned, the child wouldn't exit by itself and the check would fail.
    RemoteConfigService::Own()->Fetch(
        [](const auto& values, const std::string& fault) { std::exit(fault.empty() && values.size() > 10 ? 0 : 1); });
  };
  EXPECT_EXIT(fetchWithoutAFolder(), testing::ExitedWithCode(0), "can't be reached");
}

class Calendar : public NotificationService {
 public:
  void RegisterChannel(const std::string&, const std::string&, const std::string&) override {}
  void AskPermission(std::function<void(bool)> done) override { done(true); }
  void CancelAll() override { planned.clear(); }
  // Keyed by id, so a reminder sent again replaces the earlier one.
  void Send(const Notification& notification) override { planned[notification.id] = notification.time.ToText(); }
  static inline std::map<int, std::string> planned;
};

TEST(Reminders, ArePlannedAnewWheneverThePlayerLeaves) {
  TestScene scene;
  NotificationService::Use(std::make_unique<Calendar>());
  Add<LocalNotificationScheduler>("reminders");
  const auto leaveAt = [](Date now) {
    Date::SetNow(now);
    // Leaving is what plans the reminders; the return follows so that the next call is a new
    // leave.
    Lifecycle::ApplicationPaused(true);
    Lifecycle::ApplicationPaused(false);
  };
  leaveAt({2026, 1, 30, 17, 30});
  // Leaving again must not pile up reminders. The size is checked before any lookup, because
  // operator[] adds an entry for a missing id.
  ASSERT_EQ(Calendar::planned.size(), 13u);
  EXPECT_EQ(Calendar::planned[1], Date(2026, 1, 31, 6).ToText());
  EXPECT_EQ(Calendar::planned[2], Date(2026, 1, 30, 18).ToText());
  EXPECT_EQ(Calendar::planned[3], Date(2026, 1, 31, 18).ToText());
  // Id 2 is due today at 18:00, id 3 a day later, and id 13 comes 29 days after today.
  EXPECT_EQ(Calendar::planned[13], Date(2026, 2, 28, 18).ToText());
  leaveAt({2026, 1, 30, 18, 0});
  EXPECT_EQ(Calendar::planned[2], Date(2026, 1, 30, 18).ToText());
  // At 18:00:00 exactly today's reminder is still planned; one second later it moves to tomorrow.
  leaveAt({2026, 1, 30, 18, 0, 1});
  EXPECT_EQ(Calendar::planned[2], Date(2026, 1, 31, 18).ToText());
  NotificationService::Use(nullptr);
}

// The desktop's own program is played by a script.
TEST(Reminders, AreShownByTheDesktopWhenTheyAreDue) {
  TestScene scene;
  const auto folder = Folders::Cache() / "desktop";
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder);
  const std::string shown = folder / "shown";
  // Stands in for notify-send and writes its third argument, the reminder's text, to a file. The
  // stream is a temporary that closes at the end of this line, before the script is run.
  std::ofstream(folder / "notify-send") << "#!/bin/sh\necho \"$3\" >> '" << shown << "'\n";
  std::filesystem::permissions(folder / "notify-send", std::filesystem::perms::owner_all);
  // Copied into a string, since setenv may invalidate what getenv returned.
  const std::string path = std::getenv("PATH");
  setenv("PATH", (folder.string() + ":" + path).c_str(), 1);

  Date::SetNow({2026, 1, 30, 18, 0});
  NotificationService& service = NotificationService::Get();
  service.Send({1, "Game", "later", {2026, 1, 30, 18, 1}});
  // This one and the next share id 2, and just the later text may appear. The reminder for 18:01
  // isn't due yet.
  service.Send({2, "Game", "never", {2026, 1, 30, 17, 59}});
  service.Send({2, "Game", "now", {2026, 1, 30, 18, 0}});
  Loop::Take(Turn::Hidden);
  // A second turn shows that a reminder already shown isn't repeated.
  Loop::Take(Turn::Hidden);
  setenv("PATH", path.c_str(), 1);
  std::stringstream lines;
  lines << std::ifstream(shown).rdbuf();
  EXPECT_EQ(lines.str(), "now\n");
}

TEST(CountdownText, CountsSecondsDownToItsEvent) {
  TestScene scene;
  auto& countdown = Add<CountdownText>("countdown");
  auto& text = Add<Text>("text", {});
  countdown.m_display = text;
  int done = 0;
  countdown.OnCountdownComplete.Add([&] { ++done; });
  countdown.StartCountdown(125);
  EXPECT_EQ(text.GetText(), "02:05");
  scene.Run(1.1f);
  EXPECT_EQ(text.GetText(), "02:04");
  // 124 - 122 leaves 2 seconds: taking time away changes the text at once.
  countdown.AddSeconds(-122);
  EXPECT_EQ(text.GetText(), "00:02");
  scene.Run(1);
  EXPECT_EQ(text.GetText(), "00:01");
  EXPECT_EQ(done, 0);
  scene.Run(1);
  EXPECT_EQ(done, 1);
  // Starting from zero completes within the call, without a frame in between.
  countdown.StartCountdown(0);
  EXPECT_EQ(done, 2);
}

}  // namespace
