/*
 * Measures a drawn frame without a window, in three variants: the course alone, with 20 runners,
 * and with the interface as well. The difference between one variant and the next is the cost of
 * what was added. DrawAFrame opens the screen, builds the scene and lets 30 frames pass before it
 * times 200, then replaces the scene and closes the screen.
 */
#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Slider.h"
#include "engine/interface/Text.h"
#include "engine/models/Figure.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <benchmark/benchmark.h>

namespace {

// What a busy game shows: a course with its props, characters that run about, and an interface that counts.
class Runner : public Component {
 public:
  float m_start = 0;

 protected:
  void Frame() override {
    // At 40 degrees a second a round takes nine seconds.
    const float angle = m_start + static_cast<float>(Time::Now()) * 40;
    // Further starts run on wider circles, from 2 m at 0 to 7.7 m at 342 degrees, around a point 6
    // m ahead. The extra 90 degrees turn the runner along the circle instead of outwards.
    transform().Place(Yaw(angle) * Vec3(0, 0, 2 + m_start / 60) + kForward * 6.0f, Yaw(angle + 90));
  }
};

class Counter : public Component {
 protected:
  // The frame count differs each frame, so each timed frame changes these texts.
  void Frame() override { Get<Text>().SetText(fmt::format("{}", Time::FrameCount())); }
};

void AddCourse(int characters) {
  Add<Camera>("camera");
  Add<FixedRig>("view", {.at = {0, 5, -6}, .turn = {20, 0, 0}});
  Add<MeshRenderer>("ground", {.at = {0, -0.5f, 40}}).Show(Shapes::Box({60, 1, 100}), Colours::Grass);
  constexpr Colour kColours[] = {Colours::Red, Colours::Blue, Colours::Yellow, Colours::Purple, Colours::Cyan};
  for (int i = 0; i < 120; ++i) {
    // Odd blocks stand 8 to 16 m to the right, even ones 8 to 14 m to the left, which leaves the
    // middle to the runners. Block 3 gets x 11 and height 1.3, so its centre is at 0.65.
    const float x = static_cast<float>(i % 2 ? 8 + i % 9 : -8 - i % 7),
                height = 0.4f + static_cast<float>(i % 5) * 0.3f;
    Add<MeshRenderer>("block", {.at = {x, height / 2, static_cast<float>(i) * 0.7f}})
        .Show(Shapes::Box({1.0f + static_cast<float>(i % 3), height, 1.5f}), kColours[i % 5]);
    // Each third block has a tree on the opposite side, half as far out again: block 3 at 11 has
    // its tree at -16.5.
    if (i % 3 == 0) Add<Figure>("tree", {.model = "tree", .at = {-x * 1.5f, 0, static_cast<float>(i) * 0.7f}});
  }
  const char* looks[] = {"hero", "dino", "cat", "bee", "penguin", "robot", "frog"};
  for (int i = 0; i < characters; ++i) {
    auto& figure = Add<Figure>("runner", {.model = looks[i % 7]});
    // Twenty runners 18 degrees apart fill the circle evenly.
    figure.With<Runner>().m_start = static_cast<float>(i) * 18;
    figure.With<Animator>().Use("character").Set("speed", 4);
  }
}

void AddInterface() {
  Add<Canvas>("screen", {}, [] {
    Add<Button>({.at = At::TopLeft(24, 24), .icon = "home"});
    Add<Button>({.at = At::TopRight(24, 24), .icon = "settings"});
    for (int i = 0; i < 4; ++i) {
      // Four rows, at 170, 300, 430 and 560.
      const float y = 170 + static_cast<float>(i) * 130;
      Add<Button>({.at = At::TopLeft(24, y), .icon = "coin", .colour = Colours::Amber});
      Add<Text>({.at = At::TopRight(24, y), .text = "0", .textSize = 48}).With<Counter>();
    }
    Add<Slider>({.at = At::AcrossTop(160, 60)});
    Add<Button>({.at = At::Bottom(40), .text = "Jump", .colour = Colours::Green});
  });
}

// A whole frame at 540 x 960: the game, the sun's shadows, the world and the interface.
void DrawAFrame(benchmark::State& state) {
  // Without a screen the run is reported as an error and ends before anything is built or timed.
  if (!Screen::Open({.window = false})) return state.SkipWithError("there is no OpenGL ES 3.0");
  Scene::Replace(std::make_unique<Scene>("course"));
  {
    const Building building;
    AddCourse(static_cast<int>(state.range(0)));
    if (state.range(1)) AddInterface();
  }
  // Keeps the cost of showing things for the first time out of the timing.
  for (int i = 0; i < 30; ++i) Loop::Frame(Time::kFrame);
  for (auto _ : state) Loop::Frame(Time::kFrame);
  Scene::Replace(std::make_unique<Scene>(""));
  Screen::Close();
}
// Processor time is counted for the whole process, so work on other threads is included, while the
// clock on the wall decides the reported rate.
BENCHMARK(DrawAFrame)
    ->ArgNames({"characters", "interface"})
    ->Args({0, 0})
    ->Args({20, 0})
    ->Args({20, 1})
    ->Iterations(200)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
