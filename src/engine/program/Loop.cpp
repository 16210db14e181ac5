#include "engine/program/Loop.h"

#include "engine/data/Store.h"
#include "engine/input/Input.h"
#include "engine/objects/Lifecycle.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <array>
#include <deque>

namespace {

// Deques, as a part may join while another one runs.
using Parts = std::array<std::deque<std::function<void()>>, static_cast<std::size_t>(Turn::Count)>;

Parts& TheParts() {
  static Parts parts;  // joined by statics of other files, in any order
  return parts;
}

int g_reasonsToPause = 0;
float g_unsteppedSeconds = 0;

// A stall (a window dragged, a debugger) must not make the game leap.
constexpr float kLongestFrame = 0.1f;

// A scene runs the same whenever it was loaded.
const bool g_joined = (Loop::Join(Turn::SceneGone, [] { g_unsteppedSeconds = 0; }), true);

}  // namespace

void Loop::Join(Turn turn, std::function<void()> part) {
  TheParts()[static_cast<std::size_t>(turn)].push_back(std::move(part));
}

void Loop::Take(Turn turn) {
  const auto& parts = TheParts()[static_cast<std::size_t>(turn)];
  for (std::size_t i = 0; i < parts.size(); ++i) parts[i]();
}

void Loop::Frame(float realSeconds) {
  Time::s_realDelta = std::min(realSeconds, kLongestFrame);
  Time::s_realNow += Time::s_realDelta;
  Time::s_delta = Time::Paused() ? 0 : Time::s_realDelta;
  Time::s_now += Time::s_delta;
  ++Time::s_frames;

  Input::BeginFrame();
  Take(Turn::Input);
  for (g_unsteppedSeconds += Time::s_delta; g_unsteppedSeconds >= Time::kStep; g_unsteppedSeconds -= Time::kStep) {
    Take(Turn::StepBegins);
    Lifecycle::RunBegins();
    Take(Turn::StepTweens);
    Lifecycle::RunPhysicsSteps();
    Take(Turn::Motion);
    Take(Turn::Contacts);
  }
  Take(Turn::Interpolation);
  Lifecycle::RunBegins();
  Lifecycle::RunFrames();
  Take(Turn::Routines);
  Take(Turn::Tweens);
  Take(Turn::Animation);
  Lifecycle::RunLateFrames();
  Take(Turn::Cameras);
  Take(Turn::Sound);
  Take(Turn::Draw);
  Lifecycle::BuryDoomed();
  Store::Commit();  // before a scene takes its time to be built
  Scenes::Advance();
  Store::Commit();
}

float Loop::SinceStep() { return g_unsteppedSeconds / Time::kStep; }

bool Time::Paused() { return g_reasonsToPause > 0; }

void PauseReason::Hold() {
  if (!m_held) ++g_reasonsToPause;
  m_held = true;
}

void PauseReason::Release() {
  if (m_held) --g_reasonsToPause;
  m_held = false;
}
