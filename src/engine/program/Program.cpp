/*
 * Takes the game from its command line to an exit code. Program::Run() reads the options, prints
 * the help or calls the inner Run(), and turns wrong usage into 2 and other exceptions into 1. The
 * inner one opens store, window and sound, loads the scene and plays frames until time, tape,
 * window or the quit flag ends them. Then it takes everything down in an order that lets the game
 * still save.
 */
#include "engine/program/Program.h"

#include "engine/data/Asset.h"
#include "engine/data/Store.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Sprite.h"
#include "engine/maths/Random.h"
#include "engine/objects/Lifecycle.h"
#include "engine/program/Folders.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/program/Options.h"
#include "engine/program/Statistics.h"
#include "engine/program/Tape.h"
#include "engine/program/Window.h"
#include "engine/scenes/Scene.h"
#include "engine/scenes/Scenes.h"
#include "engine/sound/Sound.h"
#include "engine/time/Date.h"

#include <SDL2/SDL_video.h>
#include <csignal>
#include <cstdlib>
#include <fmt/ranges.h>
#include <random>
#include <thread>

namespace {

// Of this type because a signal handler writes it. Nothing sets it back to 0.
volatile std::sig_atomic_t g_quits = 0;
double g_frameRate = 1 / Time::kFrame;

void QuitOnSignal(int) { g_quits = 1; }

// Holds the frames of a window to their length, where its display doesn't do so already.
class Pace {
 public:
  // Returns the real seconds since the last call, the sleep included. At a rate of 60 a frame has
  // 16.7 ms: called after 10 ms it sleeps for the other 6.7, called after 16 ms it returns at
  // once, as less than 1 ms is left.
  float WaitForFrame() {
    const std::chrono::duration<double> frame(1 / g_frameRate);
    constexpr std::chrono::milliseconds kTooShortToSleep(1);
    const auto due = m_last + std::chrono::duration_cast<Clock::duration>(frame);
    if (due - Clock::now() > kTooShortToSleep) std::this_thread::sleep_until(due);
    const auto now = Clock::now();
    return std::chrono::duration<float>(now - std::exchange(m_last, now)).count();
  }

