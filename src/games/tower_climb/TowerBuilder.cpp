/*
 * Builds the whole tower from numbers: storeys stacked alike, a terrace on top, unseen walls
 * around, a short cut behind doors, and the worms. AddTower hands the last waypoint of each storey
 * to the next, so the bots' waypoints make one chain from the start to the top. The worms' way is
 * a second list, tower.way, with ten points a storey; AddWorms reads it by index and so has to
 * come after AddTower. Both come from the same table, but the bots' points lie nearer to the
 * apple.
 */
#include "games/tower_climb/TowerBuilder.h"

#include "characters/KillingTags.h"
#include "characters/ShowsTheWay.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/moving/JetpackState.h"
#include "characters/player/OutOfTheWay.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/chases/G3_WormBodyFollower.h"
#include "gameplay/traps/BananaPeel.h"
#include "gameplay/traps/BoomPad.h"
#include "games/tower_climb/ApplePeel.h"
#include "games/tower_climb/TowerSafeZone.h"
#include "games/tower_climb/Tower_AudioManager.h"
#include "games/tower_climb/Tower_Manager.h"
#include "games/tower_climb/WormVoice.h"
#include "props/Signboard.h"

namespace tower {
namespace {

constexpr float kHalf = 8.5f, kCorner = 3.5f;  // from the middle: the way's outer edge, and where its ramps begin
constexpr float kThick = 0.5f, kUphill = kStorey / 2;
// These belong together: 7.433 at 19.65 degrees covers 7 metres on the level, twice kCorner, and
// climbs 2.5, which has to be kUphill. Change one of them alone, and the ramps no longer meet the
// landings.
constexpr float kSteep = 19.65f, kRamp = 7.433f;  // degrees, and how long a ramp is
constexpr int kCodedStorey = 4, kDigits = 4;

constexpr PeelPiece kPieces[] = {
    {{0, 0, -kWay}, {2 * kHalf, kThick, 5}},
    {{0, 0, -3.05f}, {2 * kCorner, kThick, 0.9f}},  // up to the apple
    {{5.55f, kUphill / 2, 0}, {5.9f, kThick, kRamp}, {-kSteep, 0, 0}},
    {{0, kUphill, kWay}, {2 * kHalf, kThick, 5}},
    {{0, kUphill, 3.05f}, {2 * kCorner, kThick, 0.9f}},
    {{-5.55f, kUphill * 1.5f, 0}, {5.9f, kThick, kRamp}, {kSteep, 0, 0}},
};
// The way's middle on one storey, from its front landing on.
constexpr Vec3 kWayPoints[] = {{0, 0, -kWay},
                               {kWay, 0, -kWay},
                               {kWay, 0, -kCorner},
                               {kWay, kUphill, kCorner},
                               {kWay, kUphill, kWay},
                               {0, kUphill, kWay},
                               {-kWay, kUphill, kWay},
                               {-kWay, kUphill, kCorner},
                               {-kWay, kStorey, -kCorner},
                               {-kWay, kStorey, -kWay}};

// AddWorm finds a storey's points from storey * kPoints on, which holds only while AddStorey adds
// each of them once, in this order.
constexpr int kPoints = std::size(kWayPoints);

Colour TintOf(int storey) {
  constexpr Colour kTints[] = {Colour::Hex(0xFFF3C4), Colour::Hex(0xFFE2CF), Colour::Hex(0xEFF7C8),
                               Colour::Hex(0xFFEBD9)};
  return kTints[static_cast<std::size_t>(storey) % std::size(kTints)];
}

BoxCollider& AddZone(const char* name, Vec3 at, Vec3 size, Vec3 centre = kZero, float yaw = 0) {
  return Add<BoxCollider>(name, {.at = at, .turn = {0, yaw, 0}, .size = size, .centre = centre, .trigger = true});
}

// Unseen, from one corner to the other.
void AddWall(Vec3 from, Vec3 to) {
  Add<BoxCollider>("Wall", {.at = (from + to) * 0.5f, .size = to - from}).object().SetLayer(kFenceLayer);
}

// --- A storey ---

TowerWaypoint& AddWaypoint(Vec3 at, TowerWaypoint* before, float offset = 0.8f) {
  auto& waypoint = Add<TowerWaypoint>("Waypoint", {.at = at});
  waypoint.CanMove = true;
  waypoint.m_overrideRandomOffset = offset;
  // The link back that comes of this is what AddTower follows to find a storey's corners.
  if (before) Join(*before, waypoint);
  return waypoint;
}

void AddHollow(Tower& tower, Vec3 at, TowerWaypoint& before) {
  auto& zone = AddZone("Hollow", at, {3.3f, 2, 3.9f}, {0, 1, -2.3f}).With<TowerSafeZone>();
  const Inside hollow(zone);
  tower.mouths.emplace_back(AddZone("Mouth", kZero, {3, 2, 2.2f}, {0, 1, -1.5f}).With<HollowMouth>());
  constexpr float kCheek = 1.25f, kBack = -0.9f;  // beyond them the apple would hide him also from himself
  for (const float side : {-1.0f, 1.0f}) AddWall({side * kCheek, 0, -2.5f}, {side * (kCheek + 1), 3, kBack});
  AddWall({-kCheek, 0, kBack}, {kCheek, 3, kBack + 0.5f});
  auto& floor = Add<MeshRenderer>("Light", {.at = {0, 0.11f, -1.8f}});
  floor.Show(Shapes::Disc(1.15f, 20)).SetCastsShadow(false);
  zone.Visual = floor;
  zone.NormalMaterial = Material::Make({.colour = Colours::Usable, .glow = 0.6f});
  zone.FullMaterial = Material::Make({.colour = Colours::Mint, .glow = 0.6f});
  auto& room = Add<WorldCanvas>("Room", {.at = {0, 2.5f, -3.9f}, .size = {420, 90}},
                                [] { Add<Text>({.text = "Room for you!", .textSize = 56}); });
  room.With<Billboard>().m_way = Billboard::Way::Upright;
  zone.limit = room.object();

  // A side branch: it gets no waypoint before it, and AddStorey goes on from the one outside. The
  // two links below let a bot turn in and come out again.
  auto& inside = AddWaypoint({0, 0, -1.9f}, nullptr, 0.6f);
  inside.Role = TowerWaypointRole::SafeZone;
  inside.m_overrideMargins = 0.4f;
  before.AddNextWaypoint(inside);
  inside.AddNextWaypoint(before);  // and back to the way
}

// The object stands where one comes back, facing along x, while its box is shifted onto the
// landing. Turned by 90 degrees, the box has its long side along x: from the storey's middle it
// reaches from -8.5 to 3 in x and from -8.5 to -3.5 in z, the full depth of the way.
void AddCheckpoint(Tower& tower, Vec3 at) {
  // Who comes back sees the hollow before him, and stands beside the worm's way.
  auto& place = AddZone("Checkpoint", at + Vec3(-3.6f, 0, -4.4f), {5, 4, 11.5f}, {1.6f, 2, 0.85f}, 90);
  place.object().SetTag(kCheckpointTag);
  place.With<ShowsTheWay>();
  tower.checkpoints.emplace_back(place.object());
  auto& flag = place.With<FlagCheckpoint>();
  const Vec3 foot = at + Vec3(-3.4f, 0, -7.9f);
  flag.m_flag = Add<Figure>("Flag", {.model = "flag", .at = foot, .scale = Vec3(1.5f)});
  flag.m_flag->With<ClipPlayer>().Use("flag-wave");
  flag.particle = Add<Particles>("Confetti", {.effect = "confetti", .at = foot + kUp * 2.0f});
  tower.flags.emplace_back(flag);
}

template <class Trap>
Trap& AddTrap(const char* model, Vec3 at, float wide) {
  auto& trap = Add<Figure>("Trap", {.model = model, .at = at}).template With<Trap>();
  auto& feet = trap.template With<BoxCollider>();
  feet.SetSize({wide, 1, wide});
  feet.SetCentre({0, 0.5f, 0});
  feet.SetTrigger();
  return trap;
}

// In turn; there is room beside them.
void AddTraps(int storey, Vec3 landing) {
  if (storey % 2 == 0) {
    for (const Vec3 aside : {Vec3(1.9f, 0, -0.1f), {-2.3f, 0, 1.3f}}) {
      auto& peel = AddTrap<BananaPeel>("tower_climb/banana-peel", landing + aside, 1);
      peel.OnUsed.Add([&peel] { Tower_AudioManager::Instance->PlayBananaPeel(peel.Position()); });
    }
  } else {
    auto& pad = AddTrap<BoomPad>("tower_climb/boom-pad", landing + Vec3(0, 0, 1.3f), 1.7f);
    pad.OnUsed.Add([&pad] {
      Tower_AudioManager::Instance->PlayBoom(pad.Position());
      // The cast is not checked: the hub has to be a Tower_Manager by the time a pad goes off.
      static_cast<Tower_Manager&>(*CourseHub::Instance).PlayBoomAt(pad.Position());
    });
  }
}

// Young trees along the edges that can't be fallen off.
MeshData Sprouts() {
  const auto sprout = [](Vec3 at) {
    MeshData tree = Shapes::Cylinder(0.06f, 0.8f, 0.02f, 6).Paint(Colours::Brown).Move({0, 0.4f, 0});
    for (const float side : {-1.0f, 1.0f})
      tree.Add(Shapes::Sphere(0.3f, 8)
                   .Scale({1, 0.25f, 0.55f})
                   .Turn({0, 0, side * 28})
                   .Paint(Colour::Hex(0x1E8E4D), Colour::Hex(0x5FD08A))
                   .Move({side * 0.26f, 0.86f, 0}));
    return tree.Turn({0, at.x * 37 + at.z * 53, 0}).Move(at);
  };
  constexpr float kEdge = kHalf - 0.3f, kApart = 2.9f;
  MeshData sprouts;
  for (float along = -2.6f; along < kHalf; along += kApart) {
    // Follows the ramp on the right: at -2.6 that is 0.9 of 7 metres, about 13 percent of kUphill.
    // On the left the way climbs towards the front, so the same height is taken off kStorey.
    const float height = kUphill * InverseLerp(-kCorner, kCorner, along);
    sprouts.Add(sprout({kEdge, height, along}));
    sprouts.Add(sprout({-kEdge, kStorey - height, along}));
  }
  for (float along = -kEdge + kApart; along < kEdge - 1; along += kApart) sprouts.Add(sprout({along, kUphill, kEdge}));
  return sprouts;
}

void AddApple(int storey, Vec3 at) {
  auto& apple = Add<Figure>("Apple", {.model = storey % 2 ? "tower_climb/apple-rosy" : "tower_climb/apple", .at = at});
  apple.With<MeshCollider>().SetMesh(apple.GetModel()->GetMesh()->Data());
  AddWall(at + Vec3(-3.3f, kUphill, -2.4f), at + Vec3(3.3f, kStorey, 3.3f));  // nobody climbs over its shoulders
  Add<MeshRenderer>("Sprouts", {.at = at}).Show(Sprouts());
}

TowerWaypoint& AddStorey(Tower& tower, int storey, TowerWaypoint& before) {
  const Vec3 at = kUp * (kStorey * static_cast<float>(storey));
  AddPeel("Way", at, kPieces, TintOf(storey));
  AddApple(storey, at);
  AddCheckpoint(tower, at);
  // Each zone is turned to where the way goes on after its corner: YawAt gives 0, 270 and 180 for
  // these three. The fourth corner lies in the box of a checkpoint, which is turned by 90.
  for (const Vec3 corner : {Vec3(kWay, 0, -kWay), {kWay, kUphill, kWay}, {-kWay, kUphill, kWay}})
    AddZone("Corner", at + corner + kUp, {5, 3, 5}, kZero, YawAt(corner)).With<ShowsTheWay>();
  AddTraps(storey, at + Vec3(0, kUphill, kWay));

  TowerWaypoint* last = &before;
  // Leaves out the ramps' ends, 2, 3, 7 and 8, as the joins between the others run straight along
  // the ramps. Index 5, the back landing where the traps lie, gets the widest scatter.
  for (const std::size_t i : {0u, 1u, 4u, 5u, 6u, 9u}) {
    constexpr float kInside = 0.76f;  // beside the worm's way
    last = &AddWaypoint(at + kWayPoints[i] * Vec3(kInside, 1, kInside), last, i == 5 ? 0.9f : 0.4f);
    // Only the front landing gets a hollow and goes into tower.waypoints: one a storey, just as
    // AddCheckpoint adds one checkpoint.
    if (i > 0) continue;
    AddHollow(tower, at, *last);
    tower.waypoints.emplace_back(*last);
  }
  for (const Vec3 point : kWayPoints)
    tower.way->Points.emplace_back(AddObject("Point", {.at = at + point}).transform());
  return *last;
}

// --- The whole ---

// Whoever is thrown by a pad stays on his storey: only the front is open. At two corners the short cut has its doors.
void AddWalls() {
  constexpr float kWall = 0.5f, kOut = kHalf + kWall, kHigh = kTop + kStorey;
  AddWall({-kOut, 0, kHalf}, {kOut, kHigh, kOut});
  for (const float side : {-1.0f, 1.0f}) {
    // The foot of the doorway: half a storey above the coded one on the right, two storeys higher
    // on the left. Below it the wall runs to the back edge, beside it only to kCorner, which
    // leaves a gap one storey high for the door; above, it is closed again. kRise in AddShortCut
    // has to match those two storeys.
    const float door = kStorey * (side > 0 ? kCodedStorey : kCodedStorey + 2) + kUphill;
    const float near = side > 0 ? kHalf : -kOut, far = near + kWall;
    AddWall({near, 0, -kCorner}, {far, door, kHalf});
    AddWall({near, door, -kCorner}, {far, door + kStorey, kCorner});
    AddWall({near, door + kStorey, -kCorner}, {far, kHigh, kHalf});
  }
}

// Slats across a corner of the way, up to the next storey.
MeshRenderer& AddDoor(Vec3 at) {
  MeshData slats;
  for (int i = 0; i < 6; ++i)
    slats.Add(Shapes::Box({0.22f, 2.6f + 0.15f * static_cast<float>(i % 2), 0.72f}, 0.08f)
                  .Paint(Colour::Hex(0x5DAE45), Colour::Hex(0xB9E06A))
                  .Move({0, 1.3f, -2.1f + 0.84f * static_cast<float>(i)}));
  auto& door = Add<MeshRenderer>("Door", {.at = at});
  door.Show(std::move(slats));
  auto& solid = door.With<BoxCollider>();
  // The box is a whole storey high, more than the slats, so nobody jumps over them. It sits on the
  // door's own object and goes when PlatformReveal switches that off.
  solid.SetSize({0.5f, kStorey, 5});
  solid.SetCentre({0, kStorey / 2, 0});
  return door;
}

// Past two storeys, outside of the walls, for whoever has read the code on his way.
void AddShortCut(Tower& tower, TowerWaypoint& from, TowerWaypoint& to) {
  constexpr float kLane = 10.4f, kRise = 2 * kStorey, kDoor = kHalf + 0.2f;
  const float foot = from.Position().y;
  auto& reveal = Add<PlatformReveal>("Short cut");
  auto& first = AddDoor({kDoor, foot, kWay});
  auto& last = AddDoor({-kDoor, foot + kRise, kWay});
  // Length and angle belong together: 19.72 at 30.47 degrees spans 17 metres, from one side
  // platform to the other, and rises 10, which has to be kRise.
  constexpr float kAngle = 30.47f, kLong = 19.72f;
  constexpr PeelPiece kRoad[] = {{{10.25f, 0, 7.7f}, {3.5f, kThick, 8.4f}},
                                 {{0, kRise / 2, kLane}, {kLong, kThick, 3}, {0, 0, -kAngle}},
                                 {{-10.25f, kRise, 7.7f}, {3.5f, kThick, 8.4f}}};
  auto& road = AddPeel("Road", {0, foot, 0}, kRoad, Colours::Gold.Lighter(0.4f));
  road.object().SetActive(false);
  reveal.PlatformRenderer = road;
  // Not joined here: Show joins wpStart to wpRoad, so bots keep to the way while the road is
  // hidden. The far end is joined to the way at once.
  reveal.wpStart = from;

  TowerWaypoint* waypoint = nullptr;
  for (const Vec3 at : {Vec3(10.3f, 0, 7),
                        {10.3f, 0, kLane},
                        {4.25f, kRise / 4, kLane},
                        {0, kRise / 2, kLane},
                        {-4.25f, kRise * 3 / 4, kLane},
                        {-10.3f, kRise, kLane},
                        {-10.3f, kRise, 7}}) {
    waypoint = &AddWaypoint(at + kUp * foot, waypoint, 0.3f);
    if (!reveal.wpRoad) reveal.wpRoad = *waypoint;
  }
  Join(*waypoint, to);

  auto& pad =
      Add<Figure>("Keypad", {.model = "shared/keypad", .at = {kDoor - 0.2f, foot + 1.4f, 5}, .turn = {0, 270, 0}});
  reveal.DoorRenderers = {first, last, pad};
  auto& reach = AddZone("Reach", {kWay + 0.9f, foot + 1, 5.5f}, {3, 2.4f, 3.6f});
  auto& code = reach.With<TowerPassWordTruss>();
  code._triggerBox = reach.With<TriggerRelay>();
  code.actionName = "Code";
  code.indicatorTransform = pad.transform();
  code.m_data.m_onCorrect.Add(reveal, &PlatformReveal::Show);
  // One digit on each of the storeys 0 to 3, in order, all below the coded storey 4, so that
  // whoever climbs the way passes them before the keypad. More digits than kCodedStorey would
  // break that.
  for (int i = 0; i < kDigits; ++i)
    AddSignboard("Digit", {kHalf - 0.4f, kStorey * static_cast<float>(i), -kWay}, 90, {230, 110}, [&code] {
      code.m_signs.emplace_back(Add<Text>({.text = "----", .textSize = 80, .colour = Colours::Yellow}));
    });
  tower.keypad = code;
}

// A terrace below the stem. Who comes flying counts, too.
void AddTop(Tower& tower, TowerWaypoint& before) {
  const Vec3 at = kUp * kTop;
  AddPeel("Terrace", at, std::span(kPieces).first(2), Colours::Gold.Lighter(0.5f));
  Add<Figure>("Stem", {.model = "tower_climb/apple-stem", .at = at});
  Add<Figure>("Trophy", {.model = "trophy", .at = at + Vec3(2, 0, -5), .turn = {0, 180, 0}, .scale = Vec3(2.2f)});
  AddCheckpoint(tower, at);
  tower.waypoints.emplace_back(AddWaypoint(at + kWayPoints[0], &before, 2));
  tower.way->Points.emplace_back(AddObject("Point", {.at = at + kWayPoints[0]}).transform());

  constexpr float kOut = kHalf + 0.5f, kHigh = kTop + 5;
  AddWall({-kOut, kTop, -kOut}, {kOut, kHigh, -kHalf});
  AddWall({-kOut, kTop, -kOut}, {-kHalf, kHigh, -kCorner});
  AddWall({kHalf, kTop, -kOut}, {kOut, kHigh, -kCorner});
  AddWall({-kCorner, kTop, -2.4f}, {kOut, kHigh, -1.9f});

  constexpr float kSky = 12;
  auto& zone = AddZone("Top", at, {kHalf + kCorner, kSky, 6}, {(kHalf - kCorner) / 2, kSky / 2, -5.6f});
  auto& above = zone.With<BoxCollider>();
  // Reaches from 3 to 12 metres above the terrace, over the tower's full square; the topmost lid
  // from AddLids begins at just that height.
  above.SetSize({2 * kHalf, kSky - 3, 2 * kHalf});
  above.SetCentre({0, 3 + (kSky - 3) / 2, 0});
  above.SetTrigger();
  tower.top = zone.With<TowerWinTrigger>();
}

// --- Whose apples they are ---

// Its home is a hole in the back of the last of its apples, where its way ends.
void AddWorm(const WaypointPath& way, int firstStorey) {
  constexpr int kLinks = 5, kBehindHome = 5;  // the last is a point of the way
  constexpr float kSurface = 3;               // of an apple's back
  // If kStoreys were 8, the worm that begins at storey 0 would have its home on storey 3 and take
  // the points 0 to 35, the last being the back landing level with its hole.
  const int homeStorey = firstStorey + kStoreys / 2 - 1;
  const Vec3 hole{0, kStorey * static_cast<float>(homeStorey) + kUphill, kSurface};
  auto& rim = Add<MeshRenderer>("Hole", {.at = hole + kUp * 0.9f, .turn = {90, 0, 0}});
  rim.Show(Shapes::Disc(1.2f, 20)
               .Paint(Colour::Hex(0x5A3A2A))
               .Move({0, 0.06f, 0})
               .Add(Shapes::Torus(1.2f, 0.2f, 20).Paint(Colour::Hex(0xFFF3CF))));

  auto& worm = Add<TowerWorm>("Worm");
  worm.SpawnWaypoint = AddObject("Home", {.at = hole - kForward * 0.6f}).transform();
  for (int i = firstStorey * kPoints; i <= homeStorey * kPoints + kBehindHome; ++i) {
    auto& waypoint = Add<WormWaypoint>("Waypoint", {.at = way.PointAt(i)});
    waypoint.IsScanPoint = i % 5 == 0;  // in the middle of each landing
    worm.ReturnChain.emplace_back(waypoint);
  }
  // The order matters: the way down is the way home reversed, and it is copied before the point
  // inside the hole is added, so it begins on the landing outside.
  worm.DescendChain.assign(worm.ReturnChain.rbegin(), worm.ReturnChain.rend());
  worm.ReturnChain.emplace_back(Add<WormWaypoint>("Inside", {.at = hole - kForward * 1.8f}));

  const auto squirm = [](Figure& figure, float later) {
    figure.With<OutOfTheWay>();
    figure.With<ClipPlayer>().Use("squirm").JumpTo(later);
  };
  auto& body = worm.With<G3_WormBodyFollower>();
  body.segmentSpacing = 1.1f;
  body.followSpeed = 20;
  {
    // Head, bite and voice hang on the worm itself. The links are added after this block and stay
    // free of it, for the body follower to move.
    const Inside inside(worm);
    auto& head = Add<Figure>("Head", {.model = "tower_climb/worm"});
    squirm(head, 0);
    worm.HeadBone = head.Part("head").transform();
    auto& bite = Add<SphereCollider>("Bite", {.at = kUp});
    bite.SetRadius(1);
    bite.SetTrigger();
    bite.object().SetTag(kKillingTags.front());
    worm.With<WormVoice>().m_source = Add<AudioSource>("Voice", {});
  }
  for (int i = 0; i < kLinks; ++i) {
    const float size = std::pow(0.9f, static_cast<float>(i));
    auto& link = Add<Figure>("Link", {.model = "tower_climb/worm-link", .scale = Vec3(size)});
    // Each link starts its clip a little earlier than the one before it, at 0.85, 0.7 and so on
    // down to 0.25, so they don't all squirm in step.
    squirm(link, 1 - 0.15f * static_cast<float>(i + 1));
    body.segments.emplace_back(link.transform());
  }
}

}  // namespace

// Each corner belongs to the side that begins there.
float YawAt(Vec3 place) {
  if (place.x > kCorner && place.z < kCorner) return 0;
  if (place.z > kCorner && place.x > -kCorner) return 270;
  return place.x < -kCorner && place.z > -kCorner ? 180 : 90;
}

// From the middle of the front, YawAt gives 90, which turns (kWay, 0, kWay) into (kWay, 0, -kWay),
// the right front corner. The height stays that of the given place, not of the corner. Below half
// of kGround the goal is the middle of the first landing.
Vec3 CornerAhead(Vec3 place) {
  if (place.y < kGround / 2) return {0, 0, -kWay};
  return Yaw(YawAt(place)) * Vec3(kWay, 0, kWay) + kUp * place.y;
}

Tower AddTower() {
  Tower tower;
  tower.way = Add<WaypointPath>("Way");
  // Checkpoints and waypoints grow in step from here: the start, one a storey, the top. The same
  // index means the same stage in both.
  tower.checkpoints.emplace_back(AddObject("Start", {.at = kStart}));
  TowerWaypoint* last = &AddWaypoint(kStart + kForward * 6.0f, nullptr, 2);
  tower.firstWaypoint = *last;
  tower.waypoints.emplace_back(*last);
  Ref<TowerWaypoint> beforeRoad, behindRoad;
  for (int storey = 0; storey < kStoreys; ++storey) {
    last = &AddStorey(tower, storey, *last);
    // Its corners on the right and on the left, behind the tower.
    const auto corner = [last](int back) {
      TowerWaypoint* waypoint = last;
      // Goes back from point 9 of the storey: one step leads to 6, on the left, three lead to 4,
      // on the right. Other points in AddStorey's list would shift this.
      for (int i = 0; i < back; ++i) waypoint = AsTowerWaypoint(waypoint->m_prevWaypoints.front());
      return Ref(waypoint);
    };
    if (storey == kCodedStorey) beforeRoad = corner(3);
    if (storey == kCodedStorey + 2) behindRoad = corner(1);
  }
  AddTop(tower, *last);
  AddWalls();
  AddShortCut(tower, *beforeRoad, *behindRoad);
  return tower;
}

void AddWorms(const WaypointPath& way) {
  // An odd number of storeys is halved downwards, so the topmost then belongs to neither worm.
  for (const int firstStorey : {0, kStoreys / 2}) AddWorm(way, firstStorey);
}

void AddLids(JetpackState& jetpack) {
  constexpr float kFar = 60, kThin = 0.6f;
  Object& lids = AddObject("Lids");
  {
    const Inside inside(lids);
    for (const int third : {1, 2}) {
      // The tops lie at three and six storeys. Four pieces each leave the tower's own square open,
      // so they stop only whoever flies outside of it.
      const float y = kStorey * 3 * static_cast<float>(third), low = y - kThin;
      AddWall({-kFar, low, -kFar}, {kFar, y, -kHalf});
      AddWall({-kFar, low, kHalf}, {kFar, y, kFar});
      AddWall({-kFar, low, -kHalf}, {-kHalf, y, kHalf});
      AddWall({kHalf, low, -kHalf}, {kFar, y, kHalf});
    }
    AddWall({-kFar, kTop + 12, -kFar}, {kFar, kTop + 13, kFar});
  }
  // They are there only while he flies. The handlers hold a reference, so the lids have to last as
  // long as the jetpack can call them.
  lids.SetActive(false);
  jetpack.onStarted.Add([&lids] { lids.SetActive(true); });
  jetpack.onEnded.Add([&lids] { lids.SetActive(false); });
}

}  // namespace tower
