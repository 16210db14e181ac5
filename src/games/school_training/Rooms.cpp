/*
 * Fills the six rooms, each with its own kind of obstacle, and makes the gaps as wide as the speed
 * asked at the door allows. AddRooms makes a Plan for each room, picks the builder of the same
 * index from a table, and hangs all of it on one object that it returns, so that the contents of a
 * day or a night can be handled as a whole. Caretakers are added apart from that, on ground that
 * is the same in both. Shelves and caretakers reach into the Course, so its rooms and maps must be
 * there first.
 */
#include "characters/KillingTags.h"
#include "characters/player/OutOfTheWay.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "gameplay/machines/PartCycle.h"
#include "games/school_training/Course.h"
#include "games/school_training/School_Brick.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_HazardTrigger.h"
#include "props/course/Platform.h"
#include "ui/money/ShortNumber.h"

namespace school_training {
namespace {

constexpr float kThick = 1.2f;
constexpr const char* kFolder = "school_training/";

// A room while it is built, in metres from its door.
struct Plan {
  // Only referred to, so a Plan must not outlive its Course. What is built keeps no hold of the
  // Plan itself, which is gone after one pass of the loop in AddRooms.
  const Course& course;
  int index;
  float asked;  // metres a second
  Colour paper;

  // If 10 m/s are asked, the gap is 4 m and the jump 5.5 m, so 1.5 m are left for whoever jumps
  // too early.
  float Gap() const { return 0.4f * asked; }  // who is so fast can jump 0.55
  Vec3 At(float x, float z = 0) const { return {RoomAt(index) + x, 0, z}; }

