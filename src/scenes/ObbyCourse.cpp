/*
 * Builds the whole obstacle course in code, with its player, bots, screen and surroundings. The
 * scene goes through `kLegs`; for each leg it opens a turned parent object, adds a checkpoint and
 * calls the builder, so a builder can work as if its leg ran straight along z. A `Course` goes
 * from builder to builder and carries the present checkpoint and the chain of waypoints. The bots
 * come last, since they need the waypoint at which each leg starts. What the builders hook up,
 * such as lights, clock and goal, then runs through trigger callbacks.
 */
#include "characters/FaceCamera.h"
#include "characters/FaceMotorVelocity.h"
#include "characters/Parkour_DeathEvent.h"
#include "characters/PlayerRig.h"
#include "core/ParticleManager.h"
#include "core/PersistentAppRoot.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Billboard.h"
#include "engine/graphics/Surroundings.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/TriggerRelay.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/BigFanReceive.h"
#include "gameplay/ConveyorReceive.h"
#include "gameplay/FadingPlatform.h"
#include "gameplay/FanReceive.h"
#include "gameplay/JumpForceReceive.h"
#include "gameplay/MovingPlatform.h"
#include "gameplay/RotatingPlatform.h"
#include "gameplay/WinPopup.h"
#include "modes/obby/FadePlatform.h"
#include "modes/obby/ObbyBot.h"
#include "modes/obby/Obby_PlayerStateController.h"
#include "modes/obby/Obby_RespawnCountdown.h"
#include "modes/obby/Obby_TrafficLight.h"
#include "modes/obby/PlayerSpawnReset.h"
#include "scenes/Belt.h"
#include "scenes/BlowingFan.h"
#include "scenes/Checkpoint.h"
#include "scenes/Island.h"
#include "scenes/LiftingFan.h"
#include "scenes/Platform.h"
#include "scenes/Sea.h"
#include "scenes/SpringPad.h"
#include "scenes/Truss.h"
#include "ui/HomeMenuButtons.h"
#include "ui/UIController.h"

// Seven legs around a tower that can be seen from everywhere. Each is built along its own z, from the middle of the
// island on which it begins, and each shows an obstacle alone before it is combined with others.

namespace {

constexpr float kEdge = Checkpoint::kSize / 2;  // where an island ends

// Lives only while the scene is being built, so callbacks that run later keep a `Ref` to what they
// need and not the course itself.
struct Course {
  Obby_CourseManager& manager;
  WinPopup& popup;
  Ref<Checkpoint> checkpoint{};  // at which the present leg begins
  // Carried over from leg to leg, so that the waypoints form one chain from the first island to
  // the finish.
  Ref<WaypointNode> last{};
  std::vector<Ref<WaypointNode>> starts{};  // of the legs

