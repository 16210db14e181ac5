#include "games/colour_bridge/BridgeCourse.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Surroundings.h"
#include "gameplay/WorldProps.h"
#include "gameplay/doors/Door.h"
#include "gameplay/traps/Bridge_BreakableTile.h"
#include "games/colour_bridge/Bridge_PlayerRespawn.h"
#include "games/colour_bridge/Bridge_PresenceZone.h"
#include "games/colour_bridge/MG_MathGateManager.h"
#include "props/course/Platform.h"
#include "props/course/Route.h"
#include "props/course/Sea.h"

namespace bridge {
namespace {

constexpr float kLake = -7;
constexpr float kStart = 14;      // metres before the bridge
constexpr float kBehindWall = 8;  // from there on a part counts as entered
constexpr float kNowhere = 1.2f;  // metres between two parts: nobody is in both, so turning back counts, too
constexpr float kWide = kColumns * kTile, kNarrow = 16;
constexpr Colour kPaper = Colour::Hex(0xF3F1FA), kPaint = Colour::Hex(0x8F6BF2), kSwirl = Colour::Hex(0xF58CC6);
constexpr Colour kCrayons[] = {Colour::Hex(0xFF7DB8), Colour::Hex(0x4FDDA8), Colour::Hex(0x8B5CF6),
                               Colour::Hex(0xFFF08A), Colour::Hex(0x5FB4FF), Colour::Hex(0xF3A27A)};

BoxCollider& AddZone(const char* name, float from, float to, float wide = 60) {
  return Add<BoxCollider>(name, {.at = {0, 0, (from + to) / 2}, .size = {wide, 30, to - from}, .trigger = true});
}

// --- Landings ---

// A row of crayons from one place to another along x, the points upwards.
MeshData Crayons(float from, float to) {
  constexpr float kRadius = 0.95f, kTall = 5.4f;
  MeshData row;
  const int count = static_cast<int>(std::round((to - from) / (2 * kRadius)));
  for (int i = 0; i < count; ++i) {
    const float x = from + (static_cast<float>(i) + 0.5f) * (to - from) / static_cast<float>(count);
    const float tall = kTall + 0.5f * std::sin(x * 2.3f);
    const Colour wax = kCrayons[static_cast<std::size_t>(std::lround(std::abs(x) / (2 * kRadius)) * 5 % 6)];
    MeshData crayon = Shapes::Lathe({{kRadius, 0}, {kRadius, tall}}, 10).Paint(wax.Darker(0.15f), wax);
    crayon.Add(Shapes::Lathe({{kRadius * 0.8f, tall}, {0.25f, tall + 1.1f}, {0, tall + 1.2f}}, 10).Paint(wax));
    crayon.Add(Shapes::Lathe({{kRadius, tall}, {kRadius * 0.8f, tall}}, 10).Paint(wax.Darker(0.2f)));
    row.Add(crayon.Move({x, 0, 0}));
  }
  return row;
}

// Its door goes down into the ground while somebody is near. So nobody sees the next part from afar, and nobody the one
// behind him without its keys.
void AddWall(float z, float wide) {
  constexpr float kDoor = 2.85f, kSky = 40, kNear = 6.5f, kDown = 7.5f;
  const Inside wall(AddObject("Wall", {.at = {0, 0, z}}));
  Add<MeshRenderer>("Crayons").Show(Crayons(-wide / 2, -kDoor).Add(Crayons(kDoor, wide / 2)));
  for (const float side : {-1.0f, 1.0f})
    Add<BoxCollider>(
        "Solid", {.at = {side * (kDoor + wide / 2 + 5) / 2, kSky / 2, 0}, .size = {wide / 2 + 5 - kDoor, kSky, 1.7f}});
  auto& leaf = Add<MeshRenderer>("Leaf");
  leaf.Show(Crayons(-kDoor, kDoor));
  auto& solid = leaf.With<BoxCollider>();
  solid.SetSize({2 * kDoor, 7, 1.7f});
  solid.SetCentre({0, 3.5f, 0});
  auto& near = Add<BoxCollider>("Near", {.at = {0, 2, 0}, .size = {wide, 6, 2 * kNear}, .trigger = true});
  auto& door = near.With<Door>();
  door.leaves.push_back({.part = leaf.transform(), .slide = -kUp * kDown});
  auto& visitors = near.With<Visitors>();
  visitors.m_tags.push_back(kBotTag);
  visitors.OnCame.Add(door, [&door](Collider&) { door.OpenDoor(); });
  visitors.OnWent.Add(door, [&door, &visitors](Collider&) {
    if (visitors.Inside().empty()) door.CloseDoor();
  });
}

// Where somebody has walked with dripping brushes.
MeshData Blots(float deep, float wide, int count) {
  MeshData blots;
  for (int i = 0; i < count; ++i) {
    const auto step = static_cast<float>(i);
    const Vec3 at{(std::fmod(step * 0.618f, 1.0f) - 0.5f) * (wide - 3), 0.004f * (step + 1),
                  (std::fmod(step * 0.381f + 0.2f, 1.0f) - 0.5f) * (deep - 3)};
    MeshData blot = Shapes::Disc(0.55f + 0.2f * std::sin(step * 2.1f), 16);
    for (int drop = 0; drop < 5; ++drop) {
      const float turn = static_cast<float>(drop) * 72 + step * 31;
      blot.Add(Shapes::Disc(0.12f + 0.05f * static_cast<float>((i + drop) % 3), 10)
                   .Move(Yaw(turn) * kForward * (0.7f + 0.13f * static_cast<float>(drop % 3))));
    }
    blots.Add(blot.Paint(kCrayons[static_cast<std::size_t>(i) % std::size(kCrayons)]).Move(at));
  }
  return blots;
}

void AddGround(float from, float to, float wide) {
  Add<MeshRenderer>("Blots", {.at = {0, 0, (from + to) / 2}})
      .Show(Blots(to - from, wide, static_cast<int>((to - from) * wide / 22)))
      .SetCastsShadow(false);
  Add<Platform>("Landing", {.at = {0, 0, (from + to) / 2}, .size = {wide, 1.2f, to - from}, .colour = kPaper});
}

Ref<FlagCheckpoint> AddFlag(float from, float to, float wide) {
  auto& place =
      Add<BoxCollider>("Flag", {.at = {0, 2, (from + to) / 2}, .size = {wide, 4, to - from}, .trigger = true});
  constexpr Vec3 at{4.6f, -2, 0};  // beside the door
  auto& flag = place.With<FlagCheckpoint>();
  const Inside inside(place);
  flag.m_flag = Add<Figure>("Flag", {.model = "flag", .at = at, .scale = Vec3(1.6f)});
  flag.m_flag->With<ClipPlayer>().Use("flag-wave");
  flag.particle = Add<Particles>("Confetti", {.effect = "confetti", .at = at + kUp * 2.0f});
  return flag;
}

// --- The colour bridge ---

Ref<Bridge_GameManager> AddBridge(Transform& player) {
  auto& game = Add<Bridge_GameManager>("Turns");
  game.m_playerTransform = player;
  game.m_calledUntil = kWalls[0];
  game.m_countdownDuration = 9;  // the usual 7 are too few for a child who reads slowly
  game.m_afterDropDelay = 3;     // who has fallen is just back at the start by then
  game.m_teleportParticle = Add<Particles>("Carried here", {.effect = "vanish"});
  auto& spawner = game.With<Bridge_TileSpawner>();
  spawner.m_rows = kRows;
  spawner.m_columns = kColumns;
  spawner.m_rowSpacing = spawner.m_columnSpacing = kTile;
  spawner.m_tileLocalRotation = kZero;
  spawner.m_startPoint = AddObject("First row", {.at = {0, 0, kTile / 2}}).transform();
  game.m_spawner = spawner;
  AddZone("On the bridge", -kStart, kWalls[0] + kBehindWall + kNowhere / 2).With<Bridge_PresenceZone>();
  const AsTemplate asTemplate;
  spawner.m_tileTemplate = Add<Bridge_Tile>("Tile", {.size = kTile});
  return game;
}

// --- Giant keys, with rulers that sweep over them ---

// A ruler that turns, and twangs each time that it is past the way.
void AddRuler(Vec3 at, float seconds) {
  class Twangs : public Component {
   public:
    Ref<AudioSource> m_source;
    float m_seconds = 0;

   protected:
    void Begin() override {
      Every(m_seconds, [this] { AudioManager::Play3DOnSource(*m_source, "ruler-twangs", false, 1, 6, 28); });
    }
  };
  auto& ruler = Add<Figure>("Ruler", {.model = "colour_bridge/ruler", .at = at});
  ruler.With<BoxCollider>().SetSize({1.4f, 4, 1.4f});
  Object& arm = ruler.Part("arm");
  auto& wood = arm.With<BoxCollider>();
  wood.SetSize({9.6f, 1, 0.36f});
  wood.SetCentre({4.2f, 0, 0});
  auto& turns = arm.With<SpinAnimator>();
  turns.m_rotateY = true;
  turns.m_timeDuration = seconds;
  const Inside inside(ruler);
  auto& twangs = Add<Twangs>("Twangs");
  twangs.m_source = Add<AudioSource>("Speaker", {});
  twangs.m_seconds = seconds;
}

// Pits lie left and right in turn, and between them a ruler turns.
Ref<KeyGroupRenderer> AddKeys(float from, Route& route) {
  constexpr float kFirstPit = 9, kPitStep = 14, kPitLong = 5;
  constexpr int kPits = 4;
  std::vector<KeyFloor::Pit> pits;
  for (int i = 0; i < kPits; ++i) {
    const float at = kFirstPit + kPitStep * static_cast<float>(i), side = i % 2 ? 1.0f : -1.0f;
    const float z = at - kKeysLong / 2;
    pits.push_back({{std::min(0.0f, side * kNarrow / 2), z}, {std::max(0.0f, side * kNarrow / 2), z + kPitLong}});
    route.Via({-side * kNarrow / 4, 0, from + at - 1});
    route.Via({-side * kNarrow / 4, 0, from + at + kPitLong + 1});
    if (i == kPits - 1) break;
    AddRuler({side * (kNarrow / 2 - 1), 0, from + at + (kPitStep + kPitLong) / 2}, 7 - 0.6f * static_cast<float>(i));
  }
  return Add<KeyFloor>("Keys", {.at = {0, 0, from + kKeysLong / 2},
                                .size = {kNarrow, kKeysLong},
                                .colours = static_cast<int>(kBridgeColours->m_entries.size()),
                                .pits = pits})
      .m_keys;
}

// --- Sums ---

// Stands in one of a gate's doorways, wherever its answer is now.
class DoorwayWaypoint : public Component {
 public:
  Ref<MG_MathGate> m_gate;
  bool m_isWrong = false;

