#include "Pilot.h"
#include "characters/Character.h"
#include "characters/gear/GearController.h"
#include "collections/Wallet.h"
#include "core/AppTest.h"
#include "engine/graphics/Screen.h"
#include "engine/maths/Random.h"
#include "engine/program/Tape.h"
#include "gameplay/WinPopup.h"
#include "games/obby_course/Obby_CourseManager.h"
#include "ui/TutorialHandPointer.h"
#include "ui/TutorialProgress.h"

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
    m_start = Time::RealNow();
  }
  ~ObbyCoursePlay() override {
    const char* file = std::getenv("RECORD_TAPE");
    if (file && !HasFailure()) std::ofstream(file) << m_tape;
  }

  // Does something as a tape does it.
  void Do(const std::string& action) {
    constexpr double kEarlier = 0.005;  // so that rounding doesn't make it miss its frame
    const std::string line = fmt::format("{:.3f} {}\n", Time::RealNow() - m_start - kEarlier, action);
    m_tape += line;
    std::istringstream stream(line);
    m_actions.push_back(std::make_unique<Tape>(Tape::Read(stream, "tape")));
  }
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
    m_pilot.emplace(m_start);
  }
  void LeaveCourse(const std::string& button) {
    m_pilot->LetGo();
    m_tape += m_pilot->Tape();
    m_pilot.reset();
    Do("tap " + button);
    ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
    Wait(1.5f);
  }

  // Taps where the hand points, and goes where the line leads.
  void Learn() {
    const auto& pointer = *TutorialHandPointer::Instance;
    if (pointer.m_pointGesture->Shows()) {
      m_pilot->LetGo();
      if (Time::RealNow() < m_nextTap) return;
      m_nextTap = Time::RealNow() + 0.8;
      Tap(pointer.m_pointGesture->Tip());
    } else if (pointer.m_line->object().Active()) {
      m_pilot->Walk(pointer.m_line->m_line->To());
    }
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
  Do("key space");
  float highest = 0;
  Until(2, [&] {
    highest = std::max(highest, Player().Position().y);
    return false;
  });
  EXPECT_GT(highest, 3.5f);

  bool died = false;
  FindInScene<Obby_CourseManager>()->OnPlayerDied.Add([&died] { died = true; });
  ASSERT_TRUE(Until(
      10, [&died] { return died; }, [this] { m_pilot->Walk(Player().Position() - kRight * 5.0f); }));
  m_pilot->LetGo();
  Wait(3);
  EXPECT_FALSE(Held());

  ASSERT_TRUE(Until(300, HasWon, [this] { m_pilot->Frame(); }));
  Wait(1);
  const double coins = Coins();
  EXPECT_EQ(coins, 400);
  LeaveCourse("WinPopup/Home");

  EnterCourse();
  EXPECT_EQ(Coins(), coins);
  EXPECT_TRUE(TutorialProgress::IsFinished());
  Do("see gravity-coil");
  Wait(0.5f);
}

}  // namespace
