/*
 * Holds the pieces from which the legs of the fair are put together: ground with rails, unseen
 * fences, tents with their clown, and parts that kill. Flags are placed by the number of
 * checkpoints so far, which ties the order of the legs to kFlags. A tent needs its room first: the
 * cloth and the warning on the screen listen to who comes and goes there, and the clown is given
 * it as well. Things made while an Inside lives are placed relative to its object.
 */
#include "games/clown_escape/FairBuilder.h"

#include "characters/KillingTags.h"
#include "characters/Layers.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/Physics.h"
#include "engine/time/Tween.h"
#include "gameplay/WorldProps.h"
#include "gameplay/chases/CameraSystem.h"
#include "games/clown_escape/ClownEscapeData.h"

namespace {

constexpr float kLid = 4.2f;  // who flies touches each flag all the same
constexpr float kDeep = 3.4f;
constexpr float kLake = -5.2f;  // where it is deadly

// A rope between posts, with bulbs in two colours.
void AddRail(const Way& way, float x) {
  constexpr float kPostsApart = 4, kHigh = 0.9f;
  const float length = way.to - way.from;
  // A way from -7 to 46 is 53 long, which gives 13 fields of about 4.08 and so 14 posts. At least
  // one field is kept, as the next line divides by their number.
  const int fields = std::max(1, ToInt(length / kPostsApart));
  const float apart = length / static_cast<float>(fields);
  MeshData rail;
  for (int i = 0; i <= fields; ++i) {
    const float z = apart * static_cast<float>(i);
    rail.Add(Shapes::Cylinder(0.09f, kHigh, 0, 6).Paint(Colour::Hex(0x5B2A86)).Move({0, kHigh / 2, z}));
    rail.Add(Shapes::Sphere(0.2f, 6)
                 .Paint(i % 2 ? Colour::Hex(0xFFF3B8) : Colour::Hex(0xFF8FC4))
                 .Move({0, kHigh + 0.12f, z}));
  }
  rail.Add(Shapes::Box({0.07f, 0.07f, length}, 0).Paint(Colours::White).Move({0, kHigh - 0.14f, length / 2}));
  Add<MeshRenderer>("Rail", {.at = {x, way.height, way.from}}).Show(std::move(rail), Colours::White);
}

}  // namespace

void FairBuilder::NextFlag() {
  // The count of checkpoints so far is the index, so flags come in the order of kFlags, which has
  // ten places.
  FlagPost& flag = Flag({.at = kFlags[course.GetCheckpointCount()], .size = {18, 3}, .flag = {-3.2f, 0, 3.2f}});
  flag.Get<FlagCheckpoint>().m_sound = {};  // there is a fanfare already
}

void FairBuilder::Onward(std::string task) {
  // Called after NextFlag, when the count already points to the flag after it.
  Task(AddObject("Onward", {.at = kFlags[course.GetCheckpointCount()]}), std::move(task));
}

void OutOfReach(FairBuilder& fair, void (*add)(FairBuilder&)) {
  Object& leg = AddObject("Leg");
  leg.With<NavSurface>().m_ignored = true;
  // Lives until add returns, so that what add builds hangs under the ignored leg.
  const Inside inside(leg);
  add(fair);
}

void AddStripes(Vec3 at, Vec2 size, Colour colour) {
  constexpr float kWide = 1.2f;
  // Setting the lowest bit makes the count odd and at least 1: a front 2.4 wide gives 2, then 3
  // boards of 0.8.
  const int count = ToInt(size.x / kWide) | 1;  // the same colour at both ends
  const float width = size.x / static_cast<float>(count);
  MeshData stripes;
  for (int i = 0; i < count; ++i)
    stripes.Add(Shapes::Box({width, size.y, 0.1f}, 0)
                    .Paint(i % 2 ? Colours::White : colour)
                    .Move({width * (static_cast<float>(i) + 0.5f) - size.x / 2, size.y / 2, 0}));
  Add<MeshRenderer>("Stripes", {.at = at})
      .Show(std::move(stripes), Colours::White)
      .SetMaterial(Material::Make({.glow = 0.35f}));
}

