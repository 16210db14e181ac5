/*
 * Builds the hayloft in which the toys are fought, and the yard above it that ends the course with
 * a trophy. AddHayloft raises the room, AddToys adds the spawner with the toys that AddToy makes
 * for it, and then come the gun, the truss and the yard. What is stored in house.story is what
 * G3_Manager works with: it opens the way out by switching wallCombat and lastTruss, and the tasks
 * here ask it how the fight stands.
 */
#include "characters/Layers.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/doors/DoorOpeners.h"
#include "gameplay/fights/Shootable.h"
#include "games/house_escape/HouseBuilder.h"
#include "games/house_escape/HouseEscapeData.h"
#include "props/climb/Truss.h"
#include "props/escape/EyeGun.h"
#include "props/escape/RoomWall.h"

namespace {

constexpr Vec3 kLoft{60, 8, 300};                   // the middle of the hayloft
constexpr float kWide = 16, kLong = 34, kYard = 5;  // metres; the yard lies above it

// What the player shoots at. It marches at him; whoever it gets hold of is wound up himself.
ChaserBot& AddToy(HouseBuilder& house, const char* model) {
  auto& agent = Add<NavAgent>("Toy");
  agent.m_radius = 0.7f;
  agent.object().SetLayer(kRunnerLayer);
  auto& toy = agent.With<ChaserBot>();
  toy.player = house.player;
  toy.m_speed = kHouseEscape->toySpeed;
  toy.m_homeCheckpoints.clear();
  auto& body = agent.With<SphereCollider>();
  // With its centre at 0.8 the ball ends 0.05 above the floor.
  body.SetRadius(0.75f);
  body.SetCentre({0, 0.8f, 0});
  // The spawner is copied from house.story when the toy is made, so it has to be stored there
  // first, as AddToys does.
  agent.With<Shootable>().OnShot.Add(toy, [spawner = house.story.spawner, toy = Ref(toy)] { spawner->Kill(*toy); });
  const Inside inside(agent);
  auto& figure = Add<Figure>("Figure", {.model = model});
  figure.With<ClipPlayer>().Use("wind-up");
  toy.m_huntSound = Add<AudioSource>(
      "March", {.clip = "toys-march", .volume = 0.6f, .loop = true, .minDistance = 8, .maxDistance = 40});
  toy.camAttack = AddCloseUp({0.5f, 1.5f, 3.2f}, figure.transform());
  return toy;
}

void AddToys(HouseBuilder& house) {
  auto& spawner = Add<G3_BotSpawner>("Toys");
  house.story.spawner = spawner;
  spawner.spawnRate = kHouseEscape->toyEvery;
  spawner.maxBots = kHouseEscape->mostToys;
  for (const float x : {-5.0f, 5.0f}) {
    // The doors stand at z 300 + 17 - 0.3 = 316.7, just inside the far wall. The toys appear 1
    // metre before them, turned towards the room.
    const Vec3 door = kLoft + Vec3(x, 0, kLong / 2 - 0.3f);
    Add<Figure>("Toy door", {.model = "house_escape/double-door", .at = door, .turn = {0, 180, 0}});
    spawner.spawnPoints.emplace_back(AddObject("Toys come", {.at = door - kForward, .turn = {0, 180, 0}}).transform());
  }
  // Declared only now, so that it covers the two toys and not the spawner, the doors or the spawn
  // points.
  const AsTemplate kept;
  for (const char* model : {"house_escape/toy-duck", "house_escape/toy-robot"})
    spawner.m_toys.emplace_back(AddToy(house, model));
}

}  // namespace