  // Bots go from each place to the next.
  WaypointNode& Via(Vec3 at) {
    // `at` is in the coordinates of whatever parent is open at the moment, in most cases the leg.
    auto& node = Add<WaypointNode>("Waypoint", {.at = at});
    node.CanMove = true;
    node.m_overrideRandomOffset = 0.4f;
    // The first waypoint of the course has none before it.
    if (last) last->AddNextWaypoint(node);
    last = node;
    return node;
  }
  // Adds a waypoint as well as the platform, so a stone must be added in the order in which it is
  // walked. `size` is width and depth.
  Platform& Stone(Vec3 at, Vec2 size, Colour colour) {
    Via(at);
    return Add<Platform>("Stone", {.at = at, .size = {size.x, 0.6f, size.y}, .colour = colour});
  }
  Platform& Ferry(Vec3 at, Vec2 size, Vec3 way, float speed, float wait) {
    // A ferry that goes forwards gets a waypoint at both ends of its way. One that goes sideways
    // is only crossed, so it gets a single one halfway: from x -3 with a way of 6, that is x 0.
    if (way.z > 0) {
      Via(at);
      Via(at + way);
    } else {
      Via(at + way * 0.5f);
    }
    auto& ferry = Add<Platform>("Ferry", {.at = at, .size = {size.x, 0.6f, size.y}, .colour = Colours::Moving});
    ferry.With<Mover>();
    auto& moves = ferry.With<MovingPlatform>();
    moves.m_useSelfAsStart = moves.m_useOffset = true;
    // The way is given along the leg, but legs are turned; without this, a ferry in a turned leg
    // would move in the wrong direction.
    moves.m_offset = ferry.transform().DirectionToWorld(way);
    moves.m_moveSpeed = speed;
    moves.m_waitTime = wait;
    moves.m_moveEase = Ease::InOutSine;
    return ferry;
  }
};

// --- The legs ---

void AddStones(Course& course) {
  course.Stone({0, 0, 7}, {3.4f, 3}, Colours::Mint);
  course.Stone({1.2f, 0, 12.5f}, {3.4f, 3}, Colours::Mint);
  course.Stone({-1.2f, 0, 18.5f}, {3.4f, 3}, Colours::Mint);
  for (int i = 1; i <= 3; ++i) {
    const auto step = static_cast<float>(i);
    // Each step is 1 m higher and 3.8 m further: the first is at z 22.7 and the third at height 3
    // and z 30.3.
    course.Stone({0, step, 18.9f + 3.8f * step}, {3.4f, 2.6f}, Colours::Teal);
  }
  // Leads back down from the last step: 7.7 m at 23 degrees falls by 3 m and covers about 7.1 m of
  // ground. It adds no waypoint, so the next one after the top step is the island beyond.
  Add<Platform>("Slide",
                {.at = {0, 1.5f, 35}, .size = {3.4f, 0.5f, 7.7f}, .colour = Colours::Yellow, .turn = {23, 0, 0}});
}

void AddFerries(Course& course) {
  course.Ferry({0, 0, 5.9f}, {4, 4}, {0, 0, 8.1f}, 3.5f, 1.2f);
  course.Stone({0, 0, 17.9f}, {3.4f, 3}, Colours::Sky);
  course.Ferry({-3, 0, 23}, {3.4f, 3}, {6, 0, 0}, 2.5f, 0.4f);
  // Crossing 6 m at 2.5 takes 2.4 seconds, and 2.8 with the wait. Half of that as a delay keeps
  // this ferry out of step with the one before it.
  course.Ferry({-3, 0, 28}, {3.4f, 3}, {6, 0, 0}, 2.5f, 0.4f).Get<MovingPlatform>().m_startDelay = 1.4f;
  course.Stone({0, 0, 33.1f}, {3.4f, 3}, Colours::Sky);

  auto& wheel = Add<RotatingPlatform>("Wheel", {.at = {0, 0, 41.6f}});
  // Added before `inside` opens the wheel, so the waypoint stays with the leg and does not turn.
  course.Via({0, 0, 41.6f});
  wheel.With<Mover>();
  wheel.m_rotateTime = 1.2f;
  wheel.m_startDelay = 1.4f;
  wheel.m_rotateEase = Ease::InOutSine;
  const Inside inside(wheel);
  Add<Platform>("Arm", {.size = {2.6f, 0.6f, 11}, .colour = Colours::Moving});
  // Slightly lower and thinner than the first arm, so that their faces do not lie in one plane
  // where they cross, which would flicker.
  Add<Platform>("Arm", {.at = {0, -0.01f, 0}, .size = {11, 0.58f, 2.6f}, .colour = Colours::Moving});
}

void AddVanishing(Course& course) {
  for (int i = 0; i < 3; ++i) {
    auto& blinks =
        course.Stone({0, 0, 6.5f + 4.6f * static_cast<float>(i)}, {3.2f, 3}, Colours::Violet).With<FadingPlatform>();
    // All three get the same times and the same delay, so they come and go together.
    blinks.m_duration = 1.5f;
    blinks.m_waitDelay = 1.5f;
    blinks.m_startDelay = 3;
  }
  course.Stone({0, 0, 20}, {3.4f, 2.8f}, Colours::Purple);
  for (int i = 0; i < 6; ++i) {
    // The tiles change sides, starting on the left. They are 2.2 deep and 2.3 apart, which leaves
    // only 0.1 between them along the way.
    const float side = i % 2 ? 0.7f : -0.7f;
    auto& tile = course.Stone({side, 0, 23.9f + 2.3f * static_cast<float>(i)}, {2.8f, 2.2f}, Colours::Pink);
    auto& fades = tile.With<FadePlatform>();
    // Taken before the second box is added, while the solid one is the only `BoxCollider` on the
    // tile.
    fades.m_mainCollider = tile.Get<BoxCollider>();
    auto& feet = tile.With<BoxCollider>();
    // Ends 0.1 inside the tile on each side, so touching its rim from beside does not count as
    // standing on it.
    feet.SetSize({2.6f, 0.4f, 2});
    feet.SetTrigger();
    fades.m_triggerCollider = feet;
  }
}

// A trigger across the way. It is 12 wide, more than the road with its 8, so nobody on the road
// gets past beside it.
TriggerRelay& AddGate(const char* name, float z) {
  auto& box = Add<BoxCollider>(name, {.at = {0, 2, z}});
  box.SetSize({12, 4, 1});
  box.SetTrigger();
  return box.With<TriggerRelay>();
}

void AddTrafficLane(Course& course) {
  // 37 is the distance to the next island: `kLegs` has this leg at z 94 and the next at z 57. The
  // road fills the space between the two edges, so it must change along with that table.
  constexpr float kEnd = 37 - kEdge, kWidth = 8;
  constexpr Vec3 kMiddle{0, 0, (kEdge + kEnd) / 2};
  // Shared by the kerbs, the lamp and the traffic light, so one change of this material shows on
  // all of them.
  const MaterialRef light = Material::Make({.colour = Colours::Green, .glow = 1});
  Add<Platform>("Road", {.at = kMiddle, .size = {kWidth, 0.6f, kEnd - kEdge}, .colour = Colours::Slate});
  // Dashes of 2 m with gaps of 2 m, raised by 0.01 so that they do not flicker against the road.
  for (float z = kEdge + 2; z < kEnd; z += 4)
    Add<MeshRenderer>("Line", {.at = {0, 0.01f, z}}).Show(Shapes::Plane({0.3f, 2})).SetCastsShadow(false);
  for (const float side : {-1.0f, 1.0f}) {
    auto& kerb = Add<BoxCollider>("Kerb", {.at = kMiddle + Vec3(side * (kWidth / 2 - 0.2f), 0.3f, 0)});
    kerb.SetSize({0.4f, 0.6f, kEnd - kEdge});
    kerb.With<MeshRenderer>().Show(Shapes::Box(kerb.Size())).SetMaterial(light);
  }
  const struct {
    const char* model;
    float x, z;
  } jam[] = {{"car", -2.3f, 10}, {"van", 2.3f, 14.5f}, {"car", 2.3f, 19.5f}, {"car", -2.3f, 22}, {"van", -2.3f, 27}};
  for (const auto& stuck : jam) {
    auto& car = Add<Figure>(stuck.model, {.model = stuck.model, .at = {stuck.x, 0, stuck.z}});
    car.With<ClipPlayer>().Use("drive");
    // The cars stand still. Each box is 1.8 wide around x 2.3 or -2.3 and so ends 1.4 from the
    // middle, which leaves a lane of 2.8 m along which the waypoints below lead.
    auto& body = Add<BoxCollider>("Body", {.at = {stuck.x, 0.9f, stuck.z}});
    body.SetSize({1.8f, 1.8f, 3.4f});
  }
  course.Via({0, 0, 12});
  course.Via({0, 0, 24});

  auto& enter = AddGate("Enter box", kEdge + 2);
  auto& exit = AddGate("Exit box", kEnd - 1);
  const Vec3 arch{0, 0, kEnd - 0.5f};
  for (const float side : {-1.0f, 1.0f})
    Add<MeshRenderer>("Post", {.at = arch + Vec3(side * 3.6f, 3, 0)}).Show(Shapes::Cylinder(0.25f, 6), Colours::Ink);
  Add<MeshRenderer>("Sign", {.at = arch + kUp * 6.0f}).Show(Shapes::Box({8.4f, 2.2f, 0.6f}, 0.3f), Colours::Ink);
  Add<MeshRenderer>("Lamp", {.at = arch + Vec3(0, 6, -0.3f)}).Show(Shapes::Sphere(0.8f)).SetMaterial(light);
  auto& dancer =
      Add<Figure>("Dancer", {.model = "cat", .at = arch + kUp * 7.1f, .turn = {0, 180, 0}, .scale = Vec3(1.6f)});
  dancer.With<ClipPlayer>().Use("dance");

  auto& traffic = Add<Obby_TrafficLight>("Traffic light");
  traffic.m_enterBox = enter;
  traffic.m_exitBox = exit;
  traffic.m_light = light;
  traffic.m_yellowLightBrainrot = dancer.object();
  traffic.m_checkpointManager = course.manager;
  traffic.m_checkpoint = course.checkpoint->transform();
  // Switched off only once everything is set. The light and the dancer stay off until the player
  // enters the checkpoint of this leg, whose callback calls `Activate`.
  traffic.object().SetActive(false);
  dancer.object().SetActive(false);
  course.checkpoint->EnterRelay().TriggerAction.Add([traffic = Ref(traffic)] { traffic->Activate(); });
}

void AddBeltsAndFans(Course& course) {
  // Turned by 180, so it runs back towards the start. Belts add no waypoints of their own, which
  // is why `Via` follows each.
  Add<Belt>("Against", {.at = {0, 0, 7.2f}, .size = {4.4f, 6.4f}, .yaw = 180, .speed = 2.8f});
  course.Via({0, 0, 7.2f});
  Add<Belt>("Along", {.at = {0, 0, 15.2f}, .size = {4.4f, 6.4f}, .speed = 4});
  course.Via({0, 0, 15.2f});
  course.Stone({0, 0, 24}, {3.8f, 3}, Colours::Cyan);
  for (int i = 0; i < 3; ++i) {
    const Vec3 at{0, 0, 28 + 3.8f * static_cast<float>(i)};
    // Turned by 90, its length of 4.4 lies across the way and its width of 3 along it, so belts
    // 3.8 apart leave gaps of 0.8. The second one runs the other way.
    Add<Belt>("Sideways", {.at = at, .size = {3, 4.4f}, .yaw = i % 2 ? -90.0f : 90.0f, .speed = 2.6f});
    course.Via(at);
  }
  // A narrow bridge from z 38 to 49. The fans stand on opposite sides of it at different places,
  // so the push changes direction on the way across.
  course.Stone({0, 0, 43.5f}, {1.9f, 11}, Colours::Cyan);
  Add<BlowingFan>("Fan", {.at = {-4.2f, -0.4f, 41.5f}, .yaw = 90, .speed = 2.2f});
  Add<BlowingFan>("Fan", {.at = {4.2f, -0.4f, 46}, .yaw = -90, .speed = 2.2f});
}

void AddCountdownRoom(Course& course) {
  // As in the traffic lane, 26 is the distance to the next island in `kLegs`, from x 41 to x 15.
  constexpr float kEnd = 26 - kEdge, kWidth = 9, kDeep = 2.4f, kWall = 3.2f;
  constexpr float kMiddle = (kEdge + kEnd) / 2, kLength = kEnd - kEdge;
  // The wall reaches from its top at 3.2 down to the underside of the sunken floor: 3.2 + 2.4 +
  // 0.6 is 6.2 m, which ends at -3.
  for (const float side : {-1.0f, 1.0f})
    Add<Platform>("Wall", {.at = {side * (kWidth / 2 + 0.3f), kWall, kMiddle},
                           .size = {0.6f, kWall + kDeep + 0.6f, kLength},
                           .colour = Colours::Purple});
  Add<Platform>("Floor", {.at = {0, -kDeep, kMiddle}, .size = {kWidth, 0.6f, kLength}, .colour = Colours::Violet});
  // As thick as the floor is deep, so it stands on the floor with its top level with the island.
  Add<Platform>("Way in", {.at = {0, 0, kEdge + 1.6f}, .size = {kWidth, kDeep, 3.2f}, .colour = Colours::Purple});
  Add<Platform>("Way out", {.at = {0, 0, kEnd - 1}, .size = {kWidth, kDeep, 2}, .colour = Colours::Purple});
  // Whoever falls off the stones can walk back to the start here: 6.6 m at 21.5 degrees rises by
  // about 2.4, the depth of the floor.
  Add<Platform>(
      "Ramp",
      {.at = {-3.3f, -1.2f, 9.6f}, .size = {2.2f, 0.5f, 6.6f}, .colour = Colours::Yellow, .turn = {21.5f, 0, 0}});

  // Filled by the callback of the board, so it may be used only after that `Add`.
  Ref<Text> digits;
  auto& board = Add<WorldCanvas>("Clock board", {.at = {0, 5, kEnd}, .size = {400, 300}, .unit = 0.012f},
                                 [&] { digits = Add<Text>({.textSize = 260, .colour = Colours::Yellow}); });
  auto& clock = Add<Obby_RespawnCountdown>("Clock");
  clock.m_countdownText = digits;
  clock.m_countdownTextParent = board.object();
  clock.m_duration = 12;
  clock.m_checkpointManager = course.manager;
  clock.m_respawnPos = course.checkpoint->transform();
  {
    // The stones become children of the clock and so go on and off with its object; they are
    // hidden along with it below. The clock has no place of its own, so their positions still
    // count from the leg.
    const Inside inside(clock);
    for (int i = 0; i < 4; ++i)
      course.Stone({i % 2 ? -1.0f : 1.0f, 0, 9.2f + 3 * static_cast<float>(i)}, {2, 1.7f}, Colours::Gold);
  }
  auto& done = Add<BoxCollider>("Way out", {.at = {0, 1.5f, kEnd - 0.8f}});
  done.SetSize({kWidth, 3, 1.6f});
  done.SetTrigger();
  // Reaching the way out switches the clock off, and its stones with it.
  done.With<Obby_PlayerEnterRelay>().TriggerAction.Add([clock = Ref(clock)] { clock->object().SetActive(false); });
  clock.object().SetActive(false);
  board.object().SetActive(false);

  auto& plate = Add<BoxCollider>("Plate", {.at = {0, 0.3f, kEdge + 1.7f}});
  plate.SetSize({2.4f, 0.6f, 2});
  plate.SetTrigger();
  // Only to be seen; the trigger above it does the work.
  Add<MeshRenderer>("Button", {.at = {0, 0.02f, kEdge + 1.7f}}).Show(Shapes::Cylinder(1.1f, 0.12f), Colours::Usable);
  plate.With<Obby_PlayerEnterRelay>().TriggerAction.Add([clock = Ref(clock)] { clock->StartCountdown(); });
}

// The places below count from the middle of the island. Its waypoint is the last of the chain.
void AddFinish(Course& course, Vec3 at) {
  const Inside inside(Add<Island>("Finish", {.at = at, .size = {12, 12}}));
  course.Via(kZero);
  Add<MeshRenderer>("Podium", {.at = {0, 0.2f, 2}}).Show(Shapes::Cylinder(2.4f, 0.4f), Colours::White);
  Add<Figure>("Trophy", {.model = "trophy", .at = {0, 0.4f, 2}, .turn = {0, 180, 0}, .scale = Vec3(2.6f)});
  Add<Particles>("Sparkle", {.effect = "sparkle", .at = {0, 3, 2}, .scale = 2.5f, .plays = true});
  const struct {
    const char* model;
    float x, z;
  } fans[] = {{"dino", -4.4f, 1}, {"frog", -3.6f, 3.6f}, {"penguin", 3.6f, 3.6f}, {"robot", 4.4f, 1}};
  for (const auto& fan : fans)
    Add<Figure>(fan.model, {.model = fan.model, .at = {fan.x, 0, fan.z}, .turn = {0, 180 + fan.x * 12, 0}})
        .With<ClipPlayer>()
        .Use("dance");
  auto& goal = Add<BoxCollider>("Goal", {.at = {0, 1.5f, 1}});
  goal.SetSize({6, 3, 5});
  goal.SetTrigger();
  goal.With<Obby_PlayerEnterRelay>().TriggerAction.Add(
      [popup = Ref(course.popup)] { UIController::Instance->ShowPopup(*popup); });
}

// Climbs in stages: springs lead to 2.2, 4.4 and 5, the truss adds its 4 to reach 9, and the lift
// of 5.5 from there ends at 14.5, above the finish at 13. Raising one stage means raising all that
// follow.
void AddTower(Course& course) {
  Add<Platform>("Base", {.at = {0, 0, 6.8f}, .size = {3, 0.6f, 3}, .colour = Colours::Coral});
  Add<SpringPad>("Spring", {.at = {0, 0, 7}});
  course.Stone({0, 2.2f, 12.5f}, {3.6f, 4}, Colours::Coral);
  Add<SpringPad>("Spring", {.at = {0, 2.2f, 13.3f}});
  course.Stone({0, 4.4f, 19}, {3.6f, 4.4f}, Colours::Coral);
  Add<JumpPad>("Big spring", {.at = {0, 4.4f, 20}});
  course.Stone({0, 5, 30}, {5, 6}, Colours::Orange);
  Add<Truss>("Truss", {.at = {0, 5, 33.3f}, .height = 4});
  course.Stone({0, 9, 37.3f}, {4.4f, 7.4f}, Colours::Amber);
  Add<LiftingFan>("Lift", {.at = {0, 9, 39.4f}, .height = 5.5f});
  AddFinish(course, {0, 13, 47.5f});
}

// --- All of it ---

constexpr struct {
  const char* name;
  // Middle of the island on which the leg begins. It must lie where the leg before it ends: Belts
  // and fans starts at z 57 and runs 53 m towards -z, so Countdown room is at z 4. Moving one
  // means changing the builder of the leg before it too.
  Vec3 at;
  // 0 runs along z, 90 along x, 180 and 270 back along them.
  float yaw;
  void (*build)(Course&);
} kLegs[] = {
    {"Stones", {0, 0, 0}, 0, AddStones},
    {"Ferries", {0, 0, 42}, 0, AddFerries},
    {"Vanishing", {0, 0, 94}, 90, AddVanishing},
    {"Traffic", {41, 0, 94}, 180, AddTrafficLane},
    {"Belts and fans", {41, 0, 57}, 180, AddBeltsAndFans},
    {"Countdown room", {41, 0, 4}, 270, AddCountdownRoom},
    {"Tower", {15, 0, 4}, 0, AddTower},
};

// The scene later fetches `CheckpointProgress` and `CharacterMotor` from this character, so it
// must be made before the manager is set up.
PlayerRig AddRunner() {
  const PlayerRig player = AddPlayer<Obby_PlayerStateController>();
  Object& character = player.character;
  character.With<FanReceive>();
  character.With<BigFanReceive>();
  character.With<ConveyorReceive>();
  character.With<JumpForceReceive>();
  character.With<CheckpointProgress>();
  character.With<Parkour_DeathEvent>();
  character.With<FaceMotorVelocity>();
  character.With<FaceCamera>().m_cam = player.view;
  return player;
}

WinPopup& AddScreen() {
  Ref<WinPopup> popup;
  Add<Canvas>("Screen", {}, [&popup] {
    Add<ButtonEffectLogic>("Menu", {.at = At::TopRight(28, 28), .size = {104, 104}, .icon = "settings"})
        .With<HomeButtonLink>();
    popup = Add<UIController>("Popups").AddPopup<WinPopup>();
    Add<ParticleManager>("Effects", {});
  });
  // Relies on the callback having run within `Add`, as that is where the popup is made.
  return *popup;
}

// They run along with the player, who sets how far they may come back.
void AddBots(const Course& course) {
  AddNavigation({.agentRadius = 0.5f});
  const struct {
    const char* model;
    float speed;
  } runners[] = {{"cat", 6}, {"dino", 5.8f}, {"frog", 6.2f}, {"penguin", 5.7f}, {"bee", 6.1f}};
  for (const auto& runner : runners)
    course.manager.m_ais.emplace_back(AddObbyBot({.character = {.model = runner.model, .speed = runner.speed}}));
  // One waypoint per leg, in order. The list is complete only after all legs are built, so this
  // function has to be called last.
  course.manager.m_visitWaypoints = course.starts;
}

// What is to be seen around the course. None of it comes near.
void AddScenery() {
  constexpr Vec3 kMiddle{20, 0, 47};
  for (int i = 0; i < 14; ++i) {
    const auto index = static_cast<float>(i);
    // The golden angle of 137.5 degrees spreads the clouds all around without lining them up.
    // Their distance grows from 85 to 124 m, and the height repeats unevenly from -3 up: cloud 4
    // gets 20 % 17 - 3, which is 0.
    const Vec3 away = Yaw(index * 137.5f) * Vec3(0, std::fmod(index * 5, 17.0f) - 3, 85 + 3 * index);
    Add<Figure>("Cloud", {.model = "cloud",
                          .at = kMiddle + away,
                          .turn = {0, index * 137.5f, 0},
                          .scale = Vec3(3.5f + std::fmod(index, 3.0f))})
        .SetCastsShadow(false);
  }
  const struct {
    float x, z, size;
  } islets[] = {{-17, 22, 9}, {-24, 70, 13}, {21, 78, 8},   {27, 30, 7},
                {62, 20, 12}, {66, 72, 9},   {18, -22, 11}, {30, 118, 14}};
  for (const auto& islet : islets) {
    const Inside inside(Add<Island>("Islet", {.at = {islet.x, -8.3f, islet.z}, .size = Vec2(islet.size)}));
    // The trees stand at shares of the island's size, so they stay on it whether it is 7 or 14
    // wide.
    Add<Figure>("Tree", {.model = "pine-tree", .at = {islet.size * 0.2f, 0, 0.5f}, .scale = Vec3(1.6f)});
    Add<Figure>("Tree", {.model = "pine-tree", .at = {-islet.size * 0.25f, 0, 1.4f}, .scale = Vec3(1.2f)});
    Add<Figure>("Tree", {.model = "tree", .at = {-0.3f, 0, -islet.size * 0.28f}, .scale = Vec3(1.3f)});
  }
}

}  // namespace

