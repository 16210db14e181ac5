/*
 * AddBridge turns each entry of kPlans into one map: ground, sides, obstacles and vault first,
 * then the bots' route, the zones for giants and the transforms that G67_World needs. Distances
 * along a bridge count from plan.at, where the plaza ends. What others use later, such as hiding
 * places and notes, is gathered in the Bridge that is returned. Checkpoints come last, since each
 * looks up a node of a finished route. Their order matters: the vaults name them by number.
 */
#include "games/money_run/bridge/Bridge.h"

#include "characters/Layers.h"
#include "characters/player/OutOfTheWay.h"
#include "core/Utils_UIController.h"
#include "engine/models/Figure.h"
#include "engine/sound/AudioSource.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "games/money_run/bridge/G67_HandEnemy.h"
#include "games/money_run/bridge/G67_HidePlace.h"
#include "games/money_run/bridge/G67_TeleToSpawnPos.h"
#include "games/money_run/giants/G67_EnemyDespawnZone.h"
#include "props/course/Platform.h"
#include "props/course/Route.h"

namespace money_run {
namespace {

constexpr float kFence = 8;                      // high, and unseen: whoever is hit flies 4 m up
constexpr float kGap = 3, kGapAfterBalcony = 4;  // metres

struct Plan {
  Vec3 at;  // where its bridge begins
  float length;
  Colour deck, stripe;        // in turn
  // Numbers as BalconyAt takes them: even ones are on the left (-x), odd ones on the right.
  std::vector<int> gaps;      // behind which balconies
  std::vector<float> gloves;  // metres from the start
  int notes, worth;
};
// The first entry is map 1, the second map 2. They lie 600 m apart in x, but both begin at z = 0,
// which AddCheckpoint relies on when it compares z.
const Plan kPlans[] = {
    {{0, 0, 0}, 200, Colour::Hex(0xF1ECE2), Colour::Hex(0xD9E2F3), {8}, {42, 90, 138, 174}, 6, 100},
    {{600, 0, 0}, 280, Colour::Hex(0xEDF5FF), Colour::Hex(0xC9DCF2), {5, 12, 19}, {42, 102, 174, 222}, 8, 300}};

// Balconies come left and right in turn.
float BalconyAt(int number) { return kBalconyStep / 2 * static_cast<float>(number + 1); }
float GapAt(int balcony) { return BalconyAt(balcony) + kBalconyLong / 2 + kGapAfterBalcony; }

// --- What holds whoever is on it ---

void Fence(Vec3 from, Vec3 to) {
  // The box spans from one end to the other, so it fits only lines along x or z: a slanting one
  // would become a broad block. The 0.4 m give it thickness, and its centre is raised by half its
  // height so that it stands on the ground.
  const Vec3 size = glm::abs(to - from) + Vec3(0.4f, kFence, 0.4f);
  Add<BoxCollider>("Fence", {.at = (from + to) * 0.5f + kUp * (kFence / 2), .size = size})
      .object()
      .SetLayer(kFenceLayer);
}

// Low, so that one sees over it, along x or z.
void Rail(Vec3 from, Vec3 to) {
  const float length = Distance(from, to);
  MeshData rail = Shapes::Box({length, 0.14f, 0.34f}, 0.04f).Move(kUp * (kRailing - 0.07f));
  rail.Add(Shapes::Box({length, 0.12f, 0.3f}, 0).Move(kUp * 0.06f));
  // A rail too short for a column gets none, and the division by columns below is then never
  // reached.
  const int columns = ToInt(length / 1.2f);
  for (int i = 0; i < columns; ++i) {
    // Columns stand in the middle of equal parts: four of them are at -0.375, -0.125, 0.125 and
    // 0.375 of the length.
    const float share = (static_cast<float>(i) + 0.5f) / static_cast<float>(columns) - 0.5f;
    rail.Add(Shapes::Box({0.22f, kRailing - 0.2f, 0.22f}, 0).Move({length * share, kRailing / 2, 0}));
  }
  for (const float end : {-0.5f, 0.5f}) {
    rail.Add(Shapes::Box({0.5f, kRailing + 0.15f, 0.5f}, 0.05f).Move({end * length, kRailing / 2, 0}));
    rail.Add(Shapes::Sphere(0.24f, 8).Paint(kGold).Move({end * length, kRailing + 0.3f, 0}));
  }
  // The rail was modelled along x, so one along z needs a quarter turn.
  const bool alongZ = std::abs(to.z - from.z) > std::abs(to.x - from.x);
  Add<MeshRenderer>("Railing", {.at = (from + to) * 0.5f, .turn = {0, alongZ ? 90.0f : 0.0f, 0}}).Show(std::move(rail));
  Fence(from, to);
}

void AddHidingPlace(Bridge::Map& map, Vec3 at, float yaw, float radius) {
  map.hidingPlaces.emplace_back(Add<G67_HidePlace>("Hiding place", {.at = at, .turn = {0, yaw, 0}}));
  map.hidingPlaces.back()->radius = radius;
}

// Side is -1 or 1, at is the metres along the bridge to its middle. The side towards the bridge
// stays open: AddSides leaves out the railing there.
void AddBalcony(Bridge::Map& map, float side, float at) {
  const float in = side * kHalfWidth, out = in + side * kBalconyDeep;
  const float near = at - kBalconyLong / 2, far = at + kBalconyLong / 2;
  const Vec3 middle = map.at + Vec3((in + out) / 2, 0, at);
  Add<Figure>("Balcony", {.model = "money_run/balcony", .at = middle, .turn = {0, -90 * side, 0}});
  Add<BoxCollider>("Floor", {.at = middle - kUp * 0.25f, .size = {kBalconyDeep, 0.5f, kBalconyLong}});
  Fence(map.at + Vec3(in, 0, near), map.at + Vec3(out, 0, near));
  Fence(map.at + Vec3(in, 0, far), map.at + Vec3(out, 0, far));
  // Exact comparison works because these numbers have no rounding: 7 + 3.5 = 10.5, and balcony 5
  // is at 72 m. Only this balcony of map 1 matches. If half width, depth or step change, kVipDoor
  // must follow, or the fence shuts the gallery off.
  const bool hasGallery = map.at + Vec3(out, 0, at) == kVipDoor && Utils_UIController::on_off_reward_button();
  if (!hasGallery) Fence(map.at + Vec3(out, 0, near), map.at + Vec3(out, 0, far));
  // Radius 1 keeps bots well within the 3.5 m of depth.
  AddHidingPlace(map, middle, -90 * side, 1);
}

void AddSides(Bridge::Map& map) {
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 edge = map.at + kRight * (side * kHalfWidth);
    float from = 0;
    // Left balconies begin at 12 m, right ones at 24 m, then each side goes on by 24 m. The limit
    // keeps the last one whole before the vault: on map 1 they end at 180 m and 192 m.
    for (float at = BalconyAt(side < 0 ? 0 : 1); at < map.length - kBalconyLong; at += kBalconyStep) {
      Rail(edge + kForward * from, edge + kForward * (at - kBalconyLong / 2));
      AddBalcony(map, side, at);
      from = at + kBalconyLong / 2;
    }
    // From the last balcony, or from the start if there was none, to the vault.
    Rail(edge + kForward * from, edge + kForward * map.length);
  }
}

// The plaza lies before the bridge, towards -z. Its front railing has two parts, from the corners
// to the bridge's edges, which leaves the way onto the bridge open.
void AddPlaza(Bridge::Map& map, const Plan& plan) {
  const Vec3 front = plan.at, back = front - kForward * kPlazaLong;
  Add<Platform>("Plaza", {.at = (front + back) * 0.5f,
                          .size = {2 * kPlazaHalfWidth, 1, kPlazaLong},
                          .colour = plan.stripe,
                          .ground = Ground::Slabs});
  const Vec3 out = kRight * kPlazaHalfWidth, in = kRight * kHalfWidth;
  Rail(back - out, back + out);
  for (const float side : {-1.0f, 1.0f}) {
    Rail(back + side * out, front + side * out);
    Rail(front + side * out, front + side * in);
  }
  AddHidingPlace(map, front - kForward * 7.0f, 0, 2);  // no giant comes here
}

// --- The way ---

void AddDeck(const Plan& plan) {
  constexpr float kStretch = 48;  // the ground changes its shade with each
  std::vector<float> edges;       // of what is there: from, to, from, to
  edges.push_back(0);
  for (const int balcony : plan.gaps) edges.insert(edges.end(), {GapAt(balcony), GapAt(balcony) + kGap});
  // The deck goes on behind the vault, 20 m past the place where giants appear, so that they have
  // ground under them from the start.
  edges.push_back(kLane + 20);
  // The first and last entries are the ends of the deck, not of a gap, so they get no mark. Odd
  // entries begin a gap and even ones end it: each strip is shifted by half its depth to lie on
  // the deck, flush with the edge.
  for (std::size_t i = 1; i + 1 < edges.size(); ++i)  // so that one sees a gap in time
    Add<MeshRenderer>("Edge", {.at = plan.at + Vec3(0, 0.01f, edges[i] + (i % 2 == 1 ? -0.3f : 0.3f))})
        .Show(Shapes::Box({2 * kHalfWidth, 0.06f, 0.6f}, 0), Colour::Hex(0x2A4FC0));
  for (std::size_t i = 0; i < edges.size(); i += 2)
    for (float from = edges[i]; from < edges[i + 1];) {
      // Counted from the start of the bridge, not of the piece, so that the shades keep their
      // rhythm across a gap. On map 1, the piece from 96 m stops at 114.5 m, and the next goes
      // from 117.5 m to 144 m in the same shade.
      const int stretch = ToInt(from / kStretch);
      const float to = std::min(edges[i + 1], kStretch * static_cast<float>(stretch + 1));
      Add<Platform>("Deck", {.at = plan.at + kForward * ((from + to) / 2),
                             .size = {2 * kHalfWidth, 1, to - from},
                             .colour = stretch % 2 == 0 ? plan.deck : plan.stripe,
                             .ground = Ground::Slabs});
      from = to;
    }
}

// Two that swing against each other, below one beam. Each begins a moment after the one before: together they would
// drown out everything.
void AddGloves(Vec3 at, int beam) {
  constexpr float kHalfGlove = 1.25f, kApart = 2, kAfterAnother = 0.37f;
  Add<Figure>("Beam", {.model = "money_run/glove-arch", .at = at});
  // Turned by 90 degrees, its z runs across the bridge. G67_HandEnemy swings along its parent's z,
  // so without this the gloves would move along the way. Their x offset of 1 m to each side sets
  // them apart along the bridge.
  const Inside along(AddObject("Along the beam", {.at = at, .turn = {0, 90, 0}}));
  for (const float side : {-0.5f, 0.5f}) {
    auto& glove = Add<Figure>("Glove", {.model = "money_run/glove", .at = {side * kApart, 0, 0}, .turn = {0, 90, 0}});
    glove.object().SetLayer(kFenceLayer);  // else the view jumps onto his head when one passes behind him
    auto& fades = glove.With<OutOfTheWay>();
    fades.m_radius = 1.4f;
    fades.m_isDodged = true;
    auto& body = glove.With<BoxCollider>();
    body.SetSize({2 * kHalfGlove, 3.2f, 1});
    body.SetCentre({0, 1.9f, 0});
    glove.With<AudioSource>().SetSpatial(6, 25);
    auto& swings = glove.With<G67_HandEnemy>();
    // 7 - 1 - 1.25 = 4.75 m from the middle: the glove's outer side then reaches 6 m and leaves 1
    // m to the railing.
    swings.distance = kHalfWidth - 1 - kHalfGlove;  // else it squeezes somebody through the railing
    swings.moveTime = 1.5f;
    swings.waitTime = 0.3f;
    swings.down = side < 0;
    // Beam 0 begins after 0 and 0.37 s, beam 1 after 0.74 and 1.11 s, and so on.
    swings.m_beginsAfter = kAfterAnother * static_cast<float>(2 * beam + (side > 0));
  }
}

void AddNotes(Bridge::Map& map, const Plan& plan) {
  constexpr float kFromRailing = 1.5f;  // beside the bots' way
  for (int i = 0; i < plan.notes; ++i) {
    // Shares of the whole length: with 6 notes on 200 m the first is at 25 m, then one about every
    // 33 m, on the right and left in turn.
    const float along = (static_cast<float>(i) + 0.75f) / static_cast<float>(plan.notes);
    const Vec3 at = plan.at + Vec3((i % 2 == 0 ? 1.0f : -1.0f) * (kHalfWidth - kFromRailing), 0, along * plan.length);
    map.notes.emplace_back(Add<G67_DollarPickup>("Note", {.at = at, .reward = plan.worth}));
  }
}

void AddVault(const Plan& plan, CheckpointManager& course, int sendsTo) {
  constexpr float kBehind = 14, kDeep = 10;  // nobody runs through it between two steps
  const Vec3 at = plan.at + kForward * plan.length;
  Add<Figure>("Vault", {.model = "money_run/vault", .at = at, .turn = {0, 180, 0}, .scale = Vec3(1.5f)});
  for (const float side : {-kHalfWidth, kHalfWidth}) Fence(at + kRight * side, at + Vec3(side, 0, kBehind));
  // Begins 1 m behind the vault's front and is 10 m deep. The fences reach 14 m, so nobody gets
  // around it at the sides.
  auto& finish = Add<BoxCollider>(
      "Finish", {.at = at + Vec3(0, 4, 1 + kDeep / 2), .size = {2 * kHalfWidth, 8, kDeep}, .trigger = true});
  auto& ends = finish.With<G67_TeleToSpawnPos>();
  ends._checkpointManager = course;
  // An index into the course's checkpoints, as AddBridge orders them.
  ends.currentSpawnPos = sendsTo;
}

// Bots take a wide berth, and none aims for the edge of a gap.
std::vector<Ref<WaypointNode>> AddRoute(const Plan& plan) {
  constexpr float kFirst = 30, kStep = 36, kClear = 8, kBeyond = 20, kWide = 3;
  Route route;
  std::vector<Ref<WaypointNode>> nodes;
  const auto via = [&](float along) {
    nodes.emplace_back(route.Via(plan.at + kForward * along));
    nodes.back()->m_overrideRandomOffset = kWide;
  };
  // Leaves out a node within 8 m of a gap's middle. On map 2 the one at 246 m goes, since that gap
  // has its middle at 248 m; on map 1 all stay.
  for (float along = kFirst; along < plan.length; along += kStep)
    if (std::ranges::none_of(plan.gaps, [along](int gap) { return std::abs(GapAt(gap) + kGap / 2 - along) < kClear; }))
      via(along);
  // Behind the vault, so that bots run through the finish. It also gives AddCheckpoint a node
  // ahead of every checkpoint.
  via(plan.length + kBeyond);
  return nodes;
}

// Lets somebody come back there, and bots go on to the next place of their way.
void AddCheckpoint(CheckpointManager& course, Vec3 at, const std::vector<Ref<WaypointNode>>& route) {
  constexpr float kAhead = 3;
  course.Checkpoints.emplace_back(AddObject("Checkpoint", {.at = at}));
  // Takes the first node more than 3 m ahead, so the route must be in rising z and reach beyond
  // the checkpoint: the result of the search is used unchecked. From 120 m on map 1, bots go on to
  // 138 m. Checkpoints and Waypoints grow together, as one index serves both.
  course.Waypoints.emplace_back(
      *std::ranges::find_if(route, [at](const auto& node) { return node->Position().z > at.z + kAhead; }));
}

}  // namespace

