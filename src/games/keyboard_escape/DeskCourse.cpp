/*
 * Builds the course along x: the base at negative x, then one room after another, with a wall of
 * books before the first and at the end of each. The rules give the number of rooms, the width of
 * their pits, the speed of their chasers and the colours of their keys. What stands in a room is
 * placed relative to it, while the route is given in coordinates of the world. Triggers, chasers,
 * waypoints and pads go back to the caller in a Course. Order counts: colours are found by index,
 * and the base must be the first of the game's rooms.
 */
#include "games/keyboard_escape/DeskCourse.h"

#include "characters/KillingTags.h"
#include "characters/player/OutOfTheWay.h"
#include "engine/graphics/Surroundings.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavSurface.h"
#include "gameplay/WorldProps.h"
#include "gameplay/keys/KeyboardSurfaceGenerator.h"
#include "games/keyboard_escape/DeskRules.h"
#include "games/keyboard_escape/FadingKeyGroupLink.h"
#include "props/course/KeyFloor.h"
#include "props/course/Platform.h"
#include "props/course/RunGame.h"
#include "props/escape/RoomWall.h"

namespace desk {
namespace {

constexpr float kDeskTop = -3.2f;  // how far below the keys it is
constexpr float kDoorWide = 5, kDoorHigh = 5;
constexpr int kPits = 3;
constexpr Colour kFrame = Colour::Hex(0x4A6E7C), kDark = Colour::Hex(0x2B3358), kPaper = Colour::Hex(0xF1ECE2);
constexpr Colour kSpines[] = {Colour::Hex(0x8B5CF6), Colour::Hex(0x16877E), Colour::Hex(0xE8618C), kPaper,
                              Colour::Hex(0x46508A), Colour::Hex(0xA8748F), Colour::Hex(0x5F9E6E)};
// Colours of keys, behind those of the rooms.
int Mint() { return static_cast<int>(kDeskRules->rooms.size()); }
// With seven rooms their colours are 0 to 6, mint is 7 and gold 8. AddCourse must fill the list in
// just this order.
int Golden() { return Mint() + 1; }

// --- Walls of books ---

// Along z, as high as `high` more or less.
MeshData Books(float from, float to, float high) {
  MeshData row;
  for (float z = from; z < to - 0.05f;) {
    // A sine of the place stands in for chance, so the same wall looks the same each time. It
    // gives widths from 0.8 to 1.6.
    const float dice = 0.5f + 0.5f * std::sin(z * 12.9f + high * 3.1f);
    float wide = 0.8f + 0.8f * dice;
    // If less than the narrowest book would be left over, this one takes the rest. With 1.5 to go
    // and a width of 1, half a metre would remain, so it becomes 1.5 wide and the row ends exactly
    // at `to`.
    if (to - z - wide < 0.8f) wide = to - z;
    const float tall = high - 1.3f * (0.5f + 0.5f * std::sin(z * 7.3f));
    // The absolute value keeps the sum from going below zero on the negative side of z, where the
    // cast would make a huge index of it.
    const Colour spine = kSpines[static_cast<std::size_t>(std::lround(std::abs(z) * 5 + high)) % std::size(kSpines)];
    const Vec3 middle{0, tall / 2, z + wide / 2};
    row.Add(Shapes::Box({2, tall, wide - 0.05f}, 0.06f).Paint(spine.Darker(0.2f), spine).Move(middle));
    // Slightly larger than the book, so the bands stand out from the spine instead of flickering
    // in the same plane.
    for (const float band : {0.16f, 0.8f})
      row.Add(Shapes::Box({2.06f, 0.22f, wide - 0.04f}, 0).Paint(kPaper).Move({0, tall * band, middle.z}));
    z += wide;
  }
  return row;
}

// With the number of the room behind it, and the level that it takes.
void AddWall(int room, float x, float high) {
  constexpr float kSky = 40, kHalf = 15;
  const float door = DoorAt(room);
  const Inside wall(AddObject("Wall", {.at = {x, 0, 0}}));
  // Behind the last room there is nothing to enter. Then left and right are both 0, and the two
  // halves meet in the middle as one closed wall.
  const bool opens = room < static_cast<int>(kDeskRules->rooms.size());
  const float left = opens ? door - kDoorWide / 2 : 0, right = opens ? door + kDoorWide / 2 : 0;
  Add<MeshRenderer>("Books").Show(Books(-kHalf, left, high).Add(Books(right, kHalf, high)));
  // The solid part goes up to 40, far above the books, so nobody jumps over. For a door at z = 4
  // the opening starts at 1.5, and this box is 16.5 long with its middle at -6.75.
  Add<BoxCollider>("Solid", {.at = {0, kSky / 2, (left - kHalf) / 2}, .size = {2, kSky, left + kHalf}});
  Add<BoxCollider>("Solid", {.at = {0, kSky / 2, (right + kHalf) / 2}, .size = {2, kSky, kHalf - right}});
  // What follows reads the rules of the room behind the door, and for the closed wall there are
  // none.
  if (!opens) return;
  // Closes the space over the door, between the two solid parts.
  AddFence({-1, kDoorHigh, left}, {1, kSky, right});
  Add<MeshRenderer>("Lintel", {.at = {0, kDoorHigh + 0.75f, door}})
      .Show(Shapes::Box({0.7f, 1.5f, kDoorWide + 1.6f}, 0.12f).Paint(kDark, Colour::Hex(0x46508A)));
  Add<WorldCanvas>("Sign", {.at = {-0.4f, kDoorHigh + 0.75f, door}, .turn = {0, kAlong, 0}, .size = {620, 140}}, [&] {
    const int level = kDeskRules->rooms[static_cast<std::size_t>(room)].Level();
    auto& text = Add<Text>({.at = At::Fill(), .textSize = 92});
    // The base counts as the first room, so the one with index 0 is shown as 2. A room that takes
    // no level shows its number alone.
    level > 0 ? text.Format("{0}  <icon=speed> {1}", room + 2, level) : text.Format("{0}", room + 2);
  });
}

// --- Rooms ---

// Left and right in turn: never wider than half the room.
std::vector<KeyFloor::Pit> PitsOf(const DeskRoom& rules, int room) {
  constexpr float kFirst = 15, kStep = 16;
  std::vector<KeyFloor::Pit> pits;
  for (int i = 0; i < kPits; ++i) {
    // Pits are measured from the middle of the keys, not from the start of the room, so half the
    // length is taken off. The centres lie 15, 31 and 47 behind the start of the keys.
    const float x = kFirst + kStep * static_cast<float>(i) - kKeys / 2;
    // Room 0 has its pits at negative, positive and negative z, room 1 the other way round.
    const float side = (i + room) % 2 ? 1.0f : -1.0f;
    // One edge is the middle line, the other the side of the room. The min and max keep `from`
    // below `to` on either side.
    pits.push_back(
        {{x - rules.pit / 2, std::min(0.0f, side * kWide / 2)}, {x + rules.pit / 2, std::max(0.0f, side * kWide / 2)}});
  }
  return pits;
}

// Where nobody hunts, keys are mint.
Ref<PressableKeyField> AddSafeKeys(KB_Room& room) {
  constexpr Vec3 kSize{kSafe, 1, kWide}, kBelow{0, -0.5f, 0};
  auto& ground = Add<MeshRenderer>("Safe");
  ground.Show(Shapes::Box(kSize, 0).Move(kBelow), kDark);
  // The box lies half its height below, so its top is at 0, level with the floor of the room.
  ground.With<BoxCollider>().Build({.at = {kSafe / 2, 0, 0}, .size = kSize, .centre = kBelow});
  auto& keys = ground.With<KeyboardSurfaceGenerator>().Generate(ground, room.object())->Get<PressableKeyField>();
  keys.m_colorId = Mint();
  keys.m_keyScale = 0.9f;
  return keys;
}

// A low edge on both sides. What can't be seen reaches above it, and down to the desk: who is fast would leave a pit
// below it.
void AddEdges(float from, float to, float wide) {
  constexpr float kEdge = 0.7f, kFence = 14;
  const float middle = (from + to) / 2;
  for (const float side : {-1.0f, 1.0f}) {
    // Its middle is half its own width outside the floor, so the inner side is flush with the
    // floor's edge and takes no room away.
    Add<MeshRenderer>("Edge", {.at = {middle, -0.2f, side * (wide / 2 + kEdge / 2)}})
        .Show(Shapes::Box({to - from, 2, kEdge}, 0.15f).Paint(kFrame, kFrame.Lighter(0.25f)));
    AddFence({from, kDeskTop, side * wide / 2}, {to, kFence, side * (wide / 2 + 1)});
  }
}

// Some keys over a pit come and go.
void AddFadingKeys(const KeyFloor::Pit& pit) {
  const Vec2 middle = (pit.from + pit.to) / 2.0f;
  // The pit's middle is relative to that of the keys, so the way to there is added. Of the pit's
  // breadth 3.05 is covered, and the keys lie 0.01 lower than those around.
  auto& floor = Add<KeyFloor>("Fading keys", {.at = {kSafe + kKeys / 2 + middle.x, -0.01f, middle.y},
                                              .size = {pit.to.x - pit.from.x, 3.05f},
                                              .colours = Mint(),
                                              .thickness = 0.4f});
  floor.With<NavSurface>().m_ignored = true;  // chasers go round
  auto& fades = floor.With<FadingPlatform>();
  auto& link = floor.With<FadingKeyGroupLink>();
  link.m_fade = fades;
  link.m_group = floor.m_keys;
}

// `place` is the stretch in which he hunts: its visitors are those he gets to know of. He waits
// where the keys begin, on the other side from the door by which the runners come in.
General_BotChase& AddChaser(const DeskRoom& rules, float door, BoxCollider& place) {
  constexpr float kLoud = 1, kHeard = 5;  // seconds of his way
  auto& agent = Add<NavAgent>("Chaser", {.at = {kSafe, 0, door > 0 ? -5.0f : 5.0f}, .turn = {0, kAlong, 0}});
  agent.m_radius = 1;
  agent.m_turnSpeed = 720;
  auto& chaser = agent.With<General_BotChase>();
  chaser.agent = agent;
  chaser.m_speed = rules.chaser;
  chaser.room = place.With<Visitors>();
  const Inside inside(agent);
  chaser.m_clip =
      Add<Figure>("Vacuum", {.model = "keyboard_escape/" + rules.model, .at = {0, 0, -0.9f}}).With<ClipPlayer>();
  chaser.m_clip->Use("hoover", false);
  // Below 10 it is the first voice, from 10 to below 15 the second, from 15 on the third. That one
  // serves for the fastest too, so above 18 and above 20 the pitch goes up.
  const int voice = rules.chaser < 10 ? 1 : rules.chaser < 15 ? 2 : 3;
  chaser.m_huntSound = Add<AudioSource>("Voice", {.clip = SoundClip(fmt::format("vacuum-{}", voice)),
                                                  .pitch = rules.chaser > 20   ? 1.2f
                                                           : rules.chaser > 18 ? 1.1f
                                                                               : 1.0f,
                                                  .loop = true,
                                                  .minDistance = kLoud * rules.chaser,
                                                  .maxDistance = kHeard * rules.chaser});
  auto& mouth = Add<BoxCollider>("Mouth", {.at = {0, 1, 0.1f}, .size = {2, 2, 2.2f}, .trigger = true});
  // The tag makes the touch deadly. It is on the mouth alone, not on the agent that carries it.
  mouth.object().SetTag(kKillingTags[0]);
  chaser.m_mouth = mouth.object();
  return chaser;
}

Ref<EventInteract> AddSkip(float door) {
  // Set 5.5 from the door towards the middle of the room, so it stays out of the doorway.
  auto& stand = Add<EventInteract>("Skip", {.at = {5, 0, door > 0 ? door - 5.5f : door + 5.5f}});
  stand.nameIndicator = "Next room";
  stand.m_hasAds = true;
  stand._disIndicator = 2.5f;
  stand.HideOnClick = false;
  const Inside inside(stand);
  stand.posIndicator = AddObject("Button", {.at = {0, 2.6f, 0}}).transform();
  constexpr float kHigh = 0.16f;
  Add<MeshRenderer>("Pad").Show(Shapes::Cylinder(1.1f, kHigh).Move({0, kHigh / 2, 0}), Colours::Usable);
  return stand;
}

void AddCup(int room, const DeskRoom& rules, bool isLast) {
  // The last room is asked for first, as there is no next door to look up. With the next door at
  // positive z the cup and the treadmill stand at negative z, and the way out stays free.
  const float side = isLast ? 1 : DoorAt(room + 1) > 0 ? -1 : 1;  // the other one than the door
  const float x = kSafe + kKeys;
  auto& cup = Add<KB_RoomCupTrigger>("Cup", {.at = {x + 7, 0, isLast ? 0 : side * 3.6f},
                                             .room = room + 1,
                                             .cups = rules.cups,
                                             .twice = {x + 3, 0, side * 6.4f}});
  cup.m_treadmillx2 =
      Add<KB_Treadmill>("Treadmill", {.at = {x + 9.5f, 0, side * 7}, .multiplier = 2, .ads = 1, .inCheckpoint = true});
}

void AddRoom(Course& course, int index, Route& route) {
  const DeskRoom& rules = kDeskRules->rooms[static_cast<std::size_t>(index)];
  const bool isLast = index + 1 == static_cast<int>(kDeskRules->rooms.size());
  const float x = RoomAt(index), door = DoorAt(index);
  const std::vector<KeyFloor::Pit> pits = PitsOf(rules, index);
  {
    // Until the end of this block places are relative to the room, whose start is x = 0. The route
    // below it is outside, and so adds x itself.
    auto& room = Add<KB_Room>("Room", {.at = {x, 0, 0}});
    course.game->m_rooms.emplace_back(room);
    const Inside inside(room);
    auto& whole =
        Add<BoxCollider>("Whole room", {.at = {kRoomLong / 2, 6, 0}, .size = {kRoomLong, 18, kWide}, .trigger = true});
    room.m_safeRoomColl = whole.With<KB_RoomTrigger>();
    room.m_safeRoomColl->m_boxCollider = whole;
    room.m_safeRoomColl->m_roomId = index + 1;
    room.m_safeZoneBox = AddSafeKeys(room);
    room.m_boxGroups.push_back(
        Add<KeyFloor>(
            "Keys",
            {.at = {kSafe + kKeys / 2, 0, 0}, .size = {kKeys, kWide}, .colours = index, .pits = pits, .ground = kDark})
            .m_keys);
    Add<Platform>("Landing", {.at = {kRoomLong - kLanding / 2, 0, 0}, .size = {kLanding, 1, kWide}, .colour = kFrame});
    AddEdges(0, kRoomLong, kWide);
    // Rooms with an odd index get a way over their middle pit.
    if (index % 2) AddFadingKeys(pits[1]);

    // As wide as it can be round the door without leaving the room. In a room 20 wide with the
    // door at z = 4 it is 12 wide, from -2 to 10.
    auto& start =
        Add<BoxCollider>("Start", {.at = {4, 2, door}, .size = {4, 4, kWide - 2 * std::abs(door)}, .trigger = true});
    course.starts.emplace_back(start.With<TriggerRelay>());
    // Begins 5 m behind the first keys and ends with the last, so the first steps out of the safe
    // part don't wake the chaser yet.
    auto& hunted = Add<BoxCollider>(
        "Hunted", {.at = {kSafe + 5 + (kKeys - 5) / 2, 6, 0}, .size = {kKeys - 5, 18, kWide}, .trigger = true});
    course.chasers.emplace_back(AddChaser(rules, door, hunted));
    AddCup(index, rules, isLast);
    if (!isLast)
      course.game->object().FindAllBelow<KB_RoomCupTrigger>(Search::All).back()->m_eventInteract = AddSkip(door);
  }
  route.Via({x, 0, door});
  course.waypoints.emplace_back(route.Via({x + 5, 0, door}));
  for (const KeyFloor::Pit& pit : pits) {
    // A pit that starts below 0 is on the negative side, so the free way is at 3.2, else at -3.2.
    // One point a metre before the pit and one a metre behind it keep the runners clear of its
    // corners.
    const float free = pit.from.y < 0 ? 3.2f : -3.2f, first = x + kSafe + kKeys / 2;
    route.Via({first + pit.from.x - 1, 0, free});
    route.Via({first + pit.to.x + 1, 0, free});
  }
  if (!isLast) route.Via({RoomAt(index + 1) - 3, 0, DoorAt(index + 1)});
  // Each room closes itself off at its far end; the wall before the first comes from AddCourse.
  AddWall(index + 1, RoomAt(index + 1), 7.5f);
}

// --- The base ---

Ref<KB_Treadmill> AddTreadmills() {
  // Keeps the one with a multiplier of 1 and no ads, which AddBase gives to the game as the
  // current treadmill. It has to stay first in the table.
  Ref<KB_Treadmill> first;
  constexpr struct {
    float multiplier;
    int ads;
  } kTreadmills[] = {{1, 0}, {2, 1}, {5, 2}};
  float z = 3.4f;
  for (const auto& treadmill : kTreadmills) {
    auto& added =
        Add<KB_Treadmill>("Treadmill", {.at = {-6, 0, z}, .multiplier = treadmill.multiplier, .ads = treadmill.ads});
    if (!first) first = added;
    z += 2.7f;
  }
  return first;
}

Ref<StatWalkingPad> AddPads() {
  auto& row = Add<StatWalkingPad>("Plates");
  row.m_lockedMaterial = Material::Make({.colour = Colour::Hex(0x5B6A94)});
  row.m_unlockedMaterial = Material::Make({.colour = Colour::Hex(0x5F9E6E)});
  row.m_currentMaterial = Material::Make({.colour = Colours::Lime, .glow = 0.4f});
  float x = -19;
  // One plate for each entry of the rules, 2.5 apart from x = -19 on: with five of them the last
  // is at -9.
  for (const DeskPlate& pad : kDeskRules->pads) {
    row.m_pads.emplace_back(Add<KB_StatPadEntry>(
        "Plate", {.at = {x, 0, -4.2f}, .gives = pad.gives, .cups = static_cast<double>(pad.cups)}));
    x += 2.5f;
  }
  return row;
}

// Who watches from the side, and comes for the golden keyboard.
Ref<ScriptedBotMover> AddCrowd(Vec3 keyboard) {
  auto& crowd = Add<ScriptedBotMover>("Crowd");
  crowd.m_ground = 0;
  float z = 10.6f;
  for (const char* model : {"owl", "robot", "puffling"}) {
    Object& bot = AddObject(model, {.at = {-24, 0, z}, .turn = {0, kAlong, 0}});
    const Inside inside(bot);
    auto& skin = Add<Figure>("Skin", {.model = model});
    crowd.m_bots.push_back({.m_anim = skin.With<Animator>().Use("character"),
                            .m_skin = skin.transform(),
                            .m_parentTransform = bot.transform()});
    z -= 1.8f;
  }
  // Three spots for three bots, in a row before the keyboard. Who adds a bot above should think of
  // a spot here.
  for (const float x : {-2.2f, 0.0f, 2.2f})
    crowd.m_targets.emplace_back(AddObject("Spot", {.at = keyboard + Vec3(x, 0.3f, -2.2f)}).transform());
  return crowd;
}

void AddAdminEvent(KeyboardEscape_GameManager& game) {
  constexpr Vec3 kKeyboard{-14, 0.03f, 8.5f};
  auto& event = Add<KB_AdminKeyboardEvent>("Golden keyboard");
  const EventBoard board = AddEventBoard({.title = "Golden keyboard in",
                                          .colour = Colours::Gold,
                                          .at = {-1.8f, 0, 12},
                                          .yaw = 70,
                                          .skips = KB_AdminKeyboardEvent::kSkips});
  event.m_boardEvent = board.skip;
  event.m_countdownScript = board.clock;
  event.m_now = board.now;
  event.m_adminKeyboard = AddObject("Keyboard", {.at = kKeyboard});
  event.m_botControl = AddCrowd(kKeyboard);
  game.m_adminEvent = event;
  // The keys and the treadmill hang below the keyboard's object, so they go where it goes and are
  // shown or hidden with it.
  const Inside inside(*event.m_adminKeyboard);
  Add<KeyFloor>("Golden keys",
                {.size = {7.3f, 6.1f}, .colours = Golden(), .ground = Colours::Gold, .thickness = 0.03f});
  game.m_adminTreadmill = Add<KB_Treadmill>("Treadmill", {.at = {0, 0.25f, 0.6f}, .multiplier = 10});
}

// Whoever runs over it holds a speed coil meanwhile.
Ref<Transform> AddCoilStrip() {
  constexpr Vec2 kSize{6, 3.4f};
  // The box is 2 high and its centre is raised by 1, so it stands on the floor. The strip drawn
  // below has the same length and width: what he sees is what counts.
  auto& strip = Add<BoxCollider>("Try the coil",
                                 {.at = {-4, 0, -9}, .size = {kSize.x, 2, kSize.y}, .centre = kUp, .trigger = true});
  const Inside inside(strip);
  Add<MeshRenderer>("Strip", {.at = {0, 0.02f, 0}})
      .Show(Shapes::Box({kSize.x, 0.04f, kSize.y}, 0), Colours::Usable.WithAlpha(0.5f))
      .SetCastsShadow(false);
  auto& coil =
      Add<Figure>("Coil", {.model = "speed-coil", .at = {0, 1.2f, 0}, .turn = {0, 0, 25}, .scale = Vec3(2.4f)});
  coil.With<SpinAnimator>().m_rotateY = true;
  coil.With<OutOfTheWay>().m_radius = 0.7f;
  return strip.transform();
}

void AddBase(Course& course) {
  auto& room = Add<KB_Room>("Base");
  // The base goes in before any room, so that a room's number, its index + 1, is also its place in
  // this list.
  course.game->m_rooms.emplace_back(room);
  const Inside inside(room);
  // The base lies between -kBaseLong and 0, so the rooms start at its edge.
  const float middle = -kBaseLong / 2;
  auto& whole =
      Add<BoxCollider>("Whole base", {.at = {middle, 6, 0}, .size = {kBaseLong, 18, kBaseWide}, .trigger = true});
  room.m_safeRoomColl = whole.With<KB_RoomTrigger>();
  room.m_safeRoomColl->m_boxCollider = whole;
  constexpr float kRunUp = 9.15f, kRunUpWide = 4.88f;  // whole keys
  Add<Platform>("Desk pad", {.at = {middle, 0, 0}, .size = {kBaseLong, 3, kBaseWide}, .colour = kFrame});
  // It ends at x = -1, where the wall begins, which is 2 thick round x = 0.
  auto& runUp = Add<KeyFloor>("Run-up", {.at = {-1 - kRunUp / 2, 0.01f, 0},
                                         .size = {kRunUp, kRunUpWide},
                                         .colours = 0,
                                         .ground = kDark,
                                         .thickness = 0.01f});
  room.m_boxGroups.push_back(runUp.m_keys);
  AddEdges(-kBaseLong, 0, kBaseWide);
  AddFence({-kBaseLong - 1, 0, -kBaseWide / 2}, {-kBaseLong, 14, kBaseWide / 2});

  course.game->m_currentTreadmill = AddTreadmills();
  course.pads = AddPads();
  course.speedZone = Add<KB_SpeedAdZone>("Speed", {.at = {-13, 0, -8.5f}});
  AddAdminEvent(*course.game);
  course.gearZone = AddCoilStrip();
}

// --- Around it ---

void AddDesk(float to) {
  Add<Atmosphere>("Night", {.sky = {.top = Colour::Hex(0x10182B),
                                    .horizon = Colour::Hex(0xE9A85C),
                                    .bottom = Colour::Hex(0x3B2C3A),
                                    .clouds = 0},
                            .fog = Colour::Hex(0xE9A85C),
                            .fogDensity = 0.005f});
  constexpr float kLong = 120, kDeep = 150;
  // Slabs of 120 go on until at least 60 beyond the last room. If that ends at 200, they start at
  // -60, 60 and 180 and reach to 300.
  for (float x = -60; x < to + 60; x += kLong)
    Add<MeshRenderer>("Desk", {.at = {x + kLong / 2, kDeskTop - 0.5f, 0}})
        .Show(Shapes::Box({kLong, 1, kDeep}, 0).WrapTexture(4), Colour::Hex(0xA2734F))
        .SetMaterial(Material::Tiled(Ground::Boards));
  // A layer from 0.1 to 1.1 above the desk, under the base and the rooms: who falls through a pit
  // touches it before he lands, and its tag ends the fall.
  auto& below = Add<BoxCollider>(
      "Below",
      {.at = {(to - kBaseLong) / 2, kDeskTop + 0.6f, 0}, .size = {to + kBaseLong, 1, kWide + 2}, .trigger = true});
  below.object().SetTag(kKillingTags[2]);

  Add<Figure>("Monitor", {.model = "keyboard_escape/monitor",
                          .at = {RoomAt(1) + 2, 6.4f, 1},
                          .turn = {0, kAlong, 0},
                          .scale = Vec3(1.15f)});
  constexpr struct {
    const char* model;
    float scale, aside;
  } kThings[] = {{"mug", 2.6f, 17}, {"desk-lamp", 1, 17}, {"eraser", 3.5f, 16}, {"desk-lamp", 1.1f, 18}};
  int i = 0;
  for (float x = 20; x < to; x += 27, ++i) {
    // The four things come round again and again while the side changes each time. As four is
    // even, a thing keeps its side: the mug stands at negative z each time it comes.
    const auto& thing = kThings[static_cast<std::size_t>(i) % std::size(kThings)];
    const float side = i % 2 ? 1.0f : -1.0f;
    Add<Figure>(thing.model, {.model = std::string("keyboard_escape/") + thing.model,
                              .at = {x, kDeskTop, side * thing.aside},
                              .turn = {0, kAlong + side * 35, 0},
                              .scale = Vec3(thing.scale)});
  }
}

}  // namespace

Course AddCourse() {
  const int rooms = static_cast<int>(kDeskRules->rooms.size());
  AddDesk(RoomAt(rooms));
  auto& keys = Add<KeyboardKeyManager>("Keys");
  for (const DeskRoom& room : kDeskRules->rooms)
    keys.m_colors.push_back({room.keys[0], room.keys[1], room.keys[2], room.keys[3]});
  keys.m_colors.push_back({Colour::Hex(0xB8F2DC), Colour::Hex(0x9FE6CB), Colour::Hex(0xD6FBEC), Colour::Hex(0xB8F2DC)});
  keys.m_colors.push_back({Colours::Gold, Colour::Hex(0xFFE08A), Colour::Hex(0xFFB627), Colour::Hex(0xFFF3C4)});

  Course course;
  course.game = Add<KeyboardEscape_GameManager>("Rooms");
  Route route;
  // The first point of the route is in the base, so the runners start there and come to the first
  // door from it.
  course.firstWaypoint = route.Via({-3, 0, 0});
  course.firstWaypoint->m_overrideRandomOffset = 1.5f;
  const Inside inside(*course.game);
  AddBase(course);
  // This wall stands between the base and the first room, with the sign of that room over its
  // door.
  AddWall(0, 0, 6);
  for (int i = 0; i < rooms; ++i) AddRoom(course, i, route);

  // A doorway belongs to neither room: who turns back in it enters the first one anew.
  constexpr float kDoorway = 3;
  for (const auto& room : course.game->m_rooms) {
    // The centre stays where it is, so 1.5 is taken off at each end. Two neighbours are then 3
    // apart, round the wall between them. It has to wait until the base and all the rooms are in
    // the list.
    BoxCollider& whole = *room->m_safeRoomColl->m_boxCollider;
    whole.SetSize(whole.Size() - Vec3(kDoorway, 0, 0));
  }
  return course;
}

}  // namespace desk
