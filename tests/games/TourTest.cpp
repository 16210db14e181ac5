/*
 * Sends a player through the unlocked games and checks that none leaves traces in the next one or
 * at home. Tour replaces the advertisement network with FickleAds, plays at random and then looks
 * for a way home using only controls that a touch can reach. Its tests compare objects, memory,
 * sounds and errors before and after, compare the same short walk on a first and a later visit,
 * and start games on extreme saved numbers.
 */
#include "core/GlobalGameSettings.h"
#include "core/PlayTest.h"
#include "core/ads/AdAdapterBase.h"
#include "core/home/SO_MiniGameData.h"
#include "core/saves/MiniGamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Control.h"

#include <malloc.h>

namespace {

// Advertisements that are watched or closed too early. Some end when the player is somewhere else by then.
class FickleAds : public AdAdapterBase {
 public:
  void ShowRewarded(where, const std::string&, Action onReward, Action onFail) override {
    // Six in ten end without delay, the others after 1 to 60 seconds, when the game may be gone;
    // independently, seven in ten bring the reward. So about 42 in 100 are rewarded without delay.
    After(Random::Chance(0.6f) ? 0 : Random::Between(1.0f, 60.0f), Random::Chance(0.7f) ? onReward : onFail);
  }
  void ShowInterstitial(where, const std::string&, Action onShown, Action onClosed, Action) override {
    // Reports shown before closed, and skips a callback that wasn't given.
    for (const Action& action : {onShown, onClosed})
      if (action) action();
  }
  void Initialize(bool) override {}
  void StartBanner() override {}
  void ShowBanner() override {}
  void HideBanner() override {}
  void ShowMRec() override {}
  void HideMRec() override {}
};

// Somebody who goes from game to game, and does whatever the screen lets him do.
class Tour : public PlayTest {
 protected:
  Tour() {
    auto& ads = Add<FickleAds>("Network");
    // The adapter is used in one scene after another, so its object has to survive their changes.
    ads.object().KeepAcrossScenes();
    AdsManager::Instance->adapter = ads;
    for (const MiniGameData& game : kMiniGames->miniGameList)
      if (!game.isLocked) games.push_back(game);
  }

  void Press(Vec2 place) {
    Input::PointerDown(1, place);
    scene.Frames(3);
    Input::PointerUp(1, place);
    scene.Frames(3);
  }
  // One that a finger reaches: any, or one of this name.
  bool PressControl(std::string_view name = "") {
    std::vector<Vec2> places;
    std::vector<Object*> hits;
    for (const Control* control : FindAllInScene<Control>()) {
      const Canvas* canvas = Canvas::Of(control->object());
      if (!canvas || canvas->GetMode() != Canvas::Mode::Overlay || !control->CanBeUsed()) continue;
      if (!name.empty() && control->object().Name() != name) continue;
      const Vec2 middle = control->rect().Middle();
      Touches::HitsAt(middle, hits);
      // The foremost hit must be the control or something under it, so covered controls are left
      // out.
      if (!hits.empty() && hits.front()->IsUnder(control->object())) places.push_back(middle);
    }
    // Nothing is pressed if no control qualified; the result tells the caller so.
    if (const Vec2* place = Random::Pick(places)) Press(*place);
    return !places.empty();
  }
  void Slide(Vec2 from, float length, float seconds) {
    Input::PointerDown(1, from);
    scene.Frames(2);
    Input::PointerMoved(1, from + Random::InDisc() * length);
    scene.Run(seconds);
    Input::PointerUp(1, from);
  }
  void PlayAtRandom(const std::string& game, float seconds) {
    const double end = Time::RealNow() + seconds;
    // Stops once the scene changes, as a random press may lead out of the game. The time is
    // checked only between actions, so the last one may run over.
    while (SceneName() == game && Time::RealNow() < end) {
      const Vec2 anywhere{Random::Between(0.0f, 540.0f), Random::Between(0.0f, 960.0f)};
      switch (Random::Below(0, 7)) {
        case 0: PressControl(); break;
        case 1: Press(anywhere); break;
        case 2: Slide(anywhere, 150, 0.3f); break;
        case 3: Slide({150, 200}, 90, Random::Between(0.2f, 3.0f)); break;  // the stick
        // All remaining draws go to the keys, which makes walking the most frequent choice. LetGo
        // ends each turn, so no key is carried into the next.
        default:
          Hold(Key::W, Random::Chance(0.7f));
          Hold(Key::A, Random::Chance(0.2f));
          Hold(Key::D, Random::Chance(0.2f));
          Hold(Key::Space, Random::Chance(0.4f));
          scene.Run(Random::Between(0.1f, 1.5f));
          LetGo();
      }
    }
  }
  void FindTheWayHome() {
    const std::string game = SceneName();
    for (int i = 0; i < 200 && SceneName() != "home"; ++i) {
      // Six rounds out of eight look for a known way out, Home before Menu before Close. The other
      // two press anything, or he could open and close the same menu forever.
      const bool found = i % 8 < 6 && (PressControl("Home") || PressControl("Menu") || PressControl("Close"));
      if (!found) PressControl();
      scene.Run(0.5f);
    }
    ASSERT_EQ(SceneName(), "home") << "there is no way out of " << game;
    // Popups may still come up after the arrival at home, so he waits before closing them.
    scene.Run(5);
    while (PressControl("Close")) scene.Run(0.5f);
  }