  // Gives back its far end, so that calls can be nested: the inner page is laid first, and the
  // next piece starts where it stops. `half` and `z` are for pages that don't fill the whole
  // width.
  float Page(float from, float to, float half = kHalfWidth, float z = 0) const {
    Add<Platform>("Page", {.at = At((from + to) / 2, z),
                           .size = {to - from, kThick, 2 * half},
                           .colour = paper,
                           .ground = Ground::Slabs});
    return to;
  }
  Figure& Thing(const char* model, float x, float z, float yaw, Vec3 size, float scale = 1) const {
    auto& thing = Add<Figure>(
        model, {.model = std::string(kFolder) + model, .at = At(x, z), .turn = {0, yaw, 0}, .scale = Vec3(scale)});
    auto& body = thing.With<BoxCollider>();
    body.SetSize(size);
    // Lifted by half its height, so that the box stands on the ground as the figure does.
    body.SetCentre({0, size.y / 2, 0});
    return thing;
  }
};

// --- Rulers over ink ---

float AddRulers(const Plan& room, float x) {
  constexpr float kLong = 8, kWide = 1.6f, kScale = 1.5f;
  for (const float z : {-kLane, 0.0f, kLane}) {
    auto& ruler = Add<Figure>("Ruler", {.model = "school_training/ruler-bridge",
                                        .at = room.At(x + kLong / 2, z),
                                        .turn = {0, kAlong, 0},
                                        .scale = {kScale, 1, 1.02f}});
    auto& body = ruler.With<BoxCollider>();
    body.SetSize({kWide, 0.2f, kLong});
    // The top of the box is at 0, level with the pages, so nobody stumbles from one to the other.
    body.SetCentre({0, -0.1f, 0});
  }
  return x + kLong;
}

void AddRulerRoom(const Plan& room) {
  // With a gap of 4: page to 10, page from 14 to 21, rulers to 29, page to 42, rulers to 50, page
  // to 60. All but the last page have fixed lengths and add up to 46 with the rulers, so the gap
  // must stay below 14, and the speed asked below 35.
  float x = room.Page(0, 10) + room.Gap();
  x = AddRulers(room, room.Page(x, x + 7));
  room.Page(AddRulers(room, room.Page(x, x + 13)), kRoomLong);
}

// --- Tiles that fade ---

constexpr float kBetween = School_BrickManager::kStep - School_Brick::kSize;  // one runs over that

void AddTileRoom(const Plan& room) {
  // On one side: the other one is firm.
  const auto tile = [&room](float x, float side) {
    // The tile begins kBetween behind the page. The firm page beside it has no such slit: it
    // starts at x, covers the other half of the width and ends level with the tile, and that end
    // is given back. The second call takes the other side, so one has to change over or trust the
    // tile.
    const float middle = x + kBetween + School_Brick::kSize / 2;
    Add<School_BrickManager>(
        "Tile",
        {.at = room.At(middle, side * School_BrickManager::kStep / 2), .width = 1, .colours = {Colour::Hex(0xFFC9DA)}});
    return room.Page(x, middle + School_Brick::kSize / 2, kHalfWidth / 2, -side * kHalfWidth / 2);
  };
  const float x = tile(room.Page(0, 7), 1) + room.Gap();
  room.Page(tile(room.Page(x, x + 6), -1), kRoomLong);
}

// --- Rubber stamps ---

// Four side by side, which come down one after another. Who jumps at full speed flies below those that hang.
void AddStamps(const Plan& room, float x) {
  constexpr float kApart = 4.4f, kDown = 4.05f;
  auto& cycle = Add<PartCycle>("Stamps", {.at = room.At(x)});
  cycle.m_way = {0, -kDown, 0};
  cycle.m_apart = 0.25f;
  cycle.m_rests = 4.4f;
  cycle.m_ease = Ease::OutSine;  // soon as low as his head: who runs on is caught now and then
  cycle.m_clip = "stamp";
  for (int i = 0; i < 4; ++i) {
    // At -6.6, -2.2, 2.2 and 6.6, even about the middle. The posts further down stand halfway
    // between two of them, at -4.4, 0 and 4.4.
    const float z = kApart * (static_cast<float>(i) - 1.5f);
    auto& figure =
        Add<Figure>("Stamp", {.model = "school_training/stamp", .at = room.At(x, z), .turn = {0, -kAlong, 0}});
    auto& fades = figure.With<OutOfTheWay>();
    fades.m_radius = 1.3f;
    fades.m_isDodged = true;
    Object& stamp = figure.Part("stamp");
    cycle.m_parts.emplace_back(stamp.transform());
    // The rubber hangs on the part that moves, not on the figure, so what kills goes up and down
    // with it.
    const Inside inside(stamp);
    auto& rubber = Add<BoxCollider>("Rubber", {.at = {0, 0.4f, 0}, .size = {2.2f, 0.6f, 1.2f}, .trigger = true});
    rubber.object().SetTag(kKillingTags[0]);
    rubber.With<School_HazardTrigger>();
  }
  // Where two of them meet, their posts are one round body: whichever way he runs at it, he slides past. A bit aside,
  // as the checkpoint puts him right before the middle.
  constexpr float kAside = 0.06f;
  for (const float z : {-kApart, 0.0f, kApart})
    Add<CapsuleCollider>("Posts", {.at = room.At(x + 0.2f, z + kAside)}).SetCapsule(0.55f, 9, kUp * 3.5f);
}

void AddStampRoom(const Plan& room) {
  const float x = room.Page(0, 12) + room.Gap();
  room.Page(x, kRoomLong);
  // Counted from behind the gap: with a gap of 4 they are at 24 and 35. So the run from the
  // landing to the first row is the same at any speed asked.
  for (const float along : {8.0f, 19.0f}) AddStamps(room, x + along);
}

// --- Shelves that push ---

// They begin when the player comes.
void AddShelves(const Plan& room, std::initializer_list<float> along) {
  constexpr float kFar = 5.8f;
  auto& cycle = Add<PartCycle>("Shelves");
  cycle.m_way = {0, 0, 2 * kFar};
  cycle.m_seconds = 2.4f;
  cycle.m_apart = 1.3f;
  // The more shelves, the shorter the rest: with three it is 4.8 + 1.4 - 3.9 = 2.3 seconds, with
  // one 4.9. From five on it would be negative, and is held at 0.
  cycle.m_rests = std::max(0.0f, 2 * cycle.m_seconds + 1.4f - cycle.m_apart * static_cast<float>(along.size()));
  cycle.m_ease = Ease::InOutSine;
  cycle.m_clip = "shelf-slides";
  for (const float x : along) {
    auto& shelf = room.Thing("sliding-shelf", x, -kFar, -kAlong, {3, 3.2f, 1.1f});
    // It slides about, so it must not count as ground for those who find their way over the
    // surface.
    shelf.With<NavSurface>().m_ignored = true;
    cycle.m_parts.emplace_back(shelf.transform());
  }
  // Switched off until somebody enters the room; nothing here switches it off again. The trigger
  // is looked up by the room's index and belongs to the course, not to these contents, so the
  // cycle is named as the one who listens.
  cycle.object().SetActive(false);
  School_TriggerRoom& trigger = *room.course.rooms[static_cast<std::size_t>(room.index)];
  trigger.actionTriggerEnter.Add(cycle, [&cycle] { cycle.object().SetActive(true); });
}

void AddShelfRoom(const Plan& room) {
  constexpr float kNarrow = 4.4f, kFirst = 27;
  room.Page(0, 8);
  // 4.4 to each side, while the shelves go from -5.8 to 5.8: they sweep over the whole page, and
  // who is pushed along ends up in the ink.
  room.Page(8, kFirst, kNarrow);
  const float x = kFirst + room.Gap();
  room.Page(x, 52, kNarrow);
  room.Page(52, kRoomLong);
  AddShelves(room, {13, 21, x + 7});
}

// --- The caretaker ---

void AddCaretaker(const Plan& room, Vec2 along) {
  // Reaches over the hunted stretch only, for the first caretaker from 12 to 32. Through its
  // visitors he learns who is there, so it takes in players and bots alike.
  auto& place = Add<BoxCollider>("Hunted", {.at = room.At((along.x + along.y) / 2) + kUp * 6.0f,
                                            .size = {along.y - along.x, 18, 2 * kHalfWidth},
                                            .trigger = true});
  auto& visitors = place.With<Visitors>();
  visitors.m_tags = {kPlayerTag, kBotTag};
  auto& agent = Add<NavAgent>("Caretaker", {.at = room.At(along.x + 3, 6.2f), .turn = {0, kAlong, 0}});
  agent.m_radius = 0.8f;
  agent.m_turnSpeed = 720;
  auto& guard = agent.With<School_BotChase>();
  guard.agent = agent;
  guard.room = visitors;
  guard.m_pace = 7;
  // Figure, voice and hands hang on the agent and go where he goes; their places count from him.
  const Inside inside(agent);
  auto& figure = Add<Figure>("Figure", {.model = "school_training/caretaker"});
  guard.myAnim = figure.With<Animator>().Use("character");
  figure.With<ClipPlayer>().Use("flapping");
  guard.m_huntSound =
      Add<AudioSource>("Voice", {.clip = "caretaker-hunts", .loop = true, .minDistance = 8, .maxDistance = 50});
  // Low, so that a rubber is a safe place.
  auto& hands = Add<BoxCollider>("Hands", {.at = {0, 0.4f, 0.3f}, .size = {1.6f, 0.8f, 1.6f}, .trigger = true});
  hands.object().SetTag(kKillingTags[1]);
  hands.With<School_HazardTrigger>();
  guard.m_hands = hands.object();
  room.course.maps->m_caretakers.push_back({room.index, guard});
}

// Where he can't reach anybody.
void AddEraser(const Plan& room, float x, float z) {
  room.Thing("eraser", x, z, kAlong, {3, 0.9f, 2}).transform().SetLocalScale({1.3f, 1, 1.5f});
}

// Where they hunt: by day and at night on the same ground, up to the gap.
constexpr Vec2 kHunted{12, 32}, kLastHunted{34.5f, 42};

// The page up to 32 has the same length whatever is asked, and only what follows moves with the
// gap. That is why the caretakers needn't be built anew with the rooms.
void AddCaretakerRoom(const Plan& room) { room.Page(room.Page(0, kHunted.y) + room.Gap(), kRoomLong); }

// --- All at once ---

void AddLastRoom(const Plan& room) {
  // Page to 9, rulers to 17, then a slit, the tiles and another slit. The page after them ends at
  // 42 whatever the gap, as the second caretaker hunts there.
  const float tile = AddRulers(room, room.Page(0, 9)) + kBetween;
  Add<School_BrickManager>(
      "Tiles", {.at = room.At(tile + School_Brick::kSize / 2, -School_BrickManager::kStep / 2), .height = 1});
  room.Page(room.Page(tile + School_Brick::kSize + kBetween, kLastHunted.y) + room.Gap(), kRoomLong);
  AddShelves(room, {7});
}

// The place in this table is the number of the room. AddCaretakers counts on it with its fixed 4
// and 5, so who changes the order here must change those too.
constexpr void (*kKinds[])(const Plan&) = {AddRulerRoom, AddTileRoom,      AddStampRoom,
                                           AddShelfRoom, AddCaretakerRoom, AddLastRoom};
static_assert(std::size(kKinds) == kRooms);

// --- Around them ---

// On the ground before a door: how fast one has to be. It is green for whoever is.
class DoorSign : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float asked = 0;
  };
  void Build(const Settings& settings) {
    m_asked = settings.asked;
    With<WorldCanvas>().Build({.at = settings.at, .turn = {90, kAlong, 0}, .size = {700, 160}});
    // Multiplies what is there, so it has to come after the canvas has been built and has set its
    // own scale.
    transform().SetLocalScale(transform().LocalScale() * Vec3(1, 1.8f, 1));  // it is read from afar
    m_text = Add<Text>({.at = At::Fill(), .textSize = 130, .colour = Colours::Yellow});
    m_text->Format("{} m/s", ShortNumber(m_asked));
  }