void AddWay(const Way& way) {
  Add<Platform>("Ground", {.at = {0, way.height, (way.from + way.to) / 2},
                           .size = {2 * way.half, kDeep, way.to - way.from},
                           .colour = way.colour,
                           .ground = Ground::Boards});
  // A hair in front of the ground, as two faces in one plane would flicker.
  AddStripes({0, way.height - kDeep, way.from - 0.02f}, {2 * way.half, kDeep - 0.05f});
  for (const float side : {-1.0f, 1.0f}) AddRail(way, side * (way.half - 0.15f));
  if (way.isFenced) AddFences(way);
  if (way.height == 0) return;
  // Who falls beside it doesn't fly on below, nor stand on a wall that juts out.
  for (const float end : {way.from + 0.1f, way.to - 0.1f})
    AddFence({-way.half, kLake, end}, {way.half, way.height - kDeep, end});
}

// Two sides and a lid; the ends stay open for AddGap or the next leg.
void AddFences(const Way& way) {
  for (const float side : {-way.half, way.half}) AddFence({side, kLake, way.from}, {side, way.height + kLid, way.to});
  AddFence({-way.half, way.height + kLid, way.from}, {way.half, way.height + kLid + 0.2f, way.to});
}

void AddGap(float z, float gap, float half, float height) {
  // From the ground's underside up to the lid. A gap of 2.1 leaves a passage 4.2 wide.
  for (const float side : {-1.0f, 1.0f}) AddFence({side * gap, height - kDeep, z}, {side * half, height + kLid, z});
}

void AddRing(const Ring& ring) {
  const float step = 360.0f / static_cast<float>(ring.sides);
  // The side of a polygon drawn around the circle, plus 0.1 so that the corners overlap: 12 sides
  // at radius 5 give 2.68 + 0.1 = 2.78.
  const float width = 2 * ring.radius * std::tan(glm::radians(step / 2)) + 0.1f;
  for (int i = 0; i < ring.sides; ++i) {
    // Leaves out the walls ahead and behind: 0 and 7 of 14. The number of sides must be even, or
    // the openings don't face each other.
    if (ring.isTent && i % (ring.sides / 2) == 0) continue;
    const float yaw = step * static_cast<float>(i);
    auto& wall = Add<BoxCollider>(
        "Wall", {.at = ring.at + Yaw(yaw) * kForward * ring.radius + kUp * (kLid / 2), .turn = {0, yaw, 0}});
    wall.SetSize({width, kLid, 0.2f});
    wall.object().SetLayer(kFenceLayer);
  }
}

void AddCarousel(Vec3 at, float scale) {
  const auto& carousel = Add<Figure>("Carousel", {.model = "clown_escape/carousel", .at = at, .scale = Vec3(scale)});
  auto& turns = carousel.Part("turntable").With<SpinAnimator>();
  turns.m_rotateY = true;
  turns.m_timeDuration = 12;
}

// Whoever is caught in there isn't there any more, but sees from outside by whom.
void AddCloth(const FairBuilder& fair, Visitors& room, const char* model, Vec3 at) {
  constexpr float kThin = 0.1f, kSeconds = 0.4f;
  auto& cloth = Add<Figure>("Cloth", {.model = model, .at = at});
  cloth.SetCastsShadow(false);
  const auto now = [&cloth] { return cloth.Values().Float(Property::Fade, 1); };
  // Starts from the present value, so that a fade which breaks off another one doesn't jump.
  const auto fade = [&cloth, now](float to) {
    Tween(cloth, now(), to, [&cloth](float share) { cloth.SetFade(share); }).For(kSeconds);
  };
  auto& view = fair.player.Get<CameraSystem>();
  room.OnCame.Add(cloth, [fade](Collider&) { fade(kThin); });
  room.OnWent.Add(cloth, [fade, &view](Collider&) {
    // During a close-up the cloth stays thin; the OnCloseUp listener brings it back afterwards.
    if (!view.IsCloseUp()) fade(1);
  });
  view.OnCloseUp.Add(cloth, [fade, now, &room](bool begins) {
    // A cloth at 1 is left alone, so a close-up in one tent doesn't open the others. When the
    // close-up ends, the cloth stays thin if somebody is inside again.
    if (now() < 1) fade(begins || !room.Inside().empty() ? kThin : 1);
  });
}

