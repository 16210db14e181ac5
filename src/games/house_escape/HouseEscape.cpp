/*
 * Sets up the scene of the escape: night and lawn, navigation, then the house from the kitchen to
 * the hayloft, and last the offers of skins and the other runners. One builder carries the course
 * and the story through the helpers, so the order of their calls is the order of the way. The bots
 * are handed to LetDrive at the end, once Runners has been called.
 */
#include "core/sound/SceneMusicStarter.h"
#include "engine/graphics/Surroundings.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scenes/Scenes.h"
#include "games/house_escape/HouseBuilder.h"
#include "props/course/RouteBot.h"

namespace {

void AddNight() {
  const Colour horizon = Colour::Hex(0x6FBFA9);
  Add<Atmosphere>("Night",
                  {.sky = {.top = Colour::Hex(0x0D2F45), .horizon = horizon, .bottom = horizon, .clouds = 0.3f},
                   .sun = {0.2f, 0.18f, 0.2f},
                   .shade = {0.8f, 0.82f, 0.9f},
                   .bounce = {0.74f, 0.7f, 0.76f},
                   .fog = horizon,
                   .fogDensity = 0.005f});
  Add<Platform>(
      "Lawn", {.at = {0, -0.5f, 45}, .size = {160, 0.6f, 170}, .colour = HouseBuilder::kLawn, .ground = Ground::Grass});
  // The lawn reaches from z = -40 to 130; the abyss lies across its surface at -0.5, but ends 0.2
  // short of the far edge.
  AddAbyss({-80, -0.8f, -40}, {80, -0.2f, 129.8f});  // there is no way back in
}

}  // namespace

SCENE(house_escape) {
  const EscapeCourse course = BeginEscape("house_escape");
  auto& story = course.Tell<G3_Manager>();
  {
    const Inside main(*course.screen.uiDeep);
    story.combatBotRateImage =
        Add<ProgressBar>("Toys", {.at = At::Top(170), .size = {380, 44}, .colour = Colours::Orange, .text = "Toys"});
  }
  Add<SceneMusicStarter>("Music").m_music = "dolls_house";
  AddNight();
  AddNavigation({.agentRadius = 0.5f, .highestStep = 0.2f});

  // The builder has its own copy of `course`, so from here on the work goes through `house`.
  HouseBuilder house{course, story};
  AddRooms(house);
  AddRoof(house);
  AddGarden(house);
  AddHayloft(house);
  // Upstairs it would be behind a wall, and on the roofs beside them.
  house.story.skinOffers = house.Skins({.at = {3.7f, 0, -1.6f}, .turn = {0, 215, 0}}, {1, 2, 5});
  house.Runners({{.model = "cat", .at = {4.4f, 0, -9.2f}, .speed = 5.6f},
                 {.model = "frog", .at = {5.4f, 0, -6.1f}, .speed = 5.9f},
                 {.model = "penguin", .at = {6.4f, 0, -8.6f}, .speed = 5.4f}});
  for (const Ref<CheckpointProgress>& bot : house.course.m_bots) LetDrive(bot->object(), 13);
}
