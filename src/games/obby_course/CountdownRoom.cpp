#include "engine/interface/Canvas.h"
#include "games/obby_course/CourseBuilder.h"
#include "games/obby_course/Obby_RespawnCountdown.h"
#include "games/obby_course/Obby_Teleporter.h"

namespace {

constexpr float kStart = CourseBuilder::kEdge, kEnd = 29 - CourseBuilder::kEdge, kLength = kEnd - kStart;
constexpr float kMiddle = (kStart + kEnd) / 2;
constexpr float kWidth = 9, kDoor = 6.2f, kDeep = 2.4f, kWall = 3.2f;
constexpr float kPlate = kStart + 1.7f;

// The doors lead onto the islands, and nowhere else: who is too slow would come back at the start of the course.
void AddWalls() {
  for (const float side : {-1.0f, 1.0f}) {
    Add<Platform>("Wall", {.at = {side * (kWidth / 2 + 0.3f), kWall, kMiddle},
                           .size = {0.6f, kWall + kDeep + 0.6f, kLength},
                           .colour = Colours::Purple});
    for (const float door : {kStart + 0.3f, kEnd - 0.3f})
      Add<Platform>("Doorpost", {.at = {side * (kWidth + kDoor + 0.8f) / 4, kWall - 0.01f, door},
                                 .size = {(kWidth - kDoor + 0.8f) / 2, kWall, 0.6f},
                                 .colour = Colours::Purple});
  }
  Add<Platform>("Floor", {.at = {0, -kDeep, kMiddle}, .size = {kWidth, 0.6f, kLength}, .colour = Colours::Violet});
  Add<Platform>("Way in", {.at = {0, 0, kStart + 1.6f}, .size = {kWidth, kDeep, 3.2f}, .colour = Colours::Purple});
  Add<Platform>("Way out", {.at = {0, 0, kEnd - 1}, .size = {kWidth, kDeep, 2}, .colour = Colours::Purple});
}

Obby_PlayerEnterRelay& AddPlayerTrigger(const char* name, Vec3 at, Vec3 size) {
  return Add<BoxCollider>(name, {.at = at, .size = size, .trigger = true}).With<Obby_PlayerEnterRelay>();
}

}  // namespace

// Steps that are there only while the clock runs.
void AddCountdownRoom(CourseBuilder& course) {
  AddWalls();
  Ref<Text> digits;
  auto& board = Add<Canvas>("Clock board", {.order = -4}, [&] {
    digits = Add<Text>({.at = At::Top(150), .textSize = 130, .colour = Colours::White});
  });
  auto& clock = Add<Obby_RespawnCountdown>("Clock");
  clock.m_countdownText = digits;
  clock.m_countdownTextParent = board.object();
  clock.m_duration = 12;
  clock.m_checkpointManager = course.manager;
  clock.m_respawnPos = course.checkpoint->transform();
  board.object().SetActive(false);
  clock.object().SetActive(false);

  Add<MeshRenderer>("Plate", {.at = {0, 0.02f, kPlate}})
      .Show(Shapes::Cylinder(1.1f, 0.12f, 0.05f, 40), Colours::Usable);
  AddPlayerTrigger("On the plate", {0, 0.3f, kPlate}, {2.4f, 0.6f, 2}).TriggerAction.Add([clock = Ref(clock)] {
    clock->StartCountdown();
  });
  // Who misses a step begins anew before the plate, and sees it: in the pit he would only see its wall.
  AddPlayerTrigger("In the pit", {0, 0.5f - kDeep, kMiddle}, {kWidth, 1, kLength})
      .With<Obby_Teleporter>()
      .m_teleportLocation = course.checkpoint->transform();
  // The clock must not run on: at its end the player would come back at the start.
  const auto stop = [clock = Ref(clock)] { clock->object().SetActive(false); };
  AddPlayerTrigger("Out", {0, 1.5f, kEnd - 0.8f}, {kWidth, 3, 1.6f}).TriggerAction.Add(stop);
  AddPlayerTrigger("Back on the island", {0, 1.5f, 0}, {Checkpoint::kSize, 3, Checkpoint::kSize})
      .TriggerAction.Add(stop);

  const Inside inside(clock);
  for (int i = 0; i < 5; ++i)
    course.Stone({i % 2 ? -1.0f : 1.0f, 0, 9.2f + 3 * static_cast<float>(i)}, {2, 1.7f}, Colours::Cloud);
}
