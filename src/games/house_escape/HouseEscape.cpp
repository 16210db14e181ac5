#include "core/SceneMusicStarter.h"
#include "engine/graphics/Surroundings.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scenes/Scenes.h"
#include "games/house_escape/HouseBuilder.h"
#include "props/RouteBot.h"
#include "ui/markers/GoalMarker.h"

FlagPost& HouseBuilder::Flag(const FlagPost::Settings& settings) {
  auto& flag = Add<FlagPost>("Flag", settings);
  course.Checkpoints.emplace_back(flag.object());
  course.Waypoints.push_back(last);
  return flag;
}

void HouseBuilder::Task(const Object& at, std::string text, std::function<bool()> isDone) {
  story.tasks.push_back({static_cast<int>(course.Checkpoints.size()) - 1, const_cast<Object&>(at).transform(),
                         std::move(text), std::move(isDone)});
}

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
  Add<Platform>("Lawn", {.at = {0, -0.5f, 45}, .size = {160, 0.6f, 170}, .colour = HouseBuilder::kLawn});
}

void AddBots(HouseBuilder& house) {
  const struct {
    const char* model;
    Vec3 at;
    float speed;
  } runners[] = {{"cat", {-6, 0, -8.8f}, 5.6f}, {"frog", {-7, 0, -6.4f}, 5.9f}, {"penguin", {-8.4f, 0, -8}, 5.4f}};
  for (const auto& runner : runners)
    house.course.m_bots.emplace_back(
        AddRouteBot({.model = runner.model, .at = runner.at, .speed = runner.speed}, *house.course.Waypoints.front()));
}

}  // namespace

SCENE(house_escape) {
  const PlayerRig player = AddFugitive();
  player.view.m_distance = 5;
  auto& course = Add<CheckpointManager>("Course");
  course.m_player = player.character.Get<CheckpointProgress>();
  course.saveCheckpoint = true;
  course.mapName = "house_escape";
  EscapeScreen& screen = AddEscapeScreen(player, course);
  auto& story = course.With<G3_Manager>();
  story.screen = screen;
  story.player = player.character;
  story.goal = AddObject("Goal").transform();
  MarkGoal(story.goal->object());
  story.carExplosion = Add<Particles>("Explosion", {.effect = "explosion"});
  {
    const Inside main(*screen.uiDeep);
    story.combatBotRateImage =
        Add<ProgressBar>("Toys", {.at = At::Top(170), .size = {380, 44}, .colour = Colours::Orange, .text = "Toys"});
  }
  Add<SceneMusicStarter>("Music").m_music = "dolls_house";
  AddNight();
  AddNavigation({.agentRadius = 0.5f, .highestStep = 0.2f});

  HouseBuilder house{{}, player.character, course, story, screen};
  AddRooms(house);
  AddRoof(house);
  AddGarden(house);
  AddHayloft(house);
  AddBots(house);
}
