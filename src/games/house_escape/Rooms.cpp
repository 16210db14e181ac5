/*
 * Builds the house from the kitchen to the attic and lays the player's way through it. The rooms
 * come first: a ring round a stairwell, the cake, the aunt with her lift, the upper floor, the
 * attic. On the way the story's references to doors, cake, chaser and key are filled, and later
 * steps read some of them back, so the ground floor must stand before the way up, and the aunt
 * before her lift. AddRooms then lays flags, waypoints and tasks in the order in which he meets
 * them, many with a condition on where he is or what is open.
 */
#include "characters/player/OutOfTheWay.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/chases/CameraSystem.h"
#include "games/house_escape/HouseBuilder.h"
#include "games/house_escape/HouseEscapeData.h"
#include "props/climb/Truss.h"
#include "props/escape/Doorway.h"
#include "props/escape/RoomWall.h"

namespace {

// Rooms of 5 m round an open stairwell: whoever is chased sees across.
constexpr float kHalf = 10, kWell = 5, kRing = 7.5f;
constexpr float kBeside = 0.3f;  // nobody beside a wall gets nearer to it
// A storey is a wall of 4 and a floor of 0.5, so the walls end right below the next floor. The
// attic at 9 is also the height of the ledge outside, kChimney in Roof.cpp.
constexpr float kStorey = 4.5f, kAttic = 2 * kStorey, kWallHeight = 4;
constexpr Vec3 kHatch{4, kAttic, 8.9f};
constexpr Vec3 kShaft{-7.5f, 0, 11.8f};  // of her lift
const Tag kChaser("chaser");

Platform& AddFloor(Vec3 at, Vec2 size, Colour colour = HouseBuilder::kFloor) {
  return Add<Platform>("Floor", {.at = at, .size = {size.x, 0.5f, size.y}, .colour = colour, .ground = Ground::Boards});
}

void AddStorey(float height, Colour colour) {
  // The opening runs from x = -9 to -6, before her shaft; AddHerLift closes the same stretch with
  // a fence.
  const RoomWall::Hole lift{.at = kShaft.x, .width = 3, .height = 3.9f};
  Add<RoomWall>("South", {.at = {0, height, -kHalf}, .length = 20.3f, .colour = colour});
  Add<RoomWall>("North", {.at = {0, height, kHalf}, .length = 20.3f, .colour = colour, .holes = {lift}});
  for (const float side : {-kHalf, kHalf})
    Add<RoomWall>("Side", {.at = {side, height, 0}, .yaw = 90, .length = 19.7f, .colour = colour});
}

// Nobody gets into the well but by the stairs. They end in it at `open`.
void FenceWell(float height, float open) {
  // Half the opening for the stairs, which leaves 3 m. `open` also tells the side: 5 on the ground
  // floor, where he goes in, and -5 upstairs, where he comes out at the other end. The side at
  // -open is closed.
  constexpr float kStairs = 1.5f;
  const float top = height + kWallHeight;
  for (const float side : {-kWell, kWell}) AddFence({side, height, -kWell}, {side, top, kWell});
  AddFence({-kWell, height, -open}, {kWell, top, -open});
  for (const float side : {-1.0f, 1.0f}) AddFence({side * kStairs, height, open}, {side * kWell, top, open});
  for (int i = 0; i < 5; ++i) {
    const float along = -4 + 2 * static_cast<float>(i);
    for (const float side : {-kWell, kWell})
      Add<Figure>("Rail", {.model = "house_escape/stair-rail", .at = {side, height, along}, .turn = {0, 90, 0}});
    Add<Figure>("Rail", {.model = "house_escape/stair-rail", .at = {along, height, -open}});
    // The rails stand at -4, -2, 0, 2 and 4; the one at 0 would bar the stairs.
    if (i != 2) Add<Figure>("Rail", {.model = "house_escape/stair-rail", .at = {along, height, open}});
  }
}

void AddStairs() {
  constexpr int kSteps = 12;
  // Twelve steps of 0.375 make up 4.5. Each box is as high as its top lies above the ground, so
  // there is no hollow below the stairs. The rise is more than the 0.2 that the scene gives to
  // navigation as its highest step: who moves by the mesh doesn't come up this way.
  constexpr float kRise = kStorey / kSteps, kDeep = 0.6f;
  for (int i = 0; i < kSteps; ++i) {
    const float height = kRise * static_cast<float>(i + 1);
    Add<Platform>("Step", {.at = {0, height, 4.7f - kDeep * static_cast<float>(i)},
                           .size = {2.6f, height, kDeep},
                           .colour = Colour::Hex(0xC9A2E0),
                           .ground = Ground::Boards});
  }
  // The last step ends at z = -2.2 and the upper floor at -5; the landing runs from -2.15 to -5.05
  // and so overlaps both by 0.05, without a crack.
  AddFloor({0, kStorey, -3.6f}, {2.6f, 2.9f});
  for (const float side : {-1.45f, 1.45f}) AddFence({side, 0, -kWell}, {side, kStorey + kWallHeight, kWell});
}

// --- The kitchen ---

void AddCake(HouseBuilder& house) {
  constexpr Vec3 kTable{2, 0, -kRing};
  AddFurniture("house_escape/kitchen-table", kTable, 0, {2.3f, 0.9f, 1.15f});
  Add<Figure>("Lamp", {.model = "house_escape/hanging-lamp", .at = kTable + kUp * kWallHeight}).SetCastsShadow(false);
  auto& figure = Add<Figure>("Cake", {.model = "house_escape/cake", .at = kTable + kUp * 0.9f});
  auto& cake = figure.With<G3_Cake>();
  cake._triggerBox = AddReach(kTable + kUp, {5, 2, 4.6f});
  cake.actionName = "Eat";
  cake.cake = figure.Part("cake").transform();
  // The cake needs the hand and the animator of the player's own figure, so the player must have
  // one by now.
  const Figure& hero = *house.player.FindBelow<Figure>(Search::All);
  cake.hand = hero.Part("right hand").transform();
  cake.playerAnimator = hero.Find<Animator>();
  cake.particle = Add<Particles>("Crumbs", {.effect = "crumbs", .at = kTable + kUp * 1.3f});
  house.story.cake = cake;
}

void AddAunt(HouseBuilder& house) {
  constexpr Vec3 kLarder{9.1f, 0, -kRing};
  auto& larder = Add<Figure>("Larder", {.model = "house_escape/larder", .at = kLarder, .turn = {0, -90, 0}});
  house.story.larder = larder.With<ClipPlayer>().Use("cupboard-burst", false);

  auto& agent = Add<NavAgent>("Aunt", {.at = {8.4f, 0, -kRing}, .turn = {0, -90, 0}});
  agent.m_radius = 0.6f;
  // The sensors at the doors to the stairs open for this tag; without it she would stand before a
  // closed door.
  agent.object().SetTag(kChaser);
  auto& aunt = agent.With<G3_ElevatorChaserBot>();
  auto& body = agent.With<SphereCollider>();
  body.SetCentre(kUp);
  // A trigger notices him without pushing him away.
  body.SetTrigger();
  const Inside inside(agent);
  auto& figure = Add<Figure>("Figure", {.model = "house_escape/aunt"});
  figure.With<OutOfTheWay>().m_radius = 0.8f;
  aunt.myAnim = figure.With<Animator>().Use("character");
  figure.With<ClipPlayer>().Use("flapping");
  aunt.player = house.player;
  aunt.m_speed = kHouseEscape->auntSpeed;
  aunt.m_caughtSound = "aunt-catches";
  aunt.m_attackState = "tuck";
  aunt.m_angryState = "startled";
  aunt.m_huntSound =
      Add<AudioSource>("Hunts", {.clip = "aunt-hunts", .loop = true, .minDistance = 4, .maxDistance = 22});
  aunt.camAttack = AddCloseUp({-2.6f, 2.4f, 4.2f}, figure.Part("chest").transform());
  CameraSystem& views = house.player.Get<CameraSystem>();
  views.botCamAngry = AddCloseUp({0.8f, 1.9f, 4.4f}, figure.Part("head").transform());

  // Whom she has caught is under her wing.
  const Inside chest(figure.Part("chest"));
  // It hangs below her chest and so moves with her animation. It stays hidden until she has caught
  // him.
  auto& doll = Add<Figure>("Caught", {.model = "hero", .at = {-1.05f, -0.05f, 0.2f}, .turn = {0, -8, 0}});
  doll.With<Animator>().Use("character");
  doll.object().SetActive(false);
  aunt.OnCaught.Add(doll, [&doll, &aunt, hero = Ref(*house.player.FindBelow<Figure>(Search::All))] {
    // The model is read at the moment of the catch, so the doll looks like him even if he has
    // changed his skin since the scene was built.
    doll.Show(hero->GetModel()->Name());
    doll.object().SetActive(true);
    doll.Get<Animator>().FadeTo("tucked", 0);
    aunt.myAnim.SetLayerWeight(4, 1);
  });
  // The end of a close-up puts back what the catch has changed, the doll and the weight of layer
  // 4. If nobody was caught, both are as they were and nothing happens.
  views.OnCloseUp.Add(doll, [&doll, &aunt](bool begins) {
    if (begins) return;
    doll.object().SetActive(false);
    aunt.myAnim.SetLayerWeight(4, 0);
  });
  house.story.bot = aunt;
}

// Up and down a shaft outside of the house, into which nobody else gets.
void AddHerLift(G3_ElevatorChaserBot& aunt) {
  auto& lift = Add<G3_BotElevator>("Her lift", {.at = kShaft, .turn = {0, 180, 0}});
  // The mesh leaves the cabin out, as it moves: a floor baked into it would stay behind at one
  // height.
  lift.With<NavSurface>().m_ignored = true;
  {
    const Inside inside(lift);
    const Figure& cabin = Add<Figure>("Cabin", {.model = "shared/lift"});
    // The doors are pushed 1.1 to either side from where the model has them, so the cabin stands
    // open.
    for (const auto& [door, way] : {std::pair("left door", -1.1f), {"right door", 1.1f}})
      cabin.Part(door).transform().SetLocalPosition(cabin.Part(door).transform().LocalPosition() + kRight * way);
  }
  lift.floor1Transform = AddObject("Below", {.at = kShaft}).transform();
  lift.floor2Transform = AddObject("Above", {.at = kShaft + kUp * kStorey}).transform();
  aunt.elevator = lift;
  // Both seats are inside the house, 1.4 before the wall at z = 10 and in line with the shaft, one
  // on each floor.
  aunt.seatPoint_Floor1 = AddObject("Seat below", {.at = {kShaft.x, 0, 8.6f}, .turn = {0, 180, 0}}).transform();
  aunt.seatPoint_Floor2 = AddObject("Seat above", {.at = {kShaft.x, kStorey, 8.6f}, .turn = {0, 180, 0}}).transform();
  for (const float height : {0.0f, kStorey}) AddFence({-9, height, kHalf}, {-6, height + kWallHeight, kHalf});
}

// From wherever he is on the ground floor: to the door before him, through it, and round to the stairs.
void AddWayUp(HouseBuilder& house) {
  for (const Ref<Door>& door : house.story.doorsToStairs) {
    const auto isPast = [x = door->Position().x, he = Ref(house.player.transform())] {
      const Vec3 at = he->Position();
      // Three ways to be done with a door: he is behind it, he is on the stairs or higher, or he
      // is in the other half of the house. For the door at x = -7.5 and him at x = 6 the product
      // is -45, so the task for that door is skipped and the one at 7.5 counts.
      return at.z > kWell + kBeside || at.y > 0.2f || at.x * x < 0;
    };
    house.Task(door->object(), "Open the door!", [door, isPast] { return door->isOpened || isPast(); });
    house.Task(AddObject("Behind the door", {.at = {door->Position().x, 0, kRing}}), "Up the stairs!", isPast);
  }
  const Ref<Transform> he = house.player.transform();
  house.Task(AddObject("Foot of the stairs", {.at = {0, 0, kWell + 0.8f}}), "Up the stairs!", [he] {
    // The first step is 0.375 high, so he is above 0.2 as soon as he stands on it.
    return he->Position().y > 0.2f || (std::abs(he->Position().x) < 1 && he->Position().z < kWell + 1.5f);
  });
  // The last step but one is at 4.125, below the limit of 4.2, so this takes the top one.
  house.Task(AddObject("Top of the stairs", {.at = {0, kStorey, -3.6f}}), "Up the stairs!",
             [he] { return he->Position().y > kStorey - 0.3f; });
}

void AddGroundFloor(HouseBuilder& house) {
  AddFloor({0, 0, 0}, {21, 21});
  AddStorey(0, HouseBuilder::kWall);
  FenceWell(0, kWell);
  // The side at -7.5 comes first, so front() of both lists of doors is the left one. AddRooms
  // relies on that when it sends the bots through.
  for (const float x : {-kRing, kRing}) {
    // The inner braces are one hole with default values; a single empty pair would be a wall
    // without a door.
    for (const float z : {-kWell, kWell})
      Add<RoomWall>("Partition", {.at = {x, 0, z}, .length = 5, .colour = Colour::Hex(0xBFD8E6), .holes = {{}}});
    auto& flies =
        Add<Doorway>("Kitchen door", {.model = "house_escape/door", .at = {x, 0, -kWell}, .yaw = 180, .byHand = false});
    house.story.doorOpenStart.emplace_back(flies.GetDoor());
    auto& door = Add<Doorway>("Door", {.model = "house_escape/door", .at = {x, 0, kWell}, .yaw = 180});
    house.story.doorsToStairs.emplace_back(door.GetDoor());
    auto& sensor = Add<BoxCollider>(
        "Her side", {.at = {x, 1.5f, kWell}, .size = {2.4f, 3, 2.4f}, .trigger = true});  // she doesn't knock
    auto& swings = sensor.With<SwingDoor>();
    swings.m_tags = {kChaser};
    swings.m_openSeconds = 0;
    swings.door = door.GetDoor();
  }
}

// --- Upstairs ---

void AddKey(HouseBuilder& house, Vec3 at) {
  house.Bag("house_escape_items");
  Object& lying = house.Key(at + kUp * 0.7f, 3.6f).object();
  house.story.key = lying;
  const Ref<Transform> he = house.player.transform();
  // The landing is at x = 0 and the key at 7.5: beyond 5 he has left the stretch before the
  // stairs. If the key is gone already, the task mustn't send him back, hence the first half of
  // the condition.
  house.Task(AddObject("Off the stairs", {.at = {kRing, kStorey, -kRing}}), "Find the key to the attic!",
             [he, &lying] { return !lying.ActiveSelf() || std::abs(he->Position().x) > kWell; });
  // Taking the key is seen by its object being inactive. The tasks hold a plain reference to it,
  // so it may be switched off but not destroyed while they are in use.
  house.Task(lying, "Find the key to the attic!", [&lying] { return !lying.ActiveSelf(); });
}

void AddHatch(HouseBuilder& house) {
  auto& hatch = Add<Figure>("Hatch", {.model = "house_escape/attic-hatch", .at = kHatch});
  hatch.With<NavSurface>().m_ignored = true;
  Object& leaf = hatch.Part("leaf");
  auto& solid = leaf.With<BoxCollider>();
  solid.SetSize({1.66f, 0.14f, 1.66f});
  // The leaf is 1.66 long and turns about its edge, so the box is moved by half its length, with
  // 0.01 to spare.
  solid.SetCentre({0, 0, 0.84f});
  auto& door = hatch.With<Door>();
  door.leaves = {{.part = leaf.transform(), .turn = {-110, 0, 0}}};
  door.m_openSound = "lock-opens";
  // The open leaf would still be in the way of whoever climbs through, so it stops being solid.
  door.OnOpened.Add(solid, [&solid] { solid.Enable(false); });
  door.waypointWait = house.Via(kHatch + Vec3(0, 0, 2.4f));
  // The box reaches from 4.5, the upper floor, to 8.9, right below the hatch: he can use the key
  // from the floor as well as from the ladder.
  house.Lock(kHatch - kUp * 2.3f, {2.4f, 4.4f, 2.6f}, door);
  // It starts 0.5 below the floor and ends at 9, level with the attic.
  Add<Truss>("Ladder", {.at = {kHatch.x, kStorey - 0.5f, 9.4f}, .height = 5});
  for (const float side : {-1.0f, 1.0f})  // from beside it he would climb to the ceiling, and hang there
    AddFence({kHatch.x + side * 0.62f, kStorey, 9.25f}, {kHatch.x + side * 0.8f, kAttic - 0.5f, kHalf});
  const Ref<Transform> he = house.player.transform();
  // Either he is beside the well by more than a wall's distance, or he has come past it already.
  house.Task(AddObject("Round the well", {.at = {kRing, kStorey, 1}}), "Round the stairs, to the hatch!",
             [he] { return std::abs(he->Position().x) > kWell + kBeside || he->Position().z > kWell; });
  house.Task(hatch.object(), "Up to the hatch, with the key in your hand!", [&door] { return door.isOpened; });
  // Done when he is on the ladder, or stands before it with no more than 0.4 to either side.
  house.Task(AddObject("Before the ladder", {.at = {kHatch.x, kStorey, 8.3f}}), "Climb!", [he] {
    const Vec3 at = he->Position();
    return at.y > kStorey + 0.5f || (at.z > 7.8f && std::abs(at.x - kHatch.x) < 0.4f);
  });
  house.Task(AddObject("Above the ladder", {.at = {kHatch.x, kAttic, 11}}), "Climb!");
}

void AddUpperFloor() {
  // Four pieces make a ring: from 5 to 10.3 on each side, which leaves the 10 by 10 of the well
  // open.
  for (const float side : {-1.0f, 1.0f}) {
    AddFloor({0, kStorey, side * 7.65f}, {20.6f, 5.3f}, Colour::Hex(0x9F86C0));
    AddFloor({side * 7.65f, kStorey, 0}, {5.3f, 10}, Colour::Hex(0x9F86C0));
  }
  AddStorey(kStorey, Colour::Hex(0xCFE3D8));
  FenceWell(kStorey, -kWell);
  AddStairs();
  // A lid on top of the walls, for the house has no ceiling here. It ends at z = 7.4, where the
  // attic's floor takes over; that is 16 wide, so the strips beyond x = 8 get their own.
  AddFence({-kHalf, kStorey + kWallHeight, -kHalf}, {kHalf, kStorey + kWallHeight + 0.2f, 7.4f});
  for (const float side : {-1.0f, 1.0f})  // beside the attic
    AddFence({side * 8, kStorey + kWallHeight, 7.4f}, {side * kHalf, kStorey + kWallHeight + 0.2f, kHalf});
  AddFurniture("house_escape/bed", {-9.2f, kStorey, -3}, 0, {1.2f, 0.6f, 2.3f});
  AddFurniture("house_escape/bed", {-9.2f, kStorey, 1.5f}, 0, {1.2f, 0.6f, 2.3f});
  AddFurniture("house_escape/wardrobe", {9.3f, kStorey, -3}, -90, {1.7f, 2.6f, 0.95f});
  AddFurniture("house_escape/lamp", {9.3f, kStorey, 4}, 0, {0.5f, 2, 0.5f});
}

// --- The attic ---

constexpr float kKeypad = 4.3f;  // beside the door

// He has all of them before him as he comes in, and still as the keypad is offered.
void AddPicture(PasswordDoor& code, const char* model, float x) {
  const Inside picture(Add<Figure>(
      "Picture",
      {.model = model, .at = {kKeypad + x, kAttic + 2.85f, 21.8f}, .turn = {0, 180, 0}, .scale = Vec3(0.9f)}));
  // The digits are collected in the order of the calls to AddPicture, which is also by rising x.
  // Change one and the other has to follow.
  Add<WorldCanvas>("Digit", {.at = {0, -0.5f, 0.14f}, .turn = {0, 180, 0}, .size = {100, 100}},
                   [&code] { code.digitTexts.emplace_back(Add<Text>({.textSize = 90, .colour = Colours::Purple})); });
}

void AddCode(HouseBuilder& house) {
  auto& door = Add<Doorway>("Attic door", {.model = "house_escape/door",
                                           .at = {0, kAttic, 22},
                                           .yaw = 180,
                                           .byHand = false,
                                           .waypoint = house.Via({0, kAttic, 24})});
  auto& pad =
      Add<Figure>("Keypad", {.model = "shared/keypad", .at = {kKeypad, kAttic + 1.1f, 21.8f}, .turn = {0, 180, 0}});
  auto& code = pad.With<PasswordDoor>();
  code._triggerBox = AddReach({kKeypad, kAttic + 1.4f, 19.6f}, {4.4f, 2.8f, 5});
  code.actionName = "Code";
  code.calculatorPopup = house.screen.shared.popups->AddPopup<CalculatorPopup>();
  // The right code opens the door, which can't be opened by hand, and ends the offer to type: the
  // keypad's reach would otherwise go on showing it.
  code.m_data.m_onCorrect.Add(door, [&door, &code] {
    door.GetDoor().OpenDoor();
    code._triggerBox->object().SetActive(false);
  });
  AddPicture(code, "house_escape/picture-egg", -2.25f);
  AddPicture(code, "house_escape/picture-hen", -0.75f);
  AddPicture(code, "house_escape/picture-cake", 0.75f);
  AddPicture(code, "house_escape/picture-moon", 2.25f);
  house.Task(pad.object(), "Four pictures, four digits", [&door] { return door.GetDoor().isOpened; });
  house.Task(door.object(), "Out of the attic!");
}

void AddAttic() {
  const Colour floor = Colour::Hex(0xB98A6A), wall = Colour::Hex(0xD9C2A8);
  // Four pieces leave a hole of 1.7 by 1.7 round the hatch: x from 3.15 to 4.85, z from 8.05 to
  // 9.75. If kHatch moves, the sizes and places written out here must be worked out anew.
  AddFloor({0, kAttic, 15.875f}, {16, 12.25f}, floor);
  AddFloor({0, kAttic, 7.725f}, {16, 0.65f}, floor);
  AddFloor({-2.425f, kAttic, kHatch.z}, {11.15f, 1.7f}, floor);
  AddFloor({6.425f, kAttic, kHatch.z}, {3.15f, 1.7f}, floor);
  Add<RoomWall>("South", {.at = {0, kAttic, 7.4f}, .length = 16.3f, .colour = wall});
  Add<RoomWall>("North", {.at = {0, kAttic, 22}, .length = 16.3f, .colour = wall, .holes = {{}}});
  for (const float side : {-8.0f, 8.0f})
    Add<RoomWall>("Side", {.at = {side, kAttic, 14.7f}, .yaw = 90, .length = 14.3f, .colour = wall});
  AddFence({-8, kAttic + kWallHeight, 7.4f}, {8, kAttic + kWallHeight + 0.2f, 22});
}

}  // namespace