Bridge AddBridge() {
  constexpr int kOnTheWay = 6;  // checkpoints of each map
  Bridge bridge;
  bridge.course = Add<CheckpointManager>("Course");
  bridge.world = Add<G67_World>("World");
  bridge.world->_checkpointManager = bridge.course;
  std::vector<Ref<WaypointNode>> routes[2];
  for (std::size_t i = 0; i < 2; ++i) {
    const Plan& plan = kPlans[i];
    Bridge::Map& map = bridge.maps[i];
    map.at = plan.at;
    map.length = plan.length;
    AddPlaza(map, plan);
    AddDeck(plan);
    AddSides(map);
    for (int beam = 0; const float at : plan.gloves) AddGloves(plan.at + kForward * at, beam++);
    AddNotes(map, plan);
    // Checkpoint 2 is kBack on map 1, and 1 is the start of map 2: whoever finishes stays on his
    // map.
    AddVault(plan, *bridge.course, i == 0 ? 2 : 1);
    routes[i] = AddRoute(plan);

    Add<Figure>("Summoning pad", {.model = "money_run/summoning-pad", .at = plan.at + kSummoningPad});
    bridge.summonZones.emplace_back(
        Add<BoxCollider>(
            "Calls a giant",
            {.at = plan.at + kSummoningPad + kUp * (kZoneHigh / 2), .size = {3.2f, kZoneHigh, 3.2f}, .trigger = true})
            .With<G67_SummonZone>());
    // As deep as the plaza: in a slow frame the fastest giant takes a leap.
    Add<BoxCollider>(
        "End of the lane",
        {.at = plan.at + Vec3(0, 4, 4 - kPlazaLong / 2), .size = {2 * kHalfWidth, 8, kPlazaLong}, .trigger = true})
        .With<G67_EnemyDespawnZone>()
        .m_puff = Add<Particles>("Puff", {.effect = "vanish", .scale = 2});
    // Pushed in the order of the maps, since CurrentMap takes map 1 from index 0. The last
    // transform is turned round, so that giants roll towards the plaza.
    bridge.world->m_maps.push_back(
        {AddObject("Start", {.at = plan.at}).transform(),
         AddObject("End", {.at = plan.at + kForward * plan.length}).transform(),
         AddObject("Giants come from here", {.at = plan.at + kForward * kLane, .turn = {0, 180, 0}}).transform()});
  }

  CheckpointManager& course = *bridge.course;
  // Indices 0 and 1: the starts of map 1 and map 2. New checkpoints belong at the end, or the
  // numbers given to the vaults no longer fit.
  for (std::size_t i = 0; i < 2; ++i) AddCheckpoint(course, kPlans[i].at + kStart, routes[i]);
  AddCheckpoint(course, kPlans[0].at + kBack, routes[0]);
  // Indices 3 to 8 are on map 1, 9 to 14 on map 2, each level with a balcony on the right: 24, 48
  // and so on up to 144 m.
  for (std::size_t i = 0; i < 2; ++i)
    for (int place = 0; place < kOnTheWay; ++place)
      AddCheckpoint(course, kPlans[i].at + kForward * (BalconyAt(2 * place + 1)), routes[i]);
  return bridge;
}

}  // namespace money_run
