/*
 * Plays the course from the home scene to the trophy and back with taps and keys, and keeps a
 * timed line of text for what it does. Do() writes a line and queues it as a small tape of its
 * own, which Frame() plays before it steps the scene. Until() repeats a way of playing, such as
 * Learn() or Run(), until a condition holds. The pilot does the walking and keeps its own lines,
 * which LeaveCourse() adds to the tape. The destructor writes the whole text to the file that
 * RECORD_TAPE names.
 */
#include "Pilot.h"
#include "characters/Character.h"
#include "characters/gear/GearController.h"
#include "characters/moving/Ragdoll.h"
#include "collections/Wallet.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "core/AppTest.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/graphics/Screen.h"
#include "engine/maths/Random.h"
#include "engine/program/Tape.h"
#include "gameplay/screen/WinPopup.h"
#include "games/obby_course/Obby_CalculatorDoor.h"
#include "games/obby_course/Obby_CourseManager.h"
#include "games/obby_course/Obby_PlatePuzzle.h"
#include "games/obby_course/Obby_RoomToggle.h"
#include "props/GearStand.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

#include <fstream>
#include <sstream>

namespace {

// Plays as somebody would who has never seen the game, and writes it down as a tape. The program then plays that by
// itself: see CMakeLists.txt.
class ObbyCoursePlay : public AppTest {
 protected:
  ObbyCoursePlay() {
    Random::Seed(1);
    const auto load = Scenes::Load("home");
    while (!load->Done()) Loop::Frame(0);
    // Times on the tape count from here, once the home scene has loaded, and not from the start of
    // the program.
    m_start = Time::RealNow();
  }
  ~ObbyCoursePlay() override {
    const char* file = std::getenv("RECORD_TAPE");
    // The file is opened only now and only after a run without failures, so a failed run leaves an
    // earlier tape as it was.
    if (file && !HasFailure()) std::ofstream(file) << m_tape;
  }

  // Does something as a tape does it.
  void Do(const std::string& action) {
    constexpr double kEarlier = 0.005;  // so that rounding doesn't make it miss its frame
    // An action asked for 2 s after the start is written as "1.995 tap Sky Course". Its time has
    // thus come already when the next Frame() asks, and it happens in that frame.
    const std::string line = fmt::format("{:.3f} {}\n", Time::RealNow() - m_start - kEarlier, action);
    m_tape += line;
    std::istringstream stream(line);
    // What is played is read back from the written line, rounding included, and not taken from the
    // action itself. Nothing happens before the next Frame().
    m_actions.push_back(std::make_unique<Tape>(Tape::Read(stream, "tape")));
  }
  // Written as parts of the screen and not as pixels: 360 on a screen 720 wide becomes 0.5000.
  void Tap(Vec2 pixel) { Do(fmt::format("tap {:.4f} {:.4f}", pixel.x / Screen::Width(), pixel.y / Screen::Height())); }

  void Frame() {
    for (const auto& action : m_actions) action->Play(Time::RealNow() - m_start);
    scene.Frames();
  }
  void Wait(float seconds) {
    for (int i = 0; i < ToInt(seconds / Time::kFrame); ++i) Frame();
  }
  // Goes on like this until it holds; false if it never does.
  bool Until(
      float seconds, const std::function<bool()>& holds, const std::function<void()>& play = [] {}) {
    // The condition is asked before each frame, so one that holds already costs no time. What
    // play() asks for still happens in the same round, as Frame() follows it.
    for (int i = 0; i < ToInt(seconds / Time::kFrame) && !holds(); ++i) {
      play();
      Frame();
    }
    return holds();
  }

  void EnterCourse() {
    Wait(0.5f);
    Do("tap Sky Course");
    ASSERT_TRUE(Until(10, [] { return SceneName() == "obby_course"; }));
    Wait(1);
    // Each visit gets a new pilot, but with the same start as the tape, since its lines end up in
    // the same text.
    m_pilot.emplace(m_start);
  }
  void LeaveCourse(const std::string& button) {
    m_pilot->LetGo();
    // After LetGo(), so that whatever letting go adds is in the text too. The pilot's lines come
    // in one block behind those that Do() wrote meanwhile, so the order of the lines isn't the
    // order in time.
    m_tape += m_pilot->Tape();
    m_pilot.reset();
    Do("tap " + button);
    ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
    Wait(1.5f);
  }

