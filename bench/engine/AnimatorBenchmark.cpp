/*
 * Times one frame for 60 animated figures, together with reading each figure's pose. The scene is
 * built and run for one frame before the timed loop, so the building isn't measured.
 */
#include "engine/animation/Animator.h"
#include "engine/models/Figure.h"
#include "engine/program/Loop.h"

#include <benchmark/benchmark.h>

// A frame of 60 running characters: their poses, and the places of all their parts.
static void AnimateACrowd(benchmark::State& state) {
  Scene::Replace(std::make_unique<Scene>("crowd"));
  for (int i = 0; i < 60; ++i) {
    auto& figure = Add<Figure>("runner", {.model = "hero", .at = {static_cast<float>(i), 0, 0}});
    // The remainder gives speeds 0 to 9, six runners at each.
    figure.With<Animator>().Use("character").Set("speed", static_cast<float>(i % 10));
  }
  const std::vector<Figure*> figures = FindAllInScene<Figure>();
  Loop::Frame(1.0f / 60);
  for (auto _ : state) {
    Loop::Frame(1.0f / 60);
    // Without this the compiler could drop the call, as nobody uses its result.
    for (const Figure* figure : figures) benchmark::DoNotOptimize(figure->Pose());
  }
  Scene::Replace(std::make_unique<Scene>(""));
}
BENCHMARK(AnimateACrowd)->Unit(benchmark::kMicrosecond);
