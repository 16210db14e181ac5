/*
 * Runs the whole program in child processes, matches exit code and output, and then opens the
 * saved game to see what the scene did. Visitor adds up its visits and touches in the Store and
 * writes its last values when it is turned off, so several runs on one save can be told apart from
 * a single one. The Tape tests stay in this process: they play lines into a TestScene and look at
 * the pointers, keys and text that arrive in Input.
 */
#include "TestScene.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/maths/Random.h"
#include "engine/program/Folders.h"
#include "engine/program/Program.h"
#include "engine/program/Tape.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Date.h"

#include <fstream>
#include <signal.h>
#include <sstream>
#include <sys/resource.h>
#include <thread>
#include <unistd.h>

namespace {

using testing::ExitedWithCode;

// Remembers what is done to it, and how often it was left.
class Visitor : public Component {
 protected:
  // Adds to the stored value, so it goes on counting over all the runs that share a save.
  void Wake() override { Store::SetInt("visits", Store::GetInt("visits") + 1); }
  void Frame() override {
    if (Input::Primary().wentUp) Store::SetInt("touches", Store::GetInt("touches") + 1);
    // Gives a tape a way to end a run that has no time limit.
    if (Input::Pressed(Key::Q)) Program::Quit();
  }
  void TurnedOff() override {
    // Rounded, because the sum of many short frames may fall just below the whole second.
    Store::SetInt("seconds", static_cast<int>(std::lround(Time::Now() - m_start)));
    // Drawn at the very end, so it depends on the seed and on all that was drawn before it.
    Store::SetInt("random", Random::Below(0, 1'000'000));
  }

 private:
  double m_start = Time::Now();
};
SCENE(test_program) { Add<Visitor>("visitor"); }

// Stands still while it is new, and a little later.
class Sleeper : public Component {
 protected:
  void Frame() override {
    // At 60 frames a second, frame 10 lies in the first second and frame 90 half a second into the
    // next one.
    if (Time::FrameCount() - m_start == 10) std::this_thread::sleep_for(std::chrono::seconds(1));
    if (Time::FrameCount() - m_start == 90) std::this_thread::sleep_for(std::chrono::milliseconds(50));
  }

 private:
  int m_start = Time::FrameCount();
};
SCENE(test_program_slow) { Add<Sleeper>("sleeper"); }
SCENE(test_program_broken) { throw std::runtime_error("a plank is missing"); }

class ProgramTest : public testing::Test {
 protected:
  ProgramTest() {
    std::filesystem::remove_all(m_folder);
    std::filesystem::create_directories(m_folder);
    for (const char* variable : {"XDG_DATA_HOME", "XDG_CACHE_HOME", "XDG_CONFIG_HOME"})
      setenv(variable, (m_folder / "home").c_str(), 1);
  }

  // In a process of its own, as it changes where this one keeps its files. All its output can be matched.
  [[noreturn]] static void Run(std::vector<std::string> options) {
    // An exit test matches standard error only, so standard output is joined to it.
    dup2(STDERR_FILENO, STDOUT_FILENO);
    std::vector<char*> arguments;
    // The pointers lead into the strings of options, which live until the process ends.
    for (std::string& option : options) arguments.push_back(option.data());
    std::exit(Program::Run({"Test", "test", "test_program"}, arguments));
  }
  // Writes the file only if there are contents; otherwise it merely names a path and leaves what
  // is there alone. The stream is closed at the end of the statement, so a child finds the whole
  // text.
  std::string File(const char* name, const char* contents = nullptr) const {
    const std::string file = m_folder / name;
    if (contents) std::ofstream(file) << contents;
    return file;
  }
  // Reads the save in this process after the child has ended. -1 stands for a key that was never
  // written, and closing lets the next call open another file.
  int Saved(const std::filesystem::path& file, const char* key) const {
    Store::Open(file);
    const int value = Store::GetInt(key, -1);
    Store::Close();
    return value;
  }