 protected:
  void Begin() override {
    Move();
    MG_MathGateManager::OnGatesReset->Add(*this, &DoorwayWaypoint::Move);
  }

 private:
  void Move() {
    const Vec3 way = m_gate->GetAnswerTransform(m_isWrong).Position();
    transform().SetPosition({way.x, 0, way.z});
  }
};

// Four bots of five can count.
void RouteThroughGate(MG_MathGate& gate, Route& route) {
  constexpr int kOfFive = 4;
  const float z = gate.Position().z;
  WaypointNode& before = route.Via({0, 0, z - 4});
  const auto addDoorway = [&](bool wrong) -> WaypointNode& {
    auto& node = Add<WaypointNode>("Doorway", {.at = {0, 0, z}});
    node.CanMove = true;
    node.m_overrideRandomOffset = 0.3f;
    auto& doorway = node.With<DoorwayWaypoint>();
    doorway.m_gate = gate;
    doorway.m_isWrong = wrong;
    return node;
  };
  auto &right = addDoorway(false), &wrong = addDoorway(true);
  before.m_nextWaypoints.assign(kOfFive, Ref(right));
  before.m_nextWaypoints.emplace_back(wrong);
  route.last = right;
  wrong.AddNextWaypoint(route.Via({0, 0, z + 3}));
}

void AddGates(float from, Route& route) {
  constexpr float kBetween = 12, kGateWide = 7.5f;
  Add<Platform>("Sums",
                {.at = {0, 0, from + kGatesLong / 2}, .size = {kGateWide, 1, kGatesLong}, .colour = kCrayons[4]});
  auto& manager = Add<MG_MathGateManager>("Sums");
  AddZone("Before the sums", from - 6, from - 1).With<MG_ResetTrigger>();  // who turns back, begins with the first one
  for (int i = 0; i < kGates; ++i) {
    const float z = from + kBetween * (static_cast<float>(i) + 0.85f);
    auto& gate = Add<MG_MathGate>("Gate", {.at = {0, 0, z}});
    manager.gates.emplace_back(gate);
    RouteThroughGate(gate, route);
  }
}

// --- Glass ---

// One of each pair holds; which one is drawn when the scene begins.
class PanePair : public Component {
 public:
  Ref<Bridge_BreakableTile> m_panes[2];
  Ref<WaypointNode> m_way;