  // Taps where the hand points, and goes where the line leads. What he has found he puts away.
  void Learn() {
    const auto& pointer = *TutorialHandPointer::Instance;
    const auto* found = UIController::GetElement<UnlockCollectiblePopup>();
    // An open popup goes before the hand, and the hand before the line. For both taps he first
    // lets go of the keys.
    if (found && found->isShow) {
      m_pilot->LetGo();
      if (Time::RealNow() < m_nextTap) return;
      // The popup still shows in the frames after the tap. Without this pause he would tap again
      // in each of them.
      m_nextTap = Time::RealNow() + 0.8;
      Do("tap UnlockCollectiblePopup/Done");
    } else if (pointer.m_pointGesture->Shows()) {
      m_pilot->LetGo();
      if (Time::RealNow() < m_nextTap) return;
      m_nextTap = Time::RealNow() + 0.8;
      Tap(pointer.m_pointGesture->Tip());
    } else if (pointer.m_line->object().Active()) {
      m_pilot->Walk(pointer.m_line->m_line->To());
    }
  }

  // Three legs want more than running: a plate to wait on until somebody comes to the other, a code, and a lever.
  void Run() {
    const auto& plates = *FindInScene<Obby_PlatePuzzle>();
    const Vec3 plate = plates.m_plates[0]->Position();
    const auto* keypad = UIController::GetElement<CalculatorPopup>();
    const auto& lever = *FindInScene<Obby_RoomToggle>();
    if (keypad && keypad->isShow) {
      m_pilot->LetGo();
      // Besides the pause between two taps, he waits for as long as this image is on.
      if (Time::RealNow() < m_nextTap || keypad->m_image->Enabled()) return;
      m_nextTap = Time::RealNow() + 0.5;
      const std::string& code = FindInScene<Obby_CalculatorDoor>()->m_data.m_targetValue;
      // Places without a typed character show "-", so the others tell how far he is. With two
      // typed he taps the third character of the code, and with all of them typed he taps Confirm.
      const auto typed = static_cast<std::size_t>(
          std::ranges::count_if(keypad->m_numberTexts, [](const auto& place) { return place->GetText() != "-"; }));
      Do("tap CalculatorPopup/" + (typed < code.size() ? code.substr(typed, 1) : "Confirm"));
    } else if (plates.m_door->ActiveSelf() && Distance(Player().Position(), plate) < 6) {
      m_pilot->Walk(plate);
    } else if (!lever.m_room->ActiveSelf() && Distance(Player().Position(), lever.Position()) < 2.7f) {
      m_pilot->LetGo();
      if (Time::RealNow() < m_nextTap) return;
      m_nextTap = Time::RealNow() + 0.8;
      Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().object().rect()->Middle()));
    } else {
      m_pilot->Frame();
    }
  }

  void BuyAndHold(const std::string& name, const std::string& id) {
    const Vec3 stand = FindInScene<GearStand>()->Position();
    ASSERT_TRUE(Until(
        5, [stand] { return FlatDistance(Player().Position(), stand) < 2; }, [&] { m_pilot->Walk(stand); }));
    m_pilot->LetGo();
    Wait(0.6f);
    Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().object().rect()->Middle()));
    // For "Slap Hand" and "slap-hand" these are "Slap Hand/Buy", "GearShopPopup/Close" and
    // "slap-hand": he buys it, closes the shop and then picks it.
    for (const std::string& button : {name + "/Buy", std::string("GearShopPopup/Close"), id}) {
      Wait(0.8f);
      Do("tap " + button);
    }
    Wait(0.3f);
  }

  // Waits on the first island for somebody to slap.
  const Ragdoll* SlapSomebody() {
    const Ragdoll* victim = nullptr;
    Until(
        120, [&victim] { return victim != nullptr; },
        [&] {
          const Vec3 at = Player().Position();
          Vec3 nearest = kZero;
          float distance = kInfinity;
          for (const auto& bot : FindInScene<Obby_CourseManager>()->m_ais) {
            const auto& body = bot->Get<Ragdoll>();
            if (body.Limp()) victim = &body;
            const Vec3 there = body.Position();
            // Only bots within 3 m of the world's origin along x and z count, and of these the
            // nearest. If there is none, he walks to the origin and the distance stays infinite,
            // so he doesn't strike.
            if (std::max(std::abs(there.x), std::abs(there.z)) > 3 || Distance(there, at) > distance) continue;
            distance = Distance(there, at);
            nearest = there;
          }
          m_pilot->Walk(nearest);
          if (distance > 1.3f || Time::RealNow() < m_nextTap) return;
          m_nextTap = Time::RealNow() + 0.8;
          Do("key f");
        });
    m_pilot->LetGo();
    // Null if nobody went limp within the 120 s; the caller has to check. The ragdoll belongs to
    // the scene, so the pointer is of use only until the scene is left.
    return victim;
  }

  static Object& Player() { return *FindTagged(kPlayerTag); }
  static GearBase* Held() { return Player().FindBelow<GearController>()->GetGear(PlinthSlotType::HAND_LEFT); }
  static double Coins() { return FindInScene<Wallet>()->coins->m_totalMoney; }
  static bool HasWon() {
    const auto* popup = FindInScene<WinPopup>();
    return popup && popup->isShow;
  }

  std::optional<Pilot> m_pilot;

 private:
  double m_start = 0;
  // Shared by Learn(), Run() and SlapSomebody(): the earliest time for the next tap or blow.
  double m_nextTap = 0;
  std::string m_tape;
  std::vector<std::unique_ptr<Tape>> m_actions;
};

