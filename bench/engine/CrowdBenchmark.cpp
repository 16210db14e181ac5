/*
 * Measures one physics step with 60 runners among 1000 turned boxes and 400 triggers, inside four
 * walls. The runners steer themselves at random in PhysicsStep. A hundred steps go by untimed, so
 * that the drop from 3 m at the start doesn't count.
 */
#include "engine/maths/Random.h"
#include "engine/motion/Walker.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <benchmark/benchmark.h>

namespace {

// Runs about, turns now and then, and jumps at whatever is in its way.
class Runner : public Walker {
 protected:
  void PhysicsStep() override {
    // A chance of 0.01 a step means a new direction about every 100 steps, always at speed 6.
    if (Random::Chance(0.01f)) m_walk = Yaw(Random::Between(0.0f, 360.0f)) * Vec3(0, 0, 6);
    // Jumps need stable ground, so none starts in the air.
    if (m_motor->Ground().stable && (m_motor->Walled() || Random::Chance(0.01f))) m_jump = 10;
  }
};

// What a physics step costs in a busy scene, with nothing drawn.
void Crowd(benchmark::State& state) {
  Random::Seed(1);
  Scene::Replace(std::make_unique<Scene>("crowd"));
  {
    const Building building;
    const auto anywhere = [] { return Vec3(Random::Between(-60.0f, 60.0f), 0, Random::Between(-60.0f, 60.0f)); };
    AddSolid({0, -0.5f, 0}, {140, 1, 140});
    // The walls' inner faces are at 64.5 m, outside the 60 m within which all else is placed.
    for (const float side : {-65.0f, 65.0f}) {
      AddSolid({side, 10, 0}, {1, 20, 140});
      AddSolid({0, 10, side}, {140, 20, 1});
    }
    for (int i = 0; i < 1000; ++i) {
      const Vec3 size{Random::Between(0.5f, 3.0f), Random::Between(0.2f, 3.0f), Random::Between(0.5f, 3.0f)};
      // Raised by half its height, a box stands on the ground, whose top is at 0: one 3 m high has
      // its centre at 1.5.
      AddSolid(anywhere() + kUp * size.y * 0.5f, size, {0, Random::Between(0.0f, 360.0f), 0});
    }
    for (int i = 0; i < 400; ++i) AddSolid(anywhere() + kUp, Vec3(2)).SetTrigger();
    for (int i = 0; i < 60; ++i) Add<Runner>("runner", {.at = anywhere() + kUp * 3.0f}).m_walk = {0, 0, 6};
  }
  for (int i = 0; i < 100; ++i) Loop::Frame(Time::kStep);
  for (auto _ : state) Loop::Frame(Time::kStep);
  Scene::Replace(std::make_unique<Scene>("none"));
}
BENCHMARK(Crowd)->Name("crowd")->Unit(benchmark::kMillisecond);

}  // namespace