  const std::filesystem::path m_folder = Folders::Saves() / "program_test";
};

TEST_F(ProgramTest, RefusesWhatItDoesntKnowInOneLine) {
  // Serves three rows: as a tape whose second line is wrong, as a file used like a folder, and as
  // a file that is no saved game.
  const std::string nonsense = File("nonsense", "1 tap Play\nsoon tap Play\n");
  // The patterns that run from ^ to \n$ allow no second line. "inf" and "nan" are refused although
  // usual conversions read them as numbers, and 300 letters are more than common file systems take
  // for a name.
  const std::pair<std::vector<std::string>, const char*> cases[] = {
      {{"--fast"}, "^there is no option '--fast'; --help lists those there are\n$"},
      {{"--seconds"}, "^--seconds needs a value\n$"},
      {{"--seconds", "-1"}, "^'-1' is no number from 0 up\n$"},
      {{"--seconds", "inf"}, "^'inf' is no number from 0 up\n$"},
      {{"--scene", "moon"}, "^there is no scene 'moon'; known are .*test_program.*\n$"},
      {{"--tape", "/no/tape"}, "^there is no file '/no/tape'\n$"},
      {{"--tape", nonsense}, "nonsense, line 2: expected a number of seconds, not 'soon'\n$"},
      {{"--tape", File("never", "nan tap Play\n")}, "never, line 1: expected a number of seconds, not 'nan'\n$"},
      {{"--screenshot", "/no/folder/x.png"}, "^the file '/no/folder/x.png' can't be written there\n$"},
      {{"--headless", "--save", ""}, "^the file '' can't be written there\n$"},
      {{"--headless", "--save", std::string(300, 'x') + "/x"}, "can't be written there\n$"},
      {{"--headless", "--save", nonsense + "/x"}, "can't be written there\n$"},
      {{"--headless", "--save", nonsense}, "nonsense' is no saved game\n$"},
  };
  for (const auto& [options, output] : cases) EXPECT_EXIT(Run(options), ExitedWithCode(2), output) << options[0];
  // A file that was refused as a save must not be removed either.
  EXPECT_TRUE(std::filesystem::exists(nonsense));
  EXPECT_EXIT(Run({"--help"}), ExitedWithCode(0), "^Test takes these options:\n  --scene NAME .*\n  --help .*\n$");
}

TEST_F(ProgramTest, PlaysATapeWithoutAWindowAndReportsOnIt) {
  // The plus sign counts from the line before, so the taps come at 0.5 and 0.7 seconds and give
  // two touches.
  const std::string tape = File("tape", "0.5 tap 0.5 0.5\n+0.2 tap 0.1 0.1\n");
  // Three seconds make 180 frames, so time without a window advances by a sixtieth of a second per
  // frame.
  EXPECT_EXIT(Run({"--headless", "--seconds", "3", "--tape", tape, "--save", File("save"), "--stats"}),
              ExitedWithCode(0),
              R"(\{"scene":"test_program","frames":180,"ms_per_frame_mean":[0-9.e-]+,"ms_per_frame_p99":[0-9.e-]+,)"
              R"("ms_per_frame_by_the_clock":[0-9.e-]+,"ms_per_frame_worst":[0-9.e-]+,"peak_memory_mb":[0-9.]+,)"
              R"("objects":[0-9]+\})"
              "\n$");
  EXPECT_EQ(Saved(File("save"), "touches"), 2);
  EXPECT_EQ(Saved(File("save"), "seconds"), 3) << "saved by the last hooks";
  const int random = Saved(File("save"), "random");
  EXPECT_EXIT(Run({"--headless", "--seconds", "3", "--save", File("again")}), ExitedWithCode(0), "");
  // Without --seed two runs draw the same number, even though only the first one had a tape.
  EXPECT_EQ(Saved(File("again"), "random"), random);
  EXPECT_EXIT(Run({"--headless", "--seconds", "3", "--seed", "7", "--save", File("again")}), ExitedWithCode(0), "");
  EXPECT_NE(Saved(File("again"), "random"), random);
  // This save was used by two runs, and each added one visit.
  EXPECT_EQ(Saved(File("again"), "visits"), 2);
}

TEST_F(ProgramTest, NamesTheLongestFrameFromTheSecondSecondOn) {
  // The pattern takes 50 to 999 milliseconds. The pause of 50 fits; the pause of a full second
  // would have four digits and must not be counted.
  EXPECT_EXIT(Run({"--headless", "--scene", "test_program_slow", "--seconds", "2", "--save", File("save"), "--stats"}),
              ExitedWithCode(0), R"("ms_per_frame_worst":([5-9][0-9]|[1-9][0-9][0-9])[.,])");
}

TEST_F(ProgramTest, KeepsThePlayersSaveInHisHome) {
  // With neither --seconds nor --save, the run ends because Visitor quits on Q, and the save lands
  // in the home folder set by the fixture.
  EXPECT_EXIT(Run({"--headless", "--tape", File("tape", "1 key q")}), ExitedWithCode(0), "");
  EXPECT_EQ(Saved(m_folder / "home" / "test" / "save.db", "visits"), 1);
  std::ofstream(m_folder / "home" / "test" / "save.db") << "no database at all";
  EXPECT_EXIT(Run({"--headless", "--seconds", "0"}), ExitedWithCode(0), "damaged.*kept as .*goes on from its copy");
  // One visit comes from the copy and one from this run, which wakes the scene even with zero
  // seconds.
  EXPECT_EQ(Saved(m_folder / "home" / "test" / "save.db", "visits"), 2);
}

TEST_F(ProgramTest, GoesOnFromTheCopyOfASaveThatItWasGiven) {
  const std::string save = File("save");
  EXPECT_EXIT(Run({"--headless", "--seconds", "1", "--save", save}), ExitedWithCode(0), "");
  // Opening for reading as well keeps the file from being emptied, so only its beginning is
  // overwritten.
  std::fstream(save, std::ios::in | std::ios::out | std::ios::binary) << std::string(4096, 'x');
  EXPECT_EXIT(Run({"--headless", "--seconds", "0", "--save", save}), ExitedWithCode(0), "goes on from its copy");
  EXPECT_EQ(Saved(save, "visits"), 2);
}

TEST_F(ProgramTest, SaysWhenTheGameCantGoOn) {
  EXPECT_EXIT(Run({"--headless", "--scene", "test_program_broken"}), ExitedWithCode(1), "a plank is missing");
  const auto runOnAFullDisk = [this] {
    // Writing past the limit would otherwise kill the process by this signal. Ignored, the write
    // just fails, as it does on a full disk.
    signal(SIGXFSZ, SIG_IGN);
    const rlimit full{.rlim_cur = 1000, .rlim_max = RLIM_INFINITY};
    setrlimit(RLIMIT_FSIZE, &full);
    Run({"--headless", "--seconds", "1", "--save", File("save")});
  };
  // A first run without the limit leaves a good save, so the next one fails while changing a file
  // that exists. The limit is set in the child only.
  EXPECT_EXIT(Run({"--headless", "--seconds", "1", "--save", File("save")}), ExitedWithCode(0), "");
  EXPECT_EXIT(runOnAFullDisk(), ExitedWithCode(1), "can't be saved.*\n.*latest changes to the saved game are lost");
  const std::string tape = File("tape", "0.1 tap Nothing/Here\n");
  // A tape that reads well but finds nothing to tap fails during the game, hence 1 and not the 2
  // for wrong options.
  EXPECT_EXIT(Run({"--headless", "--tape", tape}), ExitedWithCode(1),
              "line 1: there is no 'Nothing/Here' on the screen");
}

TEST(Tape, TouchesOnlyWhatAFingerCanReach) {
  TestScene scene;
  const Inside inside(Add<Canvas>("Canvas"));
  Add<Button>("Settings", {.at = {0, 200}});
  Add<Button>("Hidden");
  Add<Button>("Away", {.at = {2000, 0}});
  // Added last, so it lies above Hidden in the middle. It reaches 150 up and down, which leaves
  // the middle of Settings at 200 free.
  Add<Button>("Curtain", {.size = {300, 300}});
  scene.Frames();
  for (const char* name : {"Settings", "Canvas/Settings", "Hidden", "Away", "Nothing"}) {
    std::istringstream line("0 tap " + std::string(name));
    Tape tape = Tape::Read(line, "tape");
    tape.Play(0);
    const bool reached = std::string_view(name).ends_with("Settings");
    EXPECT_EQ(tape.HasFailed(), !reached) << name;
  }
  // One error each for Hidden, Away and Nothing.
  scene.ExpectErrors(3);
}

TEST(Tape, MovesFingersAndKeysAsItSays) {
  TestScene scene;
  // The hold lasts from 0.1 to 1.1 seconds, the drag from 0.2 to 0.4 and the key from 0.2 to 0.7.
  // The checks below are placed between these times.
  std::istringstream lines(R"(# a walk
    0.1 hold 1 0.5 0.25 -> +0.1 +0   # to the right
    +0.1 drag 0.2 0 0 -> 1 1
    0.2 key D 0.5
    1.0 type Bob B.
  )");
  Tape tape = Tape::Read(lines, "tape");
  const Vec2 screen(Screen::Width(), Screen::Height());
  const double start = Time::RealNow();
  const auto runTo = [&](double seconds) {
    // The small margin keeps rounding in the summed frame times from adding a frame. The tape
    // plays before each frame so that the frame sees its input.
    for (; Time::RealNow() - start < seconds - 0.001; scene.Frames()) tape.Play(Time::RealNow() - start);
  };
  runTo(0.31);
  ASSERT_EQ(Input::Pointers().size(), 2u);
  // The target was given relative to the start: 0.5 + 0.1 = 0.6 of the width.
  EXPECT_LT(glm::length(Input::Primary().position / screen - Vec2(0.6f, 0.25f)), 0.001f);
  // Halfway through the drag the finger is near the middle. The tolerance is wide because it moves
  // a good way with each frame.
  EXPECT_NEAR(Input::Pointers()[1].position.x / screen.x, 0.5f, 0.1f);
  EXPECT_EQ(Input::RawAxis("Horizontal"), 1);
  runTo(0.9);
  EXPECT_EQ(Input::Pointers().size(), 1u);
  EXPECT_EQ(Input::RawAxis("Horizontal"), 0);
  runTo(1.01);
  EXPECT_EQ(Input::Typed(), "Bob B.");
  // The text has been typed, but the first finger is still held until 1.1.
  EXPECT_FALSE(tape.IsOver());
  runTo(1.5);
  EXPECT_TRUE(tape.IsOver());
  EXPECT_TRUE(Input::Pointers().empty());
}

}  // namespace
