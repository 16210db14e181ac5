#include "core/Utils_UIController.h"
#include "engine/animation/ClipPlayer.h"
#include "games/clown_escape/ClownEscapeData.h"
#include "games/clown_escape/Escape_FeatureTrap.h"
#include "games/clown_escape/Escape_Rides.h"
#include "games/clown_escape/FairBuilder.h"

namespace {

constexpr float kHigh = FairBuilder::kRoofs;
constexpr Colour kCandy = Colour::Hex(0xFF86BE);
constexpr float kHall = 196, kStairs = 222, kDeck = 230, kTrackEnds = 372, kArrival = 426,
                kBigTop = 447;  // where they begin

// A pad that is stepped on: see Escape_FeatureTrap.
void AddPad(const char* model, Tag tag, Vec3 at, Vec3 size, Vec3 scale) {
  auto& pad = Add<Figure>("Pad", {.model = model, .at = at, .scale = scale});
  pad.object().SetTag(tag);
  auto& reach = pad.With<BoxCollider>();
  reach.SetSize(size / scale);
  reach.SetCentre(kUp * (size.y / scale.y / 2));
  reach.SetTrigger();
}

// --- Shelves ---

// Each is as high as nobody jumps without the pad.
void AddShelves(float half) {
  constexpr int kCount = 3;
  constexpr float kDepth = (kDeck - kStairs) / kCount, kStep = kHigh / (kCount + 1), kWide = 3.4f;
  for (int i = 0; i < kCount; ++i) {
    const float top = kStep * static_cast<float>(i + 1), z = kStairs + kDepth * (static_cast<float>(i) + 0.5f);
    Add<Platform>("Cupboard", {.at = {0, top, z},
                               .size = {2 * half, top + 3.4f, kDepth},
                               .colour = FairBuilder::kCream,
                               .ground = Ground::Boards});
    AddStripes({0, top - kStep, z - kDepth / 2}, {2 * half, kStep}, i % 2 ? Colour::Hex(0xB58BF0) : kCandy);
    for (const float x : {-1.0f, 0.0f, 1.0f})
      Add<Figure>("Shelf", {.model = "clown_escape/shelf",
                            .at = {x * 1.5f * kWide, top - 0.52f, z - kDepth / 2 + 0.1f},
                            .turn = {0, 180, 0}});
  }
}

void AddHall(FairBuilder& fair) {
  constexpr float kHalf = 9, kFrom = 203;
  constexpr Vec3 kMiddle{0, 0, 213.5f};
  fair.NextFlag();
  fair.Onward("Onto the jump pad, then up the shelves!");
  Add<Platform>("Floor", {.at = {0, 0, (kHall + kStairs) / 2},
                          .size = {2 * kHalf, 3.4f, kStairs - kHall},
                          .colour = FairBuilder::kPink,
                          .ground = Ground::Boards});
  AddStripes({0, -3.4f, kHall - 0.02f}, {2 * kHalf, 3.35f});
  for (const float side : {-kHalf, kHalf}) {
    Add<RoomWall>(
        "Wall",
        {.at = {side, 0, (kFrom + kDeck) / 2}, .yaw = 90, .length = kDeck - kFrom, .colour = Colour::Hex(0xE58BC0)});
    AddFence({side, -3, kHall}, {side, kHigh + 4.6f, kDeck});
  }
  AddGap(kHall, 6, kHalf);
  AddFences({.from = kHall, .to = kFrom, .half = kHalf});
  AddFence({-kHalf, 4.2f, kFrom}, {kHalf, kHigh + 4.6f, kFrom});
  AddFence({-kHalf, kHigh + 4.6f, kFrom}, {kHalf, kHigh + 4.8f, kDeck});
  AddCarousel(kMiddle, 0.8f);
  AddRing({.at = kMiddle, .radius = 4.1f});
  AddPad("jump-pad", Escape_FeatureTrap::kJumpPad, {0, 0, 206}, {4, 1, 2.6f}, {2.4f, 0.5f, 1.6f});
  AddShelves(kHalf);
  AddClown(fair, AddRoom({0, 0, (kFrom + kStairs) / 2}, {2 * kHalf, 2, kStairs - kFrom}), "clown_escape/clown-tall",
           {0, 0, kStairs - 2.4f});
}

// --- Track ---

void AddTrack(FairBuilder& fair) {
  constexpr float kHalf = 5;
  const struct {
    float from, to;
  } pieces[] = {{kDeck, 264}, {273, 291}, {301, 319}, {330, kTrackEnds}};  // 9, 10 and 11 m apart
  fair.NextFlag();
  fair.Onward("Onto the arrows! Jump the gaps!");
  for (const auto& [from, to] : pieces)
    AddWay({.from = from, .to = to, .half = kHalf, .height = kHigh, .colour = FairBuilder::kCream, .isFenced = false});
  AddFences({.from = kDeck, .to = kTrackEnds, .half = kHalf, .height = kHigh});
  AddGap(kDeck, kHalf, 9, kHigh);
  for (const float x : {-3.2f, 0.0f, 3.2f})
    AddPad("shared/speed-pad", Escape_FeatureTrap::kSpeedPad, {x, kHigh, 244}, {3.2f, 1, 4}, kOne);
}

// --- Ghost train ---

// What the train runs on, through these points.
void AddRails(const std::vector<Vec3>& way) {
  constexpr float kApart = 1.6f, kGauge = 0.8f;
  MeshData rails;
  for (std::size_t i = 1; i < way.size(); ++i) {
    const Vec3 along = way[i] - way[i - 1];
    const Quat turn = LookRotation(along);
    const float length = Length(along);
    const auto add = [&](MeshData piece, Vec3 at) { rails.Add(piece.Turn(turn).Move(way[i - 1] + turn * at)); };
    for (const float x : {-kGauge, kGauge})
      add(Shapes::Box({0.14f, 0.14f, length + 0.1f}, 0).Paint(Colour::Hex(0x5B2A86)), {x, 0, length / 2});
    for (float z = 0; z < length; z += kApart)
      add(Shapes::Box({2.4f, 0.12f, 0.4f}, 0).Paint(Colour::Hex(0xFFEBD6)), {0, -0.12f, z});
  }
  Add<MeshRenderer>("Rails").Show(std::move(rails), Colours::White);
}

void AddGhostTrain(FairBuilder& fair) {
  constexpr float kHalf = 5, kStation = 364;
  fair.NextFlag();
  AddFences({.from = kTrackEnds, .to = kArrival, .half = kHalf, .height = kHigh});
  const std::vector<Vec3> way{
      {0, kHigh, kStation},    {0, kHigh, 370}, {-1.5f, kHigh + 2.4f, 380},          {1.5f, kHigh - 1.5f, 395},
      {-1.5f, kHigh + 2, 410}, {0, kHigh, 424}, {0, kHigh, FairBuilder::kFlags[8].z}};
  AddRails(way);

  auto& train = Add<Figure>("Train", {.model = "clown_escape/ghost-train-car", .at = way.front(), .scale = Vec3(1.2f)});
  train.With<ClipPlayer>().Use("drive");
  fair.Task(train.object(), "All aboard the ghost train!");
  auto& station = Add<BoxCollider>("Station", {.at = way.front() + kUp, .size = {3, 2, 4}, .trigger = true});
  auto& ride = station.With<Escape_CarryRide>();
  ride.m_station = station.With<Visitors>();
  ride.m_vehicle = train.transform();
  ride.m_place = train.Part("seat").transform();
  ride.m_pose = "seated";
  ride.m_way = way;
  ride.m_seconds = kClownEscape->ghostTrainSeconds;
  ride.m_checkPointManager = fair.course;
  ride.m_camera = AddRideCamera(train.object(), {0, 3.4f, -5.5f});
  auto& offer = fair.screen.shared.popups->AddPopup<SkipPopup>();
  offer.object().FindBelow<Dialog>(Search::All)->Title()->SetText("A clown is next!");
  offer.m_respawnButton->SetText("I dare");
  offer.m_skipButton->OnClick.Add(fair.course, [&course = fair.course] {
    if (Utils_UIController::on_off_reward_button()) course.TeleportPlayerToNextCheckpoint();
  });
  ride.m_offer = offer;
}

}  // namespace

void AddRoofs(FairBuilder& fair) {
  AddHall(fair);
  OutOfReach(fair, AddTrack);
  OutOfReach(fair, AddGhostTrain);
}
