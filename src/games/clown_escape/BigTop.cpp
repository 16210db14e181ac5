/*
 * Builds the last stretch of the fair along +z, from z 426 to 634: a way and a round tent at roof
 * height, a lift that falls from there, four fire wheels, and the train that flies the player back
 * to the start. The sections share their bounds through the constants below, but the wheels and
 * the train's route stand in plain numbers and must be moved by hand with them. Both rides are set
 * up alike: a trigger box is the station, and the ride on it is given the vehicle, the points of
 * its way, the traveller's place and a camera.
 */
#include "characters/player/OutOfTheWay.h"
#include "engine/animation/ClipPlayer.h"
#include "gameplay/WorldProps.h"
#include "gameplay/doors/DoorOpeners.h"
#include "games/clown_escape/ClownEscapeData.h"
#include "games/clown_escape/Escape_Rides.h"
#include "games/clown_escape/Escape_StageLight.h"
#include "games/clown_escape/FairBuilder.h"

namespace {

constexpr float kHigh = FairBuilder::kRoofs;
constexpr float kArrival = 426, kTent = 447, kLift = 476, kFireWheels = 552, kEnds = 634;  // where they begin

// --- Big top ---

// It begins before whoever comes in, and shows him the way round the ring, to the lift.
void AddLightShow(Visitors& room, Vec3 middle, Vec3 lift) {
  auto& light = Add<Escape_StageLight>("Light show", {.at = middle + Vec3(0, 0, -11)});
  light.m_WaitTime = 0.2f;
  // The first three points lie 11.3 to 11.6 m from the middle, so between the ring at 9 and the
  // tent's wall at 14.5, and all on the side of negative x. The last is where the lift stands. If
  // either radius changes, these offsets have to follow, or the light runs through a wall.
  for (const Vec3 at :
       {middle + Vec3(-2.5f, 0, -11), middle + Vec3(-10.8f, 0, -3.6f), middle + Vec3(-7.8f, 0, 8.6f), lift})
    light._listPoint.emplace_back(AddObject("Light here", {.at = at}).transform());
  light.m_particalConfeti = Add<Particles>("Light's confetti", {.effect = "confetti"});
  const Inside inside(light);
  auto& beam = Add<Figure>("Beam", {.model = "clown_escape/stage-light"});
  beam.SetCastsShadow(false);
  beam.Values().Set(Property::Flash, Colour::Hex(0xFFD75E));  // light has no dark side
  light.m_pointLight = beam.object();
  room.OnCame.Add(light, [&light](Collider&) { light.PlayShow(); });
}

void AddBigTent(FairBuilder& fair) {
  // (476 - 447) / 2 gives a radius of 14.5, which puts the middle at z 461.5. The floor, 29 m
  // long, then reaches exactly from the end of the arrival way to the beginning of the lift's.
  constexpr float kRadius = (kLift - kTent) / 2, kDoor = 2.8f, kRing = 9;
  constexpr Vec3 kMiddle{0, kHigh, kTent + kRadius};
  Add<Platform>("Floor", {.at = kMiddle,
                          .size = {2 * kRadius + 2, 3.4f, 2 * kRadius},
                          .colour = FairBuilder::kCream,
                          .ground = Ground::Sand});
  AddFences({.from = kTent, .to = kLift, .half = kRadius + 1, .height = kHigh});
  for (const float z : {kTent, kLift}) AddGap(z, kDoor, kRadius + 1, kHigh);
  // The two rings leave a lane 5.5 m wide between them, from 9 to 14.5 m off the middle.
  AddRing({.at = kMiddle, .radius = kRadius, .sides = 16, .isTent = true});
  AddRing({.at = kMiddle, .radius = kRing, .sides = 16});
  Add<MeshRenderer>("Ring", {.at = kMiddle + kUp * 0.25f})
      .Show(Shapes::Torus(kRing - 0.2f, 0.3f, 40).Paint(Colour::Hex(0x8A55BE), Colour::Hex(0xF56FB0)), Colours::White);
  AddCarousel(kMiddle);
  // One room serves the cloth, the clown and the light show. It is a metre shorter than the tent,
  // from z 447.5 to 475.5, so it begins just behind the entrance.
  Visitors& room = AddRoom(kMiddle, {2 * kRadius, 3, 2 * kRadius - 1});
  AddCloth(fair, room, "clown_escape/big-top", kMiddle);
  // 11.8 m is about half way between the ring and the wall, (9 + 14.5) / 2 = 11.75, on the side
  // towards the lift.
  AddClown(fair, room, "clown_escape/clown-round", kMiddle + kForward * 11.8f);
  AddLightShow(room, kMiddle, {0, kHigh, kLift + 4.5f});
}

// What falls, with all that belongs to it.
const Figure& AddCabin(Escape_Elevator& ride, Vec3 at) {
  // The part that tips sits 1.6 m up and the cabin hangs 1.6 m below it. The two cancel out, so
  // the cabin still stands at the given place, but turns about its middle instead of its floor.
  constexpr float kMiddle = 1.6f;  // about which it tips
  Object& falls = AddObject("Falls", {.at = at});
  ride.m_vehicle = falls.transform();
  ride.m_camera = AddRideCamera(falls, {0, 4.6f, -7.5f});
  const Inside inside(falls);
  // A child of what falls, but not of what tips: it goes down with the cabin and doesn't tilt with
  // it.
  ride.m_place = AddObject("Stands here", {.at = {0, 0.3f, 0}}).transform();
  ride.Effect = Add<Particles>("Wind", {.effect = "wind", .at = {0, 1, 4}, .turn = {0, 180, 0}, .scale = 2});
  ride._elevator = AddObject("Tips", {.at = kUp * kMiddle}).transform();
  const Inside tips(ride._elevator->object());
  return Add<Figure>("Lift", {.model = "shared/lift", .at = -kUp * kMiddle, .turn = {0, 180, 0}});
}

void AddLift(FairBuilder& fair) {
  constexpr float kHalf = 5, kLong = 9;
  // Half of the 9 m way, so the lift stands in its middle, at z 480.5.
  constexpr Vec3 kStands{0, kHigh, kLift + 4.5f}, kLands{0, 0, 548};
  AddWay({.from = kLift, .to = kLift + kLong, .half = kHalf, .height = kHigh, .colour = FairBuilder::kLilac});
  // Closes the far end of the platform at z 485, which leaves the lift as the way on.
  AddFence({-kHalf, kHigh - 3, kLift + kLong}, {kHalf, kHigh + 4.6f, kLift + kLong});

  auto& station = Add<BoxCollider>("Way in", {.at = kStands + kUp, .size = {2.4f, 2, 2}, .trigger = true});
  auto& ride = station.With<Escape_Elevator>();
  ride.m_station = station.With<Visitors>();
  ride.m_way = {kStands, kLands};
  ride.m_seconds = kClownEscape->fallSeconds;
  ride.m_sound = "rope-rides";
  ride.m_pose = "falling";
  ride.m_checkPointManager = fair.course;
  const Figure& cabin = AddCabin(ride, kStands);
  fair.Task(station.object(), "Round the ring, to the lift!");

  // The door belongs to the station, which stays, while its leaves are parts of the cabin and
  // travel with it.
  auto& doors = station.With<Door>();
  doors.leaves = {{.part = cabin.Part("left door").transform(), .slide = {-1.1f, 0, 0}},
                  {.part = cabin.Part("right door").transform(), .slide = {1.1f, 0, 0}}};
  // Centred at z 476.8 and 5.6 m long, it reaches from 474 to 479.6, and the station's box begins
  // at 479.5. The doors are thus open for whoever walks up, and he leaves this reach almost as he
  // enters the station. Moving or resizing one of the boxes means checking the other.
  auto& opens = AddReach(kStands + Vec3(0, 1, -3.7f), {9, 2, 5.6f}).With<SwingDoor>();
  opens.door = doors;
  opens.m_openSeconds = 0.1f;  // shut as soon as he is inside
}

void AddArrival(FairBuilder& fair) {
  AddWay({.from = kArrival, .to = kTent, .half = 5, .height = kHigh, .colour = FairBuilder::kLilac});
  fair.NextFlag();
}

// --- Fire wheels ---

void AddFireWheel(float z, bool toTheLeft) {
  constexpr float kMiddle = 3.7f, kTurn = 8;
  // The figure is turned half round for the other direction. The spin about its own z stays the
  // same, but seen along the way it then runs the opposite way.
  auto& wheel =
      Add<Figure>("Fire wheel",
                  {.model = "clown_escape/fire-wheel", .at = {0, kMiddle, z}, .turn = {0, toTheLeft ? 180.0f : 0, 0}});
  wheel.With<OutOfTheWay>().m_radius = 1;
  auto& turns = wheel.Part("wheel").With<SpinAnimator>();
  turns.m_rotateZ = true;
  turns.m_timeDuration = kTurn;
  for (const char* flame : {"flame 1", "flame 2", "flame 3", "flame 4"})
    MakeDeadly(wheel.Part(flame), {0.9f, 1.7f, 0.7f}, {0, 3, 0});
  Add<AudioSource>("Burns", {.clip = "fire-burns",
                             .loop = true,
                             .playing = true,
                             .minDistance = 5,
                             .maxDistance = 25,
                             .at = {0, kMiddle, z}});
}

void AddFireWheels(FairBuilder& fair) {
  constexpr float kHalf = 5, kNarrow = 2.2f, kFrom = 566, kTo = 606;
  AddWay({.from = kFireWheels, .to = kFrom, .half = kHalf, .colour = FairBuilder::kMint});
  AddWay({.from = kFrom, .to = kTo, .half = kNarrow, .colour = FairBuilder::kCream});
  AddWay({.from = kTo, .to = kEnds, .half = kHalf, .colour = FairBuilder::kPink});
  for (const float z : {kFrom, kTo}) AddGap(z, kNarrow, kHalf);
  for (const float z : {kFireWheels, kEnds}) AddFence({-kHalf, -3, z}, {kHalf, 4.6f, z});
  fair.NextFlag();
  bool toTheLeft = false;
  // The flag is flipped before it is passed on, so the wheels get true, false, true, false and
  // neighbours turn against each other. They stand 10 m apart, the outer ones 5 m from the ends of
  // the narrow way.
  for (const float z : {571.0f, 581.0f, 591.0f, 601.0f}) AddFireWheel(z, toTheLeft = !toTheLeft);
}

// --- The last train ---

// It flies back over all that he has come through, and lands where he began. There a trophy stands by then.
void AddLastTrain(FairBuilder& fair) {
  constexpr Vec3 kStation{0, 0, 620};
  auto& train =
      Add<Figure>("Last train", {.model = "clown_escape/ghost-train-car", .at = kStation, .scale = Vec3(1.3f)});
  train.With<ClipPlayer>().Use("drive");
  fair.Task(train.object(), "Past the fire wheels, to the last train!");

  auto& station = Add<BoxCollider>("Last station", {.at = kStation + kUp, .size = {3.4f, 2, 4.4f}, .trigger = true});
  auto& ride = station.With<Escape_WinRide>();
  ride.m_station = station.With<Visitors>();
  ride.m_vehicle = train.transform();
  // A part of the car, so that the traveller's place moves and turns with it.
  ride.m_place = train.Part("seat").transform();
  ride.m_pose = "seated";
  // The first point is the station itself, so the car sets off without a jump. It climbs to 34 m
  // at z 520 and comes down to the ground at z -1, 6 m before the trophy.
  ride.m_way = {kStation,       {0, 1, 630},   {14, 14, 640},  {26, 26, 600}, {10, 34, 520},
                {-14, 32, 440}, {-4, 24, 350}, {-8, 28, 260},  {10, 26, 170}, {9, 20, 90},
                {6, 13, 30},    {-5, 6, -14},  {0, 1.6f, -10}, {0, 0, -1}};
  ride.m_seconds = kClownEscape->lastTrainSeconds;
  ride.m_checkPointManager = fair.course;
  ride.m_camera = AddRideCamera(train.object(), {0, 3.2f, -6});
  ride.m_winPopup = fair.screen.winPopup;

  Object& trophy = AddObject("Trophy", {.at = {0, 0, 5}});
  {
    const Inside inside(trophy);
    Add<MeshRenderer>("Podium", {.at = kUp * 0.2f}).Show(Shapes::Cylinder(1.6f, 0.4f, 0.05f, 32), Colours::White);
    Add<Figure>("Cup", {.model = "trophy", .at = kUp * 0.4f, .turn = {0, 180, 0}, .scale = Vec3(2.4f)});
    Add<Particles>("Sparkle", {.effect = "sparkle", .at = kUp * 2.4f, .scale = 2, .plays = true});
  }
  // Hidden only after its children are made. It stands at z 5, near where the course begins, and
  // would otherwise be in sight from the first step; the ride gets a reference to it.
  trophy.SetActive(false);
  ride.m_trophy = trophy;
}

}  // namespace

// The sections follow the order in which they are walked. NextFlag is told no place or number, so
// changing the order of these calls would change which flag belongs to which section.
void AddBigTop(FairBuilder& fair) {
  OutOfReach(fair, AddArrival);
  AddBigTent(fair);
  OutOfReach(fair, AddLift);
  OutOfReach(fair, AddFireWheels);
  OutOfReach(fair, AddLastTrain);
}