  std::vector<MiniGameData> games;
};

// Counts the objects kept across scenes with all their descendants, inactive ones included.
int LastingObjects() {
  int count = 0;
  for (const Object* root : Scene::Lasting().Roots()) root->ForEach(Search::All, [&count](const Object&) { ++count; });
  return count;
}

TEST_F(Tour, NothingOfAGameComesHomeWithHim) {
  constexpr int kClothes = 50;  // objects that he may wear at home
  // Taken before the first game and never renewed, so small leaks of many games add up until they
  // show.
  const int lasting = LastingObjects(), alive = Lifecycle::LiveObjects();
  std::size_t memory = 0;
  for (const int round : {0, 1}) {
    Random::Shuffle(games);
    for (const MiniGameData& game : games) {
      SCOPED_TRACE(game.sceneName);
      const int errors = Log::ErrorCount();
      ASSERT_NO_FATAL_FAILURE(EnterFromHome(game.name, game.sceneName));
      PlayAtRandom(game.sceneName, 15);
      ASSERT_NO_FATAL_FAILURE(FindTheWayHome());
      EXPECT_EQ(Log::ErrorCount(), errors);
      EXPECT_EQ(GamePrefs::CurrentMinigame, -1);
      EXPECT_FALSE(Time::Paused());
      EXPECT_EQ(LastingObjects(), lasting);
      EXPECT_NEAR(Lifecycle::LiveObjects(), alive, kClothes);
      for (const AudioSource* source : FindAllInScene<AudioSource>())
        EXPECT_TRUE(!source->Playing() || !source->Loops() || source == AudioManager::Instance->musicSource)
            << source->object().Name();
    }
    // The heap in use after the first round is the measure for the second, which may add less than
    // 2,000,000 bytes.
    if (round == 0) memory = mallinfo2().uordblks;  // models and sounds are read once
  }
  EXPECT_LT(mallinfo2().uordblks, memory + 2'000'000);
}

// Speed, jump, gravity and camera are those of a first visit.
TEST_F(Tour, AGameIsTheSameAfterAnyOther) {
  // Fixes sensitivity, date and random seed before entering, so two walks in a game differ only by
  // what earlier games left behind.
  const auto walk = [this](const MiniGameData& game) {
    Store::Close();
    GlobalGameSettings::SetCameraSensitivity(0.025f);
    Date::SetNow(Date(2026, 5, 5, 12));
    Random::Seed(5);
    Enter(game.sceneName);
    scene.Run(2);
    Hold(Key::W, true);
    scene.Run(2);
    Hold(Key::Space, true);
    scene.Run(0.3f);
    // Measured 0.3 seconds after the jump begins, while differences in jump and gravity still show
    // in his height.
    const std::array places{Me().Position(), Camera::Main()->Position()};
    LetGo();
    return places;
  };
  std::vector<std::array<Vec3, 2>> first;
  for (const MiniGameData& game : games) first.push_back(walk(game));
  for (std::size_t i = 0; i < games.size(); ++i) {
    // A seed of its own for each game makes the choice of the other game and the play in it
    // repeatable.
    Random::Seed(i);
    const MiniGameData& other = *Random::Pick(games);
    Enter(other.sceneName);
    PlayAtRandom(other.sceneName, 15);
    ASSERT_NO_FATAL_FAILURE(FindTheWayHome());
    const auto again = walk(games[i]);
    for (const int part : {0, 1})
      EXPECT_LT(glm::distance(again.at(part), first[i].at(part)), 0.02f)
          << (part ? "the camera of " : "the player of ") << games[i].sceneName << " after " << other.sceneName;
  }
}

// As a broken device or an older version may have left them.
TEST_F(Tour, NoNumberInASavedGameStopsAGame) {
  constexpr std::array kPerGame{"money_level", "rebirths", "speed_level", "tutorial_step",      "quest",
                                "play_days",   "map",      "base_slots",  "base_highest_floor", "timed_reward_seconds",
                                "skin",        "wing",     "barbell",     "pet_slot/0/0",       "pet_slot/1/2"};
  constexpr std::array kShared{"pilferix_rebirths",
                               "pilferix_mount",
                               "pilferix_base_lock_time",
                               "lucky_rebirths",
                               "lucky_pickaxe",
                               "school_map",
                               "school_rebirths",
                               "floor_map",
                               "floor_training",
                               "ascend_level",
                               "dig_day",
                               "dig_day_part",
                               "dig_bag",
                               "dig_shovel",
                               "dig_energy",
                               "celestial_event_seconds",
                               "volcanic_event_seconds",
                               "admin_event_seconds"};
  // Tries a plain negative number and both ends of the int range, where adding or subtracting 1
  // would already overflow.
  for (const int number : {-1, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()})
    for (const MiniGameData& game : games) {
      SCOPED_TRACE(fmt::format("{} with {}", game.sceneName, number));
      const int errors = Log::ErrorCount();
      // Written before the game is entered, so it starts with these values. Keys are set whether
      // or not the game uses them.
      for (const char* key : kPerGame) MiniGamePrefs::SetIntFor(key, game.id, number);
      for (const char* key : kShared) Store::SetInt(key, number);
      for (const char* key : {"coins", "speed_points"}) MiniGamePrefs::SetDoubleFor(key, game.id, number);
      Enter(game.sceneName);
      scene.Run(3);
      EXPECT_EQ(Log::ErrorCount(), errors);
    }
}

}  // namespace
