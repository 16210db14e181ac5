/*
 * Builds a leg of three fading panes, a ledge with a lever, and a room whose pad teleports to the
 * next island. The room's active state steers the rest: it decides whether the lever can be pulled
 * and whether bots may go on to the pad. The player and the bots are carried by separate
 * components on the pad, but to the same place.
 */
#include "characters/Layers.h"
#include "characters/player/SeenThrough.h"
#include "core/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "gameplay/machines/CustomFade.h"
#include "games/obby_course/CourseBuilder.h"
#include "games/obby_course/Obby_RoomToggle.h"
#include "games/obby_course/Obby_Teleporter.h"
#include "props/course/OpenWhile.h"

namespace {

// The next leg begins 30 m further on and 3 m to the right (x 17.5 against 14.5), hence this 30
// and kAside. If that leg moves, both have to follow.
constexpr float kEnd = 30 - CourseBuilder::kEdge;  // where the next island begins
constexpr float kAside = 3;                        // it lies a bit to the right
constexpr float kLedge = 17.9f, kLedgeDeep = 3;
// The room begins where the ledge ends, at 17.9 + 1.5 = 19.4, and stops half a metre short of the
// next island.
constexpr float kRoom = kLedge + kLedgeDeep / 2, kDeep = kEnd - 0.5f - kRoom, kWide = 7;
constexpr float kPad = kRoom + 4.2f;

// Bots go the same way as the player.
class TakesBots : public Component {
 public:
  Ref<Transform> m_to;

 protected:
  void TriggerEntered(Collider& other) override {
    auto* follows = other.HasTag(kBotTag) ? other.Find<BotFollowWaypointsState>() : nullptr;
    if (!follows) return;
    PlayerSpawnReset::TeleportMotor(other.Get<CharacterMotor>(), *m_to);
    // The trigger's edge is 1.3 m from the pad's middle, but the waypoint there counts as reached
    // only within 0.3 m. Without this step the bot would still head for the pad that it has just
    // left.
    follows->AdvanceWaypoint();
  }
};

// Nobody sees a way past its walls but the pad, and no wall hides him: it is small, and he arrives right behind it.
Object& AddRoom() {
  // The side walls stand at 3.65 m from the middle and are 0.4 m thick, so their inner faces, at
  // 3.45, overlap the floor's edge at 3.5 and leave no slit.
  constexpr float kHigh = 5, kThick = 0.4f, kMiddle = kRoom + kDeep / 2, kSide = (kWide + kThick - 0.1f) / 2;
  Object& room = AddObject("Room");
  const Inside inside(room);
  Add<Platform>("Floor", {.at = {kAside, 0, kMiddle}, .size = {kWide, 0.6f, kDeep}, .colour = Colours::Cloud});
  const auto wall = [](Vec3 at, Vec2 size, float yaw) {
    auto& stands = Add<Platform>(
        "Wall", {.at = at, .size = {size.x, size.y, kThick}, .colour = Colours::Violet, .turn = {0, yaw, 0}});
    stands.object().SetLayer(kFenceLayer);
    stands.With<SeenThrough>();
  };
  wall({kAside, kHigh, kRoom + kDeep - kThick / 2}, {kWide + kThick, kHigh}, 0);
  // Higher by the floor's 0.6 m, so that they also cover its sides.
  for (const float side : {-kSide, kSide}) wall({kAside + side, kHigh, kMiddle}, {kDeep, kHigh + 0.6f}, 90);
  return room;
}

void AddPad(Transform& to) {
  constexpr float kRadius = 1.3f, kHigh = 0.12f;
  auto& pad = Add<BoxCollider>(
      "Pad", {.at = {kAside, 0, kPad}, .size = {2 * kRadius, 2, 2 * kRadius}, .centre = kUp, .trigger = true});
  auto& relay = pad.With<Obby_PlayerEnterRelay>();
  pad.With<Obby_Teleporter>().m_teleportLocation = to;
  pad.With<TakesBots>().m_to = to;
  const Inside inside(pad);
  Add<MeshRenderer>("Disc").Show(Shapes::Cylinder(kRadius, kHigh, 0.05f, 32).Move({0, kHigh / 2, 0}), Colours::Usable);
  Add<Particles>("Glitter", {.effect = "sparkle", .at = {0, 1, 0}, .plays = true});
  auto& burst = Add<Particles>("Burst", {.effect = "vanish"});
  // The burst is played at the far end, where the player arrives, not at the pad.
  relay.TriggerAction.Add(burst, [&burst, to = Ref(to)] {
    burst.PlayAt(to->Position() + kUp);
    AudioManager::Play("teleport");
  });
}

}  // namespace

// Panes that give way, and at their end nothing but a lever: with it comes a room, and in it a pad that leads on.
void AddHiddenRoom(CourseBuilder& course) {
  std::vector<Ref<MeshRenderer>> panes;
  WaypointNode& before = course.Via({0, 0, CourseBuilder::kEdge - 0.9f});
  for (int i = 0; i < 3; ++i) {
    const auto step = static_cast<float>(i);
    const Vec3 at{0.7f * (step + 1), 0, 6 + 4 * step};
    panes.emplace_back(course.FadingStone<CustomFade>(at, {3.2f, 2.8f}, Colours::Sky).Get<MeshRenderer>());
  }
  // Bots wait on the island until no pane is faded. A pane whose fade was never set counts as
  // whole, as 1 is the default.
  before.With<OpenWhile>().m_condition = [panes] {
    return std::ranges::all_of(panes, [](const auto& pane) { return pane->Values().Float(Property::Fade, 1) == 1; });
  };
  course.Stone({kAside, 0, kLedge}, {5, kLedgeDeep}, Colours::Cloud);
  Object& room = AddRoom();
  const auto isThere = [room = Ref(room)] { return room->ActiveSelf(); };
  WaypointNode& onPad = course.Via({kAside, 0, kPad}, isThere);
  onPad.m_overrideRandomOffset = 0.2f;
  onPad.m_overrideMargins = 0.3f;  // well inside

  auto& lever = Add<EventInteract>("Lever", {.at = {kAside + 1.7f, 0, kLedge + 0.6f}});
  lever.nameIndicator = "Pull";
  // Once the room is there, the lever has nothing left to do.
  lever.CheckCanEnter = [isThere] { return !isThere(); };
  lever.With<Obby_RoomToggle>().m_room = room;
  {
    const Inside inside(lever);
    auto& pulled = Add<Figure>("Look", {.model = "shared/lever"}).With<ClipPlayer>().Use("lever-pull", false);
    lever.InteractAction.Add(pulled, [&pulled] {
      pulled.Restart();
      AudioManager::Play("lever");
    });
  }
  // The pad and its destination belong to the room, so that they come and go with it.
  const Inside inside(room);
  AddPad(AddObject("Beyond", {.at = {kAside, 0.05f, kEnd + 1.1f}}).transform());
}