SCENE(obby_course) {
  PersistentAppRoot::Ensure();
  Add<Sea>("Sea");
  AddScenery();
  WinPopup& popup = AddScreen();
  const PlayerRig player = AddRunner();
  auto& manager = Add<Obby_CourseManager>("Course");
  manager.m_player = player.character.Get<CheckpointProgress>();
  auto& reset = manager.With<PlayerSpawnReset>();
  reset.PlayerMotor = player.character.Get<CharacterMotor>();
  reset.m_cam = player.view;

  manager.m_teleportButton = *popup.m_againButton;
  Course course{manager, popup};
  float before = 0;
  for (const auto& leg : kLegs) {
    // Lasts for one round of the loop, so each leg is placed in the world and not inside the one
    // before it.
    const Inside inside(AddObject(leg.name, {.at = leg.at, .turn = {0, leg.yaw, 0}}));
    // Set before the builder runs, because some builders take their respawn place and trigger from
    // it. `afterTurn` is true where the direction changes: Vanishing goes from 0 to 90, while
    // Belts and fans keeps the 180 of Traffic.
    course.checkpoint = Add<Checkpoint>("Checkpoint", {.manager = manager, .afterTurn = leg.yaw != before});
    before = leg.yaw;
    // Only the first leg finds this empty, so the player starts at the first checkpoint.
    if (!manager.m_spawnPos) manager.m_spawnPos = course.checkpoint->transform();
    // Joins the island to the chain before the builder adds its own places, so the bots cross its
    // middle on their way from leg to leg.
    course.starts.emplace_back(course.Via(kZero));
    leg.build(course);
  }
  AddBots(course);
}