 protected:
  void Frame() override {
    // Asked anew each frame, as the speed can grow while one stands before the door. The
    // controller must be there as long as a sign is.
    const bool opens = School_DataController::Instance->GetMoveSpeed() >= m_asked;
    // Stores the new state and compares it with the old one, so the colour is set only when it
    // changes. m_opens starts as false, which fits the yellow from Build.
    if (std::exchange(m_opens, opens) != opens) m_text->SetColour(opens ? Colours::Green : Colours::Yellow);
  }

 private:
  Ref<Text> m_text;
  float m_asked = 0;
  bool m_opens = false;
};

void AddScenery(const Plan& room) {
  constexpr float kDesk = -4;
  constexpr struct {
    const char* model;
    float scale, x, aside, yaw;
  } kThings[] = {{"ink-pot", 3.2f, 8, 19, 200},
                 {"eraser", 4, 26, -17, 30},
                 {"gem-box", 5, 40, 18, 160},
                 {"ink-pot", 2.4f, 52, -16, 20},
                 {"pencil", 5, 30, 24, 70}};
  for (const auto& thing : kThings) {
    // Every other room is mirrored, so that the row doesn't look the same six times: the first
    // ink-pot is at z 19 in room 0 and at -19 in room 1, turned by another 180 degrees.
    const float side = room.index % 2 ? -1.0f : 1.0f;
    Add<Figure>(thing.model, {.model = std::string(kFolder) + thing.model,
                              .at = room.At(thing.x, side * thing.aside) + kUp * kDesk,
                              .turn = {0, side > 0 ? thing.yaw : thing.yaw + 180, 0},
                              .scale = Vec3(thing.scale)});
  }
}

}  // namespace