void AddRooms(HouseBuilder& house) {
  AddGroundFloor(house);
  AddCake(house);
  AddAunt(house);
  // AddAunt has set the bot just before; in the other order there would be nobody to give the lift
  // to.
  AddHerLift(*house.story.bot);
  AddUpperFloor();
  AddAttic();

  // Out of the kitchen both ways, up the stairs in the middle, and round to the hatch.
  house.Via({5, 0, -8.4f});  // bots wait for some cake, too
  house.Flag({.at = {-4, 0, -kRing}, .yaw = 90, .size = {4, 4}, .flag = {1.6f, 0, -3}});
  house.Task(house.story.cake->object(), "Eat the cake!", [&story = house.story] { return story.HasBegun(); });
  house.Task(house.story.doorOpenStart.front()->object(), "Run! Out of the door!");
  const Ref<Door> kitchen = house.story.doorOpenStart.front();
  // The bots take the left way. These points have a condition, so nobody runs into the kitchen
  // door while it is still closed.
  house.Via({-kRing, 0, -6.8f}, [kitchen] { return kitchen->isOpened; });
  house.Via({-kRing, 0, -3}, [kitchen] { return kitchen->isOpened; });

  auto& second = house.Flag({.at = {-kRing, 0, -1}, .size = {4.8f, 3}, .high = kWallHeight, .flag = {-1.9f, 0, 3}});
  auto& otherWay = second.With<BoxCollider>();  // it counts on the other side, too
  otherWay.SetSize({4.8f, kWallHeight, 3});
  // The flag is at x = -7.5, so 15 further is 7.5, the passage on the right. Who flees that way
  // gets the checkpoint as well.
  otherWay.SetCentre({2 * kRing, kWallHeight / 2, 0});
  otherWay.SetTrigger();
  house.Via({-kRing, 0, 3.4f});
  // The player may take the other door, but the bots' way leads through this one and depends on
  // its being open.
  house.Via({-kRing, 0, 7}, [left = house.story.doorsToStairs.front()] { return left->isOpened; });
  house.Via({0, 0, kRing});
  house.Via({0, 0, 5.6f});
  AddWayUp(house);
  house.Task(AddObject("Upstairs", {.at = {0, kStorey, -kRing}}), "Up the stairs!");
  house.Via({0, kStorey, -3.6f});

  house.Via({0, kStorey, -kRing});
  house.Flag({.at = {0, kStorey, -kRing}, .yaw = 48, .size = {5, 5}, .high = kWallHeight, .flag = {1, 0, 4.6f}});
  // For one who has stayed upstairs the conditions hold at once: his height of 4.5 is above both
  // 0.2 and 4.2, so these tasks don't hold him up.
  AddWayUp(house);  // who runs on with his thumb on the stick may be down again
  house.Via({kRing, kStorey, -kRing});
  house.Via({kRing, kStorey, 1});
  AddKey(house, {kRing, kStorey, 1});
  house.Via({kRing, kStorey, 6.4f});
  house.Via({kHatch.x, kStorey, 7.4f});
  AddHatch(house);

  house.Flag({.at = {3.5f, kAttic, 13.5f}, .size = {22, 3}, .high = kWallHeight});
  house.Via({0, kAttic, 16});
  house.Via({0, kAttic, 20});
  AddCode(house);
}