TEST_F(ObbyCoursePlay, FromTheFirstGiftToTheTrophyAndHome) {
  EnterCourse();
  ASSERT_TRUE(Until(35, TutorialProgress::IsFinished, [this] { Learn(); }));
  ASSERT_TRUE(Held());
  m_pilot->LetGo();
  Wait(0.5f);
  Do("tap BrainrotListPopup/Close");
  Wait(0.5f);
  Do("key space");
  float highest = 0;
  // The condition never holds, so this runs the full 2 s and just notes the highest point of the
  // jump.
  Until(2, [&] {
    highest = std::max(highest, Player().Position().y);
    return false;
  });
  EXPECT_GT(highest, 3.5f);

  bool died = false;
  FindInScene<Obby_CourseManager>()->OnPlayerDied.Add([&died] { died = true; });
  // The goal is always 5 m to the side of where he stands now, so he never gets there and walks on
  // over the edge.
  ASSERT_TRUE(Until(
      10, [&died] { return died; }, [this] { m_pilot->Walk(Player().Position() - kRight * 5.0f); }));
  m_pilot->LetGo();
  Wait(3);
  EXPECT_FALSE(Held());

  const auto run = [this] { Run(); };
  ASSERT_TRUE(Until(300, HasWon, run));
  // Ten flags at 25 and 250 for the trophy.
  EXPECT_EQ(Coins(), 500);
  m_pilot->LetGo();
  Wait(1);
  Do("tap WinPopup/Again");
  Wait(1);

  BuyAndHold("Slap Hand", "slap-hand");
  const Ragdoll* victim = SlapSomebody();
  ASSERT_TRUE(victim);
  ASSERT_TRUE(Until(10, [victim] { return !victim->Limp(); }));
  const Vec3 gotUp = victim->Position();
  EXPECT_TRUE(Until(30, [&] { return Distance(victim->Position(), gotUp) > 4; })) << "it runs on";

  ASSERT_TRUE(Until(300, HasWon, run));
  Wait(1);
  const double coins = Coins();
  // The 500 of the first run, less the price of the Slap Hand, and another 500 for this run. That
  // puts the price at 250.
  EXPECT_EQ(coins, 750);
  LeaveCourse("WinPopup/Home");

  EnterCourse();
  // The scene has been loaded anew since, so the coins must have outlived it.
  EXPECT_EQ(Coins(), coins);
  EXPECT_TRUE(TutorialProgress::IsFinished());
  Do("see gravity-coil");
  Do("see slap-hand");
  // The two lines above are only queued; without these frames they would never be played here.
  Wait(0.5f);
}

}  // namespace