void AddHayloft(HouseBuilder& house) {
  const Inside loft(AddObject("Hayloft"));
  const float left = kLoft.x - kWide / 2, right = kLoft.x + kWide / 2, near = kLoft.z - kLong / 2,
              far = kLoft.z + kLong / 2;
  Add<Platform>("Boards",
                {.at = kLoft, .size = {kWide, 0.6f, kLong}, .colour = Colour::Hex(0xD9B377), .ground = Ground::Boards});
  const Colour wood = Colour::Hex(0xC98F6B);
  for (const float side : {left, right})
    Add<RoomWall>("Side",
                  {.at = {side, kLoft.y, kLoft.z}, .yaw = 90, .length = kLong, .height = kYard, .colour = wood});
  // Lower than the sides by 0.4, the thickness of the yard's slab, which begins at 316.6 and so
  // passes over the far wall at 317.
  for (const float end : {near, far})
    Add<RoomWall>("End", {.at = {kLoft.x, kLoft.y, end}, .length = kWide, .height = kYard - 0.4f, .colour = wood});
  AddFence({left, kLoft.y + kYard, near}, {right, kLoft.y + kYard + 0.2f, far - 2.8f});
  // The last 2.8 metres of the ceiling are a piece of their own, from 314.2 to 317, above the
  // truss at 316.2. G3_Manager takes it away when the fight is won.
  house.story.wallCombat = AddFence({left, kLoft.y + kYard, far - 2.8f}, {right, kLoft.y + kYard + 0.2f, far});
  for (const Vec3 at : {Vec3(-5.5f, 0, -6), {5.8f, 0, -2}, {-6, 0, 3}})
    AddFurniture("house_escape/hay-bale", kLoft + at, at.x > 0 ? 90.0f : 0.0f, {1.8f, 1, 1});

  house.last = nullptr;
  house.Via(kLoft - kForward * 10.0f);
  house.Flag({.at = kLoft - kForward * 10.0f, .size = {kWide, 4}, .high = kYard});
  AddToys(house);
  // Has to come before the next task, which points at gunPickup.
  house.ToyGun(kLoft - kForward * 6.0f, house.story);
  house.Task(*house.story.gunPickup, "Take the toy gun!",
             [story = Ref(house.story)] { return story->IsInCombat() || story->HasWonCombat(); });

  auto& truss = Add<Truss>("Way out", {.at = kLoft + kForward * (kLong / 2 - 0.8f), .height = ToInt(kYard)});
  // HasWonCombat asks whether this object is active, so the truss is both the way out and the sign
  // that he has won.
  house.story.lastTruss = truss.object();
  const auto won = [story = Ref(house.story)] { return story->HasWonCombat(); };
  house.Via(kLoft + kForward * (kLong / 2 - 2.5f), won);
  house.Task(truss.object(), "Shoot the toys!", won);
  // Changes the task added last, so it must stay between the shooting task and the next one.
  house.tasks.tasks.back().at = nullptr;  // they come from everywhere
  house.Task(truss.object(), "Up and out!");

  constexpr float kLid = 12, kHalf = kWide / 2,
                  kHatch = -12.4f;  // as wide as the loft, and it begins where one comes up
  // The yard's middle is at z 326.6, so kHatch puts its near fence at 314.2, exactly where the
  // fixed ceiling below ends. Whoever climbs the truss comes up within the fences.
  const Vec3 yard = kLoft + Vec3(0, kYard, kLong / 2 + 9.6f);
  Add<Platform>("Yard",
                {.at = yard, .size = {kWide, 0.4f, 20}, .colour = HouseBuilder::kLawn, .ground = Ground::Grass});
  for (const float side : {-kHalf, kHalf}) AddFence(yard + Vec3(side, 0, kHatch), yard + Vec3(side, kLid, 10));
  for (const float end : {kHatch, 10.0f}) AddFence(yard + Vec3(-kHalf, 0, end), yard + Vec3(kHalf, kLid, end));
  AddFence(yard + Vec3(-kHalf, kLid, kHatch), yard + Vec3(kHalf, kLid + 0.2f, 10));
  house.Via(yard - kForward * 7.0f);
  house.Flag({.at = yard - kForward * 3.0f, .size = {kWide, 3}, .high = kLid});
  house.Via(yard + kForward * 5.0f);
  house.Trophy(yard + kForward * 6.0f);
}