 private:
  using Clock = std::chrono::steady_clock;
  Clock::time_point m_last = Clock::now();
};

void OpenStore(const Options& options) {
  if (options.save.empty()) return Store::Open(Folders::Saves() / "save.db");
  std::error_code missing;
  // For a missing file file_size() returns its largest value, so the error code has to be asked
  // too. Missing and empty files go on to Open(); one with content must be a saved game.
  if (std::filesystem::file_size(options.save, missing) > 0 && !missing && !Store::IsSavedGame(options.save))
    throw UsageError("the file '" + options.save.string() + "' is no saved game");
  // A file the player named is his to correct, so a failure here exits with 2; for the usual file
  // it stays an ordinary error and exits with 1.
  try {
    Store::Open(options.save);
  } catch (const std::runtime_error& error) {
    throw UsageError(error.what());
  }
}

void OpenWindow(const Game& game, const Options& options) {
  if (!Screen::Open({.width = options.width, .height = options.height, .fits = !options.sized, .title = game.title}))
    throw std::runtime_error("no window can be opened; --headless needs none");
  // SDL then makes do with a screen in memory, which is of use only to those who asked for it.
  if (!std::getenv("SDL_VIDEODRIVER") && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
    throw std::runtime_error("there is no display; --headless needs none");
  constexpr int kIcon = 128;
  Screen::SetIcon(Sprite(game.icon).Draw(kIcon, kIcon));
}

void LoadScene(const std::string& name) {
  // Each frame ends in Scenes::Advance(), so frames drive the loading. Their length of 0 lets no
  // game time pass and brings no physics step.
  const auto load = Scenes::Load(name);
  while (!load->Done() && !load->Failed()) Loop::Frame(0);
  if (load->Failed()) throw std::runtime_error("the scene '" + name + "' can't be loaded");
}

void Play(const Options& options, Tape& tape, Statistics& statistics) {
  std::optional<Window> window;
  if (!options.headless) window.emplace();
  Pace pace;
  const double start = Time::RealNow();
  const auto goesOn = [&] {
    if (g_quits || tape.HasFailed()) return false;
    // Half a frame less keeps rounding from adding one. For 1 second in frames of 1/60 the limit
    // is 0.992: 59 frames make 0.983 and go on, 60 end it even if their sum falls just short of 1.
    if (options.seconds) return Time::RealNow() - start < *options.seconds - Time::kFrame / 2;
    // With no time given, only a headless run ends with its tape; a window stays open after it.
    return !options.headless || options.tape.empty() || !tape.IsOver();
  };
  while (goesOn() && (!window || window->Update())) {
    const float length = window ? pace.WaitForFrame() : Time::kFrame;
    tape.Play(Time::RealNow() - start);
    statistics.FrameBegins();
    Loop::Frame(length);
    statistics.FrameEnds();
  }
}

int Run(const Game& game, const Options& options) {
  const std::string& scene = options.scene.empty() ? game.firstScene : options.scene;
  if (!Scenes::Exists(scene))
    throw UsageError(fmt::format("there is no scene '{}'; known are {}", scene, fmt::join(Scenes::Names(), " ")));
  Tape tape = options.tape.empty() ? Tape() : Tape::Read(options.tape);
  // Has to come before OpenStore(), which asks for the folder of saves.
  Folders::UseHome(game.folder);
  AssetFile::ReadAll();
  OpenStore(options);
  // A simulation is the same each time, and its clocks agree with each other.
  Random::Seed(options.seed.value_or(options.headless ? 1 : std::random_device()()));
  if (options.headless) {
    Screen::SetSize(options.width, options.height);
    Date::SetNow(Date::Now());
    for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, QuitOnSignal);  // a window hears of them itself
  } else {
    OpenWindow(game, options);
    Sound::TurnOn();
  }

  Statistics statistics;
  LoadScene(scene);
  Play(options, tape, statistics);

  bool done = !tape.HasFailed();
  if (!options.screenshot.empty()) {
    // A headless run has had no screen so far; it opens one without a window just for the picture.
    // A failure doesn't stop the run from closing down, but makes the exit code 1.
    if (options.headless) done &= Screen::Open({.width = options.width, .height = options.height, .window = false});
    done &= Screen::Save(options.screenshot);
  }
  // Taken before the game is taken down, though printed after.
  const std::string report = statistics.ToJson();
  Lifecycle::ApplicationQuits();
  Scene::Replace(std::make_unique<Scene>(""));  // what the game saves when it is left is saved now, too
  // Lasting objects go while the store is still open, like those of the scene.
  Scene::Lasting().Clear();
  const int errors = Log::ErrorCount();
  Store::Close();
  // Only errors logged while the store closes count here; those from the play before leave the
  // exit code alone.
  done &= Log::ErrorCount() == errors;  // else the run left nothing behind
  Sound::TurnOff();
  Screen::Close();
  if (options.stats) fmt::print("{}\n", report);
  return done ? 0 : 1;
}

}  // namespace

int Program::Run(const Game& game, std::span<char* const> options) {
  try {
    const Options read = Options::Read(options);
    if (!read.help) return ::Run(game, read);
    fmt::print("{} takes these options:\n{}", game.title, Options::Help());
    return 0;
  } catch (const UsageError& error) {
    // Must stay before the other handler: a UsageError is a std::exception too and would exit with
    // 1 there.
    fmt::print(stderr, "{}\n", error.what());
    return 2;
  } catch (const std::exception& error) {
    Log::Error("{}", error.what());
    return 1;
  }
}

void Program::Quit() { g_quits = 1; }

// Anything below 1 becomes 1, as Pace divides by it.
void Program::SetFrameRate(int framesASecond) { g_frameRate = std::max(framesASecond, 1); }