Visitors& AddRoom(Vec3 at, Vec3 size) {
  auto& room = Add<BoxCollider>("Room", {.at = at + kUp * (size.y / 2), .size = size, .trigger = true});
  return room.With<Visitors>();
}

EC_ClownBot& AddClown(const FairBuilder& fair, Visitors& room, const char* model, Vec3 post) {
  constexpr Vec3 kAside{2, 0, 0}, kAcross{0, 0.5f, 3};
  // Cuts the mesh on one side of him, and lets the player pass.
  AddFence(post - kAside - kAcross, post - kAside + kAcross).SetLayer(kRunnerLayer);
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  auto& agent = Add<NavAgent>("Clown", {.at = post + kAside, .turn = {0, 180, 0}});
  agent.m_radius = 0.7f;
  auto& clown = agent.With<EC_ClownBot>();
  clown.room = room;
  clown.m_speed = kClownEscape->clownSpeed;
  clown.m_noticeSeconds = kClownEscape->clownNotices;
  const Inside inside(agent);
  auto& figure = Add<Figure>("Figure", {.model = model});
  auto& moves = figure.With<Animator>().Use("character");
  moves.SetLayerWeight(1, 1);  // carries his pie level
  clown.myAnim = moves;
  clown.m_graphic = figure.object();
  figure.With<ClipPlayer>().Use("flapping");
  Add<Particles>("Puff", {.effect = "vanish", .at = {0, 1, 0}, .scale = 1.4f});
  clown.m_huntSound =
      Add<AudioSource>("Hunts", {.clip = "clown-hunts", .loop = true, .minDistance = 8, .maxDistance = 40});

  auto& hands = Add<BoxCollider>("Hands", {.at = {0, 0, 0.2f}});
  // The box is 1.9 high, so a centre at 0.95 puts its lower edge at his feet.
  MakeDeadly(hands.object(), {1.7f, 1.9f, 1.6f}, kUp * 0.95f);
  clown.m_hands = hands.With<TriggerRelay>();
  clown.m_camera = AddCloseUp({0.5f, 1.9f, 5.4f}, figure.Part("chest").transform());
  clown.m_pie = Add<Figure>("Pie", {.model = "clown_escape/pie", .at = {0.9f, 1.2f, 0.9f}}).transform();
  clown.m_pie->object().SetActive(false);
  const Inside camera(*clown.m_camera);
  // Hangs under the camera, so the pie lands at the same place in the picture wherever he catches
  // somebody.
  clown.m_splash = AddObject("Lands", {.at = {-0.1f, -0.7f, -1.3f}}).transform();

  const Ref<EscapeScreen> screen = fair.screen;
  room.OnCame.Add(*screen, [screen](Collider&) { screen->SetWarning(true); });
  room.OnWent.Add(*screen, [screen](Collider&) { screen->SetWarning(false); });
  return clown;
}

CameraRig& AddRideCamera(Object& vehicle, Vec3 at) {
  constexpr Vec3 kAhead{0, 1, 4};
  const Inside inside(vehicle);
  auto& rig = Add<FixedRig>("Ride camera", {.at = at});
  // Hangs on the vehicle like the camera itself, so the view turns with the ride.
  rig.m_lookAt = AddObject("Ahead", {.at = kAhead}).transform();
  rig.m_blendSeconds = 0.5f;
  rig.SetPriority(-1);
  return rig;
}

void MakeDeadly(Object& part, Vec3 size, Vec3 centre) {
  part.SetTag(kKillingTags.front());
  auto& box = part.GetOrAdd<BoxCollider>();
  box.SetSize(size);
  box.SetCentre(centre);
  box.SetTrigger();
}
