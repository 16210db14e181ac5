/*
 * Measures two costs of the engine itself: a frame over 1000 objects whose components do next to
 * nothing, and the copying of a template whose components refer to each other. Both build their
 * scene outside the timed loop and replace it when done.
 */
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"

#include <benchmark/benchmark.h>

namespace {

class Still : public Component {};

// Counts and no more, so that what is measured is the call and not its work.
class Turning : public Component {
 public:
  int m_frames = 0;

 protected:
  void Frame() override { ++m_frames; }
};

class Waiting : public Component {
 public:
  // Sleeps far longer than a run lasts: the cost is that of a routine that waits, not of one that
  // resumes.
  Routine Wait() {
    while (true) co_await Seconds(1'000'000);
  }
};

// A busy scene in which nothing but the engine itself does any work.
void Frame(benchmark::State& state) {
  Scene::Replace(std::make_unique<Scene>("busy"));
  for (int i = 0; i < 1000; ++i) {
    Object& object = AddObject("object");
    for (int other = 0; other < 8; ++other) object.With<Still>();
    object.With<Turning>();
    auto& waiting = object.With<Waiting>();
    waiting.Start(waiting.Wait());
    // So long that the tween is still running in the last timed frame.
    Tween(object.transform()).MoveBy({0, 1, 0}).For(1'000'000);
  }
  for (auto _ : state) Loop::Frame(Time::kFrame);
  Scene::Replace(std::make_unique<Scene>(""));
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

class Linked : public Component {
 public:
  std::vector<Ref<Linked>> m_others;
  Ref<Transform> m_place;
};

// A small tree of three objects, whose ten components know each other.
void CopyATemplate(benchmark::State& state) {
  Scene::Replace(std::make_unique<Scene>("copies"));
  Linked* original = nullptr;
  {
    const AsTemplate templates;
    original = &Add<Linked>("root");
    const Inside inside(*original);
    for (const char* child : {"left", "right"}) {
      Object& object = AddObject(child);
      // The root's list ends up with eight references, four into each child.
      for (int i = 0; i < 4; ++i) original->m_others.push_back(object.With<Linked>());
    }
    original->With<Turning>();
    original->m_place = original->transform();
  }
  std::vector<Object*> copies;
  for (auto _ : state) {
    copies.push_back(&Copy(*original).object());
    // Clearing away at 1000 copies keeps the scene from growing with the number of iterations. The
    // clock stands meanwhile, and the list is emptied too, since its pointers are of no use after
    // Destroy.
    if (copies.size() == 1000) {
      state.PauseTiming();
      for (Object* copy : copies) copy->Destroy();
      copies.clear();
      Loop::Frame(Time::kFrame);
      state.ResumeTiming();
    }
  }
  Scene::Replace(std::make_unique<Scene>(""));
}
BENCHMARK(CopyATemplate)->Unit(benchmark::kMicrosecond);

}  // namespace