 protected:
  void Wake() override {
    const std::size_t safe = Random::Chance(0.5f);
    m_panes[safe]->m_isSafe = true;
    m_way->transform().SetPosition(m_panes[safe]->Position());
  }
};

void AddGlass(Route& route) {
  constexpr float kAside = 2.5f;
  auto& splinters = Add<Particles>("Splinters", {.effect = "glass"});
  for (int i = 0; i < kPanes; ++i) {
    const float z = kGlass + 1.3f + kPane / 2 + kPaneStep * static_cast<float>(i);
    auto& pair = Add<PanePair>("Pair");
    pair.m_way = route.Via({0, 0, z});
    pair.m_way->m_overrideRandomOffset = 0.4f;
    for (const int side : {0, 1}) {
      auto& pane = Add<Figure>("Pane", {.model = "colour_bridge/glass-pane", .at = {side ? kAside : -kAside, 0, z}});
      auto& solid = pane.With<BoxCollider>();
      solid.SetSize({kPane, 0.34f, kPane});
      solid.SetCentre({0, -0.17f, 0});
      auto& feet = pane.With<BoxCollider>();
      feet.SetSize({kPane - 0.4f, 0.6f, kPane - 0.4f});
      feet.SetCentre({0, 0.3f, 0});
      feet.SetTrigger();
      auto& tile = pane.With<Bridge_BreakableTile>();
      tile.m_slot = pane.GetModel()->MaterialSlot("glass");
      tile.m_safeColor = Colours::Lime;
      tile.m_breakParticle = splinters;
      pair.m_panes[side] = tile;
    }
  }
}

void AddScenery() {
  Add<Atmosphere>("Evening", {.sky = {.top = Colour::Hex(0x9A7BFF), .horizon = Colour::Hex(0xFFF3B0), .bottom = kPaint},
                              .fog = Colour::Hex(0xFFF3B0),
                              .fogDensity = 0.003f});
  Add<Sea>("Paint", {.height = kLake, .colour = kPaint, .foam = kSwirl});
  for (const float side : {-1.0f, 1.0f}) {
    auto& solid = Add<Figure>("Can", {.model = "colour_bridge/paint-can",
                                      .at = {side * (kWide / 2 - 2.6f), 0, -kStart + 3},
                                      .turn = {0, side * -62, 0},
                                      .scale = Vec3(1.3f)})
                      .With<BoxCollider>();
    solid.SetSize({2.9f, 3.4f, 3.3f});  // without the paint that has run out
    solid.SetCentre({0, 1.7f, 0.6f});
    Add<Figure>("Can", {.model = "colour_bridge/paint-can",
                        .at = {side * 27, kLake, 45 + 16 * side},
                        .turn = {0, side * 70, 0},
                        .scale = Vec3(3)});
  }
}

}  // namespace

Course AddCourse(Transform& player) {
  Course course;
  AddScenery();
  auto& zones = Add<Bridge_ZoneManager>("Zones");
  zones.m_bridgeRenderBatcher = Add<Bridge_TileRenderer>("Tiles");
  course.game = AddBridge(player);

  AddGround(-kStart, 0, kWide);
  AddGround(kBridgeEnd, kWalls[0] + kDeparture, kWide);
  AddGround(kWalls[1] - kArrival, kWalls[1] + kDeparture, kNarrow);
  AddGround(kWalls[2] - kArrival, kWalls[2] + kDeparture, kNarrow);
  AddGround(kFinish, kFinish + 16, kNarrow);
  AddWall(kWalls[0], kWide);
  AddWall(kWalls[1], kNarrow);
  AddWall(kWalls[2], kNarrow);

  course.spawnPoints.emplace_back(AddObject("Start", {.at = {0, 0, -6}}).transform());
  for (const float wall : kWalls) {
    course.flags.push_back(AddFlag(wall - kArrival, wall - 1, wall == kWalls[0] ? kWide : kNarrow));
    course.spawnPoints.emplace_back(AddObject("Landing", {.at = {0, 0, wall + kBehindWall + 1.5f}}).transform());
  }
  course.flags.push_back(AddFlag(kFinish + 1, kFinish + 8, kNarrow));
  course.flags.back()->object().SetTag(kFinishTag);
  Add<Figure>("Arch", {.model = "colour_bridge/finish-arch", .at = {0, 0, kFinish + 6}});

  Route route;
  course.overTheBridge = Add<WaypointNode>("Over the bridge", {.at = {0, 0, kBridgeEnd + 4}});
  course.overTheBridge->CanMove = true;
  course.firstWaypoint = route.Via(course.spawnPoints[1]->Position() + kForward);
  const Ref<KeyGroupRenderer> keys = AddKeys(kWalls[0] + kDeparture, route);
  route.Via({0, 0, kWalls[1] - 4});
  route.Via({0, 0, kWalls[1] + 4});
  AddGates(kWalls[1] + kDeparture, route);
  route.Via({0, 0, kWalls[2] - 4});
  route.Via({0, 0, kWalls[2] + 4});
  AddGlass(route);
  route.Via({0, 0, kFinish + 5});

  // The keys are also seen through the doors beside them.
  const float ends[] = {-kStart, kWalls[0] + kBehindWall, kWalls[1] + kBehindWall, kWalls[2] + kBehindWall,
                        kFinish + 30};
  for (int i = 0; i < 4; ++i) {
    const auto part = static_cast<std::size_t>(i);
    auto& zone = Add<Bridge_Zone>("Part");
    zone.m_zoneId = i;
    if (i < 3) zone.m_keyboardGroups.push_back(keys);
    zones.m_zones.emplace_back(zone);
    AddZone("Entered", ends[part] + kNowhere, ends[part + 1]).With<KB_RoomTrigger>().m_roomId = i;
  }
  return course;
}

}  // namespace bridge