Object& AddRooms(const Course& course, const SchoolMapDataItem& map, bool night) {
  constexpr Colour kPages[] = {Colour::Hex(0xC4D8F5), Colour::Hex(0xFFF6DC), Colour::Hex(0xD9F2E4),
                               Colour::Hex(0xE6DBFA), Colour::Hex(0xFBE0EA), Colour::Hex(0xC4D8F5)};
  Object& rooms = AddObject(map.mapName);
  const Inside inside(rooms);
  for (int i = 0; i < kRooms; ++i) {
    const auto index = static_cast<std::size_t>(i);
    const Colour paper = night ? Colour(Lerp(kPages[index], Colour::Hex(0x5A62C8), 0.45f)) : kPages[index];
    // The map needs an entry for each of the six rooms. By its speed the gaps and the sign are
    // made, so both fit each other.
    const Plan room{course, i, map.rwCheckpoints.at(index).asked, paper};
    kKinds[index](room);
    // 1.8 before the door, so still on the ground of the hall or of the room before, where one can
    // read it in time.
    Add<DoorSign>("Sign", {.at = room.At(-1.8f) + kUp * 0.03f, .asked = room.asked});
    AddScenery(room);
  }
  return rooms;
}

void AddCaretakers(const Course& course) {
  // Neither speed nor colour matters here: these plans only turn places in a room into places in
  // the world, and lay no page and no gap.
  const Plan hunted{course, 4, 0, Colours::White}, last{course, 5, 0, Colours::White};
  AddCaretaker(hunted, kHunted);
  AddCaretaker(last, kLastHunted);
  // Well before the gap, as who hops over them may hold on until he lands: at night, 18 m farther on.
  AddEraser(hunted, 14, 0);
  AddEraser(hunted, 20, 0);
  hunted.Thing("ink-pot", 52, 6.3f, 200, {2.6f, 2.9f, 2.6f});
  hunted.Thing("gem-box", 52, -6.3f, -90, {1.4f, 0.8f, 0.95f}, 2);
}

}  // namespace school_training
