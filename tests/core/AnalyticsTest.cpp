/*
 * Puts a recording service behind the analytics calls and checks which events reach it, what they
 * carry and when. The fixture owns the list of events, the recorder writes each accepted event
 * into it as plain text, and the tests compare that text. Network state, the mini game's id and
 * the bootstrap flag are shared by the whole process, so the fixture's destructor puts them back.
 * Two tests at the end need no recorder: one reads back a file of events, the other draws bot
 * names.
 */
#include "TestScene.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/home/MiniGameLauncher.h"
#include "core/lessons/TutorialRunner.h"
#include "core/services/EventFile.h"
#include "core/start/ServicesBootstrap.h"
#include "engine/program/Device.h"
#include "engine/program/Folders.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

namespace {

class Recorder : public AnalyticsService {
 public:
  explicit Recorder(std::vector<std::string>& events) : m_events(events) {}
  // Keeps the name alone, or the name and its first parameter, as in "playtime=3". That first
  // parameter has to be a string, since std::get throws on any other type. The name "bad" throws
  // instead, to play a service that refuses an event.
  void LogEvent(const std::string& name, std::span<const EventParameter> parameters) override {
    if (name == "bad") throw std::runtime_error("refused");
    m_events.push_back(parameters.empty() ? name : name + "=" + std::get<std::string>(parameters[0].value));
  }

 private:
  std::vector<std::string>& m_events;
};

class Analytics : public testing::Test {
 protected:
  Analytics() { AnalyticsService::Use(std::make_unique<Recorder>(events)); }
  ~Analytics() override {
    // The recorder holds a reference to the list below, so it is taken out of use here, before the
    // members are destroyed.
    AnalyticsService::Use(nullptr);
    ServicesBootstrap::initialized = false;
    MiniGameLauncher::CurrentMiniGameId = -1;
    Device::PretendOnline(true);
  }
  TestScene scene;
  std::vector<std::string> events;
};

TEST_F(Analytics, AreSilentUntilThereIsANetwork) {
  Device::PretendOnline(false);
  Add<ServicesBootstrap>("services");
  scene.Frames(5);
  // Sent after five frames without a network, this one is dropped and not kept for later: it is
  // missing from the list at the end.
  AnalyticsLogger::LogEvent("lost");
  Device::PretendOnline(true);
  scene.Frames(2);
  AnalyticsLogger::LogEvent("kept");
  // The exception from the recorder must end as one logged error and must not reach the caller.
  scene.ExpectErrors(1);
  AnalyticsLogger::LogEvent("bad");
  EXPECT_EQ(events, std::vector<std::string>{"kept"});
}

TEST_F(Analytics, ALessonThatRestsHasBegunOnce) {
  class Waits : public TutorialStep {
   public:
    bool IsDone() override { return false; }
  };
  Add<ServicesBootstrap>("services");
  scene.Frames(5);
  Ref<TutorialRunner> lessons;
  {
    // Both steps are added before this scope ends and the first frames run, so the runner has its
    // whole list when it begins.
    const Building building;
    lessons = Add<TutorialRunner>("lessons");
    lessons->Then<Waits>("wait");
    lessons->Then<Waits>("go on");
  }
  scene.Frames(2);
  const auto restAndGoOn = [&] {
    for (int i = 0; i < 3; ++i) {
      lessons->Rest();
      scene.Frames();
      lessons->Resume();
      scene.Frames();
    }
  };
  restAndGoOn();
  // Ends the first step so that the second begins; resting and going on is then tried on that one
  // too.
  lessons->m_currentTutorial->Complete(true, 0);
  restAndGoOn();
  // Other events may be logged along the way; just the starts are counted, one for each step
  // despite three rests in each.
  std::erase_if(events, [](const std::string& event) { return !event.starts_with("start_tutorial"); });
  ASSERT_EQ(events.size(), 2u);
  EXPECT_TRUE(events[0].ends_with("=wait"));
  EXPECT_TRUE(events[1].ends_with("=go on"));
}

TEST_F(Analytics, EventsCarryTheMiniGameOfTheMoment) {
  EXPECT_EQ(GameConstants::RebirthEventName(), "player_rebirth_game_base_stealing");
  EXPECT_EQ(GameConstants::RewardedBuySkinInShopEventName(), "rw_buy_skin_in_shop_home");
  MiniGameLauncher::CurrentMiniGameId = 6;
  EXPECT_EQ(GameConstants::RebirthEventName(), "player_rebirth_game_obby_course");
  EXPECT_EQ(GameConstants::RewardedBuySkinInShopEventName(), "rw_buy_skin_in_shop_obby_course");
  EXPECT_EQ(GameConstants::EventItemMap(), "item_map_obby_course");
  // This name stays the same in a mini game, unlike the ones above.
  EXPECT_EQ(GameConstants::RewardedDoubleTrainingEventName(), "rw_x2_training");
}

TEST_F(Analytics, ReportTheTimePlayed) {
  ServicesBootstrap::initialized = true;
  auto& tracker = Add<AnalyticsTracker>("tracker");
  // Takes the next full minute of the running clock, so less than about a minute must be played.
  // At 130 seconds, 130 / 60 is 2, the goal becomes minute 3, and 180 - 130 leaves 50 seconds:
  // nothing at 49.9, the event by 50.1.
  tracker.playtimeMinutes = static_cast<int>(Time::Now() / 60) + 1;
  const float left = static_cast<float>(tracker.playtimeMinutes * 60 - Time::Now());
  scene.Run(left - 0.1f);
  EXPECT_TRUE(events.empty());
  scene.Run(0.2f);
  EXPECT_EQ(events, std::vector<std::string>{"playtime=" + std::to_string(tracker.playtimeMinutes)});
}

TEST(EventFile, HoldsOneObjectALineAndStaysSmall) {
  const auto path = Folders::Cache() / "events.jsonl";
  // A file left in the cache by an earlier run would be appended to or counted in the size.
  std::filesystem::remove(path);
  const EventFile file(path, 200);
  const EventParameter parameters[] = {{"name", "a \"quoted\"\nline"}, {"count", int64_t{3}}, {"share", 0.5}};
  for (int i = 0; i < 20; ++i) {
    file.Write("event", parameters);
    EXPECT_LT(std::filesystem::file_size(path), 400u);
  }
  std::ifstream lines(path);
  std::string line;
  // The first parameter holds a line break. Reading a single line and parsing it whole shows that
  // the break was escaped and didn't split the object.
  ASSERT_TRUE(std::getline(lines, line));
  const auto event = nlohmann::json::parse(line);
  EXPECT_EQ(event["parameters"]["name"], "a \"quoted\"\nline");
  EXPECT_EQ(event["parameters"]["count"], 3);
}

TEST(GameConstants, BotNamesComeOnceARound) {
  // Copied first, because drawing moves the count on. With 7 drawn already, 23 draws finish the
  // round of 30, and the next 30 must then all differ.
  const int drawn = GameConstants::BotNamesDrawn;
  std::set<std::string> names;
  for (int i = drawn; i % 30 != 0; ++i) GameConstants::DrawBotName();  // to the end of a round
  for (int i = 0; i < 30; ++i) names.insert(GameConstants::DrawBotName());
  EXPECT_EQ(names.size(), 30u);
  EXPECT_FALSE(GameConstants::DrawBotName().empty());
}

}  // namespace
