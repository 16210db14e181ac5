/*
 * Builds the guard and the three cellmates and joins them to what they need. AddGuard makes his
 * chair, posts, watch zone and catching trigger, and hands them to Dig_Guard. AddCellmates lays
 * one net of stops and gives it to all cellmates. In this net AddNextWaypoint says where one may
 * go on to, while nextWaypointsGoOut is the single way to leave; followed from any stop, it ends
 * before the door of the cell.
 */
#include "characters/Layers.h"
#include "characters/bots/Bot.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "engine/physics/Physics.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/building/PrisonParts.h"
#include "games/prison_dig/inmates/Dig_Bots.h"
#include "games/prison_dig/inmates/Dig_Guard.h"

namespace prison {

namespace {

// --- The guard ---

Dig_GuardZone& AddCorridorZone() {
  auto& zone = AddObject("Corridor").With<Dig_GuardZone>();
  constexpr float kWide = kOuter - kInner;
  // Four boxes form a ring around the canteen. Two run along its whole length, 2 * kOuter; the
  // other two are only 2 * kInner long and fill the sides between, so that the corners aren't
  // covered twice. Each is 0.4 metres narrower than the corridor.
  const auto cover = [&zone](Vec3 aside, Vec3 size) {
    auto& part = zone.With<BoxCollider>();
    part.SetTrigger();
    part.SetSize(size);
    part.SetCentre(kCanteen + aside + kUp * 1.5f);
  };
  for (const float side : {-kLane, kLane}) {
    cover({0, 0, side}, {2 * kOuter, 2, kWide - 0.4f});
    cover({side, 0, 0}, {kWide - 0.4f, 2, 2 * kInner});
  }
  return zone;
}

// Seen through any fog.
Ref<Outline> AddGlow(Figure& figure, Colour colour, float pixels = 5) {
  auto& glow = figure.With<Outline>();
  glow.SetTarget({Ref<MeshRenderer>(figure)});
  glow.m_colour = colour;
  glow.m_front = colour.WithAlpha(0.35f);
  glow.m_pixels = pixels;
  // Off at first. The guard's are switched by SetOnDuty, so they show only while he is on duty.
  glow.Enable(false);
  return glow;
}

// --- The ways of the cellmates ---

Dig_WaypointAI& AddStop(const char* name, Vec3 at) {
  auto& stop = AddMark(name, at).object().With<Dig_WaypointAI>();
  stop.CanMove = true;
  stop.m_overrideRandomOffset = 0;
  stop.m_overrideMargins = 0.4f;
  return stop;
}

// From each of them to all others.
void Join(std::initializer_list<Dig_WaypointAI*> stops) {
  // Three stops get 3 * 2 = 6 links. Those they had before stay.
  for (Dig_WaypointAI* from : stops)
    for (Dig_WaypointAI* to : stops)
      if (from != to) from->AddNextWaypoint(*to);
}

// On from the first to the last, and back the same way when it is time to leave.
void Lead(std::initializer_list<Dig_WaypointAI*> stops) {
  // For the stops A, B, C this links A to B and B to C, and the way out leads from C to B to A.
  // The way out of A is left as it was.
  Dig_WaypointAI* before = nullptr;
  for (Dig_WaypointAI* stop : stops) {
    if (before) {
      before->AddNextWaypoint(*stop);
      stop->nextWaypointsGoOut = *before;
    }
    before = stop;
  }
}

// Where a cellmate enters the net. The other stops are reached by the links between them.
struct Ways {
  Ref<Dig_WaypointAI> start, morning, lunch, afternoon, night;
};

Ways AddWays() {
  // Out of the cell, around the hole. Before its door all ways meet.
  auto& wakes = AddStop("Wakes up", {-2.1f, 0, -2.8f});
  auto& aside = AddStop("Past the hole", {-2.1f, 0, 2.6f});
  auto& inside = AddStop("Inside the door", {0, 0, 3.7f});
  auto& outside = AddStop("Before the door", {0, 0, 6.8f});
  wakes.nextWaypointsGoOut = aside;
  aside.nextWaypointsGoOut = inside;
  inside.nextWaypointsGoOut = outside;
  for (auto* from : {&wakes, &aside, &outside}) from->AddNextWaypoint(inside);

  auto& digs = AddStop("Digs", {0, 0, 1.7f});
  auto& left = AddStop("Left", {-2.4f, 0, 3.2f});
  auto& right = AddStop("Right", {2.4f, 0, 3});
  digs.dig = true;
  // Once inside, they change between these three. No plain link leads out of the cell again, only
  // nextWaypointsGoOut.
  for (auto* stop : {&digs, &left, &right}) {
    stop->nextWaypointsGoOut = inside;
    inside.AddNextWaypoint(*stop);
  }
  Join({&digs, &left, &right});

  // At night they sneak to the hole.
  auto& sneaksLeft = AddStop("Sneaks left", {-3.2f, 0, 3.6f});
  auto& sneaksRight = AddStop("Sneaks right", {3.2f, 0, 2.2f});
  for (auto* stop : {&sneaksLeft, &sneaksRight}) {
    stop->crouch = true;
    stop->nextWaypointsGoOut = inside;
    stop->AddNextWaypoint(digs);
  }
  Join({&sneaksLeft, &sneaksRight});
  // From the hole one can go back to the right, and from there to the left or to the hole again.
  digs.AddNextWaypoint(sneaksRight);

  // In the morning they stroll in the corridor, and look what the magpie has.
  auto& west = AddStop("Strolls west", {-6, 0, 7.4f});
  auto& east = AddStop("Strolls east", {5, 0, 7.4f});
  auto& magpie = AddStop("At the magpie's", {7.4f, 0, 6});
  Join({&west, &east});
  magpie.AddNextWaypoint(east);
  // Only this leads to the magpie: her stop is nobody's plain next one. From her the link goes
  // back to the east.
  east.nextWaypointsBuy = magpie;
  for (auto* stop : {&west, &east, &magpie}) stop->nextWaypointsGoOut = outside;

  auto& corner = AddStop("Corner", {kLane, 0, 7});
  auto& gate = AddStop("Gate", {kLane, 0, kCanteen.z});
  auto& canteen = AddStop("Canteen", {5, 0, kCanteen.z});
  auto& cook = AddStop("Queues up", {-4, 0, kCanteen.z - 0.8f});
  auto& eats = AddStop("Eats", {-1, 0, kCanteen.z + 0.9f});
  Lead({&outside, &corner, &gate, &canteen});
  // All ways out end here. From "Eats" the way runs over canteen, gate and corner to this stop.
  outside.nextWaypointsGoOut = nullptr;
  for (auto* stop : {&cook, &eats}) {
    canteen.AddNextWaypoint(*stop);
    stop->nextWaypointsGoOut = canteen;
  }
  Join({&cook, &eats});
  // In the order of the fields. Lunch begins at the corner, on the way to the canteen; the
  // afternoon begins back inside the door.
  return {wakes, west, corner, inside, sneaksLeft};
}

Dig_BotAI& AddCellmate(const char* model, const Ways& ways) {
  // The same place as the stop "Wakes up", at which he starts: if one is moved, the other must
  // follow.
  auto& walk = AddBot<Dig_FollowWaypointsAI>({.model = model, .at = {-2.1f, 0, -2.8f}, .speed = 4.5f});
  Object& body = walk.object();
  // AddCellmates keeps this layer from touching itself, so all three can start at the same place.
  body.SetLayer(kRunnerLayer);
  body.Get<PlinthNormalMovementState>().MeshRoot = nullptr;  // his clip makes him small enough
  auto& figure = *body.FindBelow<Figure>(Search::All);
  {
    const Inside head(body);
    walk.eye = AddMark("Eyes", {0, 1.25f, 0});
  }
  walk.m_currentWaypoint = walk.m_start = ways.start;
  walk.pointMorning = ways.morning;
  walk.pointLunch = ways.lunch;
  walk.pointAfternoon = ways.afternoon;
  walk.pointNight = ways.night;
  auto& mate = body.With<Dig_BotAI>();
  mate.stateMachine = body.Get<PlinthPlayerStateSetup>();
  mate.followWaypoints = walk;
  mate.outlinable = AddGlow(figure, Colours::Sky);
  const Inside hand(figure.Part("right hand"));
  mate.modelShovel = Add<Figure>("Spoon", {.model = "prison_dig/shovel-spoon"}).object();
  return mate;
}

}  // namespace

// This only builds him. He follows the day once Init is called, which needs the player.
Dig_Guard& AddGuard() {
  // Far from all who sell, so that nobody who trades until nightfall has him at his back; beside the duct's end.
  constexpr Vec3 kChair{-kOuter + 1.2f, 0, kNorth - 0.75f};
  // For the figure and for the mark, so that SetPosAndRot later turns him just as he sits at
  // first.
  constexpr float kLooks = 135;
  Add<MeshRenderer>("Chair", {.at = kChair + kUp * 0.3f})
      .Show(Shapes::Box({1.2f, 0.6f, 1.1f}, 0.04f).Paint(kCard.Darker(0.2f), kCard));
  auto& figure = Add<Figure>("Guard", {.model = "prison_dig/guard", .at = kChair, .turn = {0, kLooks, 0}});
  auto& guard = figure.With<Dig_Guard>();
  guard.agent = figure.With<NavAgent>();
  // He gets from 0 to 4.5 metres a second in about 4.5 / 60 = 0.075 seconds, so he is off almost
  // at once when Frame gives him his speed back.
  guard.agent->m_acceleration = 60;
  guard.agent->m_brakes = false;
  guard.myAnim = figure.With<Animator>().Use("character");
  // Only what is on this layer hides the player. He looks through things on others, such as
  // kFenceLayer.
  guard.obstacleMask = LayerMask(kDefaultLayer);
  guard.posRead = AddMark("Reads here", kChair, kLooks);
  // Four corners of the ring, and a fifth post on the side between the last corner and the first.
  // The ring isn't closed, as Patrol turns round at the end and goes back the same way.
  for (const Vec3 post :
       {Vec3(-kLane, 0, -kLane), {-kLane, 0, kLane}, {kLane, 0, kLane}, {kLane, 0, -kLane}, {-5, 0, -kLane}})
    guard.posPatrol.emplace_back(AddMark("Post", kCanteen + post));
  guard.m_zone = AddCorridorZone();

  // What is added from here on hangs on him and walks along. The chair, the marks and the zone had
  // to come before, to stay where they are.
  const Inside inside(figure);
  // It reaches 0.2 + 0.85 = 1.05 metres ahead of him, but only 0.65 behind.
  auto& arms = Add<BoxCollider>("Catches", {.size = {1.5f, 2, 1.7f}, .centre = {0, 1, 0.2f}, .trigger = true});
  arms.With<Dig_DeathTrigger>();
  // Dig_Guard switches this collider off by day and while the player is out of the zone, and with
  // it the catching.
  guard.myCollider = arms;
  guard.walk = Add<AudioSource>("Steps", {.clip = "guard-walks", .loop = true, .minDistance = 5, .maxDistance = 26});
  guard.outlineAble = {AddGlow(figure, Colours::Red)};
  {
    // In braces of its own, so that the lantern's part is left again before the magazine goes into
    // the left hand.
    const Inside grip(figure.Part("lantern"));
    auto& lantern = Add<Figure>("Lantern", {.model = "prison_dig/lantern", .scale = Vec3(1.6f)});
    guard.outlineAble.push_back(AddGlow(lantern, Colours::Yellow, 9));
  }
  const Inside hand(figure.Part("left hand"));
  auto& magazine = Add<MeshRenderer>("Magazine", {.at = {0, -0.3f, 0.25f}, .turn = {-60, 0, 0}});
  magazine.Show(Shapes::Box({0.7f, 0.5f, 0.05f}, 0).Paint(Colours::Pink, Colours::Yellow));
  guard.m_magazine = magazine.object();
  return guard;
}

void AddCellmates(Dig_GameManager& game) {
  for (const Layer others : {kRunnerLayer, kCharacterLayer})
    Physics::NeverTouch(kRunnerLayer, others);  // nobody blocks his door
  game.mapController->posBotDig = AddMark("Cellmates dig here", {0, -1.2f, -1.2f});
  // Laid once and shared: a link added to a stop holds for all three.
  const Ways ways = AddWays();
  for (const char* model : {"cat", "frog", "dino"}) game.mapController->ais.emplace_back(AddCellmate(model, ways));
}

}  // namespace prison
