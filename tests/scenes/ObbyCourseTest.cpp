#include "../core/AppTest.h"
#include "Pilot.h"
#include "engine/maths/Random.h"
#include "engine/program/Tape.h"
#include "gameplay/WinPopup.h"

#include <fstream>
#include <sstream>

namespace {

constexpr float kLongest = 300;  // seconds

Tape Read(const std::string& lines) {
  std::istringstream stream(lines);
  return Tape::Read(stream, "tape");
}

class ObbyCoursePlay : public AppTest {
 protected:
  // From the home screen on until the player is back there. False if he never gets that far.
  bool PlayFromHome(std::string& tape) {
    Random::Seed(1);
    const auto load = Scenes::Load("home");
    while (!load->Done()) Loop::Frame(0);

    const double start = Time::RealNow();
    Tape touches = Read(tape);
    std::optional<Pilot> pilot;
    bool won = false;
    while (Time::RealNow() - start < kLongest) {
      touches.Play(Time::RealNow() - start);
      const auto* popup = FindInScene<WinPopup>();
      if (popup && popup->isShow && !won) {
        won = true;
        pilot->LetGo();
        const std::string home = fmt::format("{:.3f} tap WinPopup/Home\n", Time::RealNow() - start + 1);
        touches = Read(home);
        tape += pilot->Tape() + home;
      }
      if (!won && SceneName() == "obby_course") {
        if (!pilot) pilot.emplace(start);
        pilot->Frame();
      }
      scene.Frames();
      if (won && SceneName() == "home") {
        tape += fmt::format("{:.3f} tap Sky Course\n", Time::RealNow() - start + 1);  // which is there only at home
        return true;
      }
    }
    return false;
  }
};

// The tape that it writes is then played by the program itself: see CMakeLists.txt.
TEST_F(ObbyCoursePlay, IsPlayedFromHomeToTheTrophyAndBack) {
  std::string tape = "0.5 tap Sky Course\n";
  ASSERT_TRUE(PlayFromHome(tape));
  if (const char* file = std::getenv("RECORD_TAPE")) std::ofstream(file) << tape;
}

}  // namespace
