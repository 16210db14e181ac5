#include "engine/graphics/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/ScrollView.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"

#include <benchmark/benchmark.h>

namespace {

// A shop of a hundred things: each card a panel with an icon, a name that wraps, and a button with a price.
void AddShop(std::vector<Text*>& names) {
  Add<Canvas>({}, [&] {
    Add<ScrollView>({.at = At::Fill(), .columns = 2}, [&] {
      for (int i = 0; i < 100; ++i)
        Add<Column>({.size = {320, 0}, .padding = 16, .colour = Colours::White, .box = {.round = 24}}, [&] {
          Add<Image>({.size = {96, 96}, .sprite = "gift"});
          names.push_back(&Add<Text>({.at = At::Across(), .text = "A thing worth having", .wrap = true}));
          Add<Button>({.text = "<icon=coin> 250", .colour = Colours::Green});
        });
    });
  });
}

void Clear() { Scene::Replace(std::make_unique<Scene>("")); }

}  // namespace

static void BuildAShop(benchmark::State& state) {
  for (auto _ : state) {
    std::vector<Text*> names;
    AddShop(names);
    Clear();
  }
}
BENCHMARK(BuildAShop)->Unit(benchmark::kMicrosecond);

// One name changes each frame, so that its card, the list and all below it are laid out and painted anew.
static void DrawAShop(benchmark::State& state) {
  Screen::Open({.window = false});
  std::vector<Text*> names;
  AddShop(names);
  int frame = 0;
  for (auto _ : state) {
    if (state.range(0)) names[0]->Format("A thing worth {0} coins", ++frame);
    Loop::Frame(1.0f / 60);
  }
  Clear();
  Screen::Close();
}
BENCHMARK(DrawAShop)->ArgName("changing")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);
