/*
 * Times a frame in which 0, 10 or 60 agents are sent to a new destination. Ground and blocks are
 * added before the navigation, the agents after it and a first frame, and then the target moves on
 * in each timed frame.
 */
#include "engine/maths/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"

#include <benchmark/benchmark.h>

namespace {

// A frame in which everybody runs after a player who never stands still, between 200 blocks on 100 x 100 m.
void Chase(benchmark::State& state) {
  // The same seed for each count of agents gives the same blocks, so that the three timings
  // compare.
  Random::Seed(1);
  Scene::Replace(std::make_unique<Scene>("chase"));
  Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {100, 1, 100}});
  const auto somewhere = [] { return Vec3(Random::Between(-48.0f, 48.0f), 0, Random::Between(-48.0f, 48.0f)); };
  for (int i = 0; i < 200; ++i) Add<BoxCollider>("block", {.at = somewhere(), .scale = {2, 4, 2}});
  AddNavigation();
  Loop::Frame(Time::kFrame);
  std::vector<NavAgent*> agents;
  for (int i = 0; i < state.range(0); ++i) agents.push_back(&Add<NavAgent>("agent", {.at = somewhere()}));

  float angle = 0;
  for (auto _ : state) {
    // A step of 0.2 degrees on a circle of 30 m is about 0.1 m. The 3000 iterations turn it by 600
    // degrees, one round and two thirds.
    const Vec3 player = Yaw(angle += 0.2f) * Vec3(0, 1, 30);  // 6 m/s
    for (NavAgent* agent : agents) agent->SetDestination(player);
    Loop::Frame(Time::kFrame);
  }
  Scene::Replace(std::make_unique<Scene>("after"));
}
BENCHMARK(Chase)->Arg(0)->Arg(10)->Arg(60)->Iterations(3000)->Unit(benchmark::kMicrosecond);

}  // namespace
