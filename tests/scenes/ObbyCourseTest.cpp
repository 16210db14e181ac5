#include "../core/AppTest.h"
#include "Pilot.h"
#include "engine/maths/Random.h"
#include "engine/program/Tape.h"
#include "gameplay/WinPopup.h"

#include <fstream>
#include <sstream>

namespace {

constexpr const char* kFromHome = "0.5 tap Sky Course\n";
constexpr float kLongest = 300;  // seconds

class ObbyCoursePlay : public AppTest {
 protected:
  // Plays the tape from the home screen on until the player is back there. Returns the seconds that it took; 0 if he
  // never gets that far. A pilot plays the course itself, and adds what it does to the tape.
  double PlayFromHome(std::string& tape, bool withPilot) {
    Scene::Lasting().Clear();
    MiniGameLauncher::CurrentMiniGameId = -1;
    Random::Seed(1);
    Input::Reset();
    Scenes::Load("home");
    scene.Frames(3);

    const double start = Time::RealNow();
    std::istringstream lines(tape);
    Tape player = Tape::Read(lines, "tape");
    std::optional<Pilot> pilot;
    bool won = false;
    while (Time::RealNow() - start < kLongest) {
      player.Play(Time::RealNow() - start);
      if (player.HasFailed()) return 0;
      const auto* popup = FindInScene<WinPopup>();
      if (popup && popup->isShow && !won) {
        won = true;
        if (withPilot) {
          pilot->LetGo();
          tape += pilot->Tape() + fmt::format("{:.3f} tap WinPopup/Home\n", Time::RealNow() - start + 1);
          std::istringstream last(tape.substr(tape.rfind('\n', tape.size() - 2) + 1));
          player = Tape::Read(last, "last line");
        }
      }
      if (withPilot && !won && SceneName() == "obby_course") {
        if (!pilot) pilot.emplace(start);
        pilot->Frame();
      }
      scene.Frames();
      if (won && SceneName() == "home") return Time::RealNow() - start;
    }
    return 0;
  }
};

TEST_F(ObbyCoursePlay, IsPlayedFromHomeToTheTrophyAndBack) {
  std::string tape = kFromHome;
  const double seconds = PlayFromHome(tape, true);
  ASSERT_GT(seconds, 0);
  if (const char* file = std::getenv("RECORD_TAPE")) std::ofstream(file) << tape;
}

}  // namespace
