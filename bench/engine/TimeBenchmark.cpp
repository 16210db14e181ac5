/*
 * Measures a frame with 0 or 1000 tweens, one to an object. The run with none shows what the frame
 * costs anyway.
 */
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Sequence.h"
#include "engine/time/Time.h"

#include <benchmark/benchmark.h>

namespace {

// What one frame costs while n objects are moved without end.
void RunningTweens(benchmark::State& state) {
  Scene::Replace(std::make_unique<Scene>("benchmark"));
  for (int i = 0; i < state.range(0); ++i) {
    Transform& transform = AddObject("thing").transform();
    // Of 1000 objects 334 move, 333 grow and shrink and 333 turn. None of the tweens ends, so the
    // load stays the same throughout.
    switch (i % 3) {
      case 0: Tween(transform).MoveLocalBy(kUp).For(1).Repeat(kEndless, Cycle::ThereAndBack); break;
      case 1: Tween(transform).ScaleTo(1.2f).Ease(Ease::InOutSine).For(0.5f).Repeat(kEndless, Cycle::ThereAndBack); break;
      // At an even speed a full turn joins the next without a jerk.
      default: Tween(transform).EulerLocalTo({0, 360, 0}).Ease(Ease::Linear).For(2).Repeat(kEndless);
    }
  }
  for (auto _ : state) Loop::Frame(Time::kFrame);
  Scene::Replace(std::make_unique<Scene>("none"));
  Loop::Frame(Time::kFrame);
}
BENCHMARK(RunningTweens)->Arg(0)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
