/*
 * Measures a frame of the yard at its fullest. The saved values are set first, then the scene is
 * loaded, run for one frame and filled base by base, all before the timed loop.
 */
#include "core/saves/GamePrefs.h"
#include "engine/maths/Random.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scenes.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"

#include <benchmark/benchmark.h>

// A frame of the yard with a creature on each slot that there can be, and all bots about.
static void FullYard(benchmark::State& state) {
  Random::Seed(1);
  // Written before the load, so that the scene finds these values from its start.
  GamePrefs::SetPilferixFirstLaunch(false);
  GamePrefs::SetPilferixRebirthCount(10);
  for (int i = 0; i < 3; ++i) GamePrefs::SetRewardSlotUnlocked(i);
  // Loading is waited for by running frames of zero length, so no game time passes meanwhile.
  const auto load = Scenes::Load("base_stealing");
  while (!load->Done()) Loop::Frame(0);
  Loop::Frame(1.0f / 60);
  for (const auto& house : Pilferix_SceneRegistry::Instance->m_bases)
    while (!house->IsFull()) {
      // The seed above makes the picks repeatable.
      BaseBrainrot& creature = Pilferix_BrainrotPool::Instance->GetBrainrot(Random::Below(0, 56));
      creature.Init(Brainrot_Mutation::Default);
      creature.object().SetActive(true);
      house->PlaceBrainrot(creature);
    }
  for (auto _ : state) Loop::Frame(1.0f / 60);
  Scene::Replace(std::make_unique<Scene>(""));
}
BENCHMARK(FullYard)->Unit(benchmark::kMicrosecond);
