/*
 * Builds the whole scene: screen, runner, tools, course, lessons and bots. The legs come from a
 * table and are built in its order by one CourseBuilder, which gathers waypoints in the manager
 * and flags in the run. What comes after the loop relies on these lists: the lessons need the
 * first flag, the side lanes need the finished route, and the bots need the lanes.
 */
#include "characters/FaceCamera.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/player/PlayerRig.h"
#include "collections/Rewards.h"
#include "collections/album/BrainrotListPopup.h"
#include "collections/album/CollectibleManager.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "core/sound/AudioManager.h"
#include "core/sound/SceneMusicStarter.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/gear/GearWorldPickup.h"
#include "gameplay/machines/BigFanReceive.h"
#include "gameplay/machines/BreakablePlatform.h"
#include "gameplay/machines/ConveyorReceive.h"
#include "gameplay/machines/FadePlatform.h"
#include "gameplay/machines/FadingPlatform.h"
#include "gameplay/machines/FanReceive.h"
#include "gameplay/machines/JumpForceReceive.h"
#include "gameplay/machines/RotatingPlatform.h"
#include "gameplay/screen/AdSpeedBoostButton.h"
#include "gameplay/screen/ShieldButton.h"
#include "gameplay/using/CalculatorPopup.h"
#include "games/obby_course/Companion.h"
#include "games/obby_course/CourseBuilder.h"
#include "games/obby_course/CourseLessons.h"
#include "games/obby_course/CourseTools.h"
#include "games/obby_course/ObbyBot.h"
#include "games/obby_course/Obby_PlayerStateController.h"
#include "props/GameScreen.h"
#include "props/Shield.h"
#include "props/SkinOffers.h"
#include "props/course/Belt.h"
#include "props/course/BlowingFan.h"
#include "props/course/Island.h"
#include "props/course/Sea.h"
#include "ui/markers/GoalMarker.h"

// Eleven legs around a tower that can be seen from everywhere. Each shows an obstacle alone before it is combined with
// others.

namespace {

// --- The legs ---

void AddStones(CourseBuilder& course) {
  course.Stone({0, 0, 7}, {3.4f, 3}, Colours::Mint);
  course.Stone({1.2f, 0, 12.5f}, {3.4f, 3}, Colours::Mint);
  course.Stone({-1.2f, 0, 18.5f}, {3.4f, 3}, Colours::Mint);
  // Steps of 1 m in height, with 3.8 - 2.6 = 1.2 m between them.
  for (int i = 1; i <= 3; ++i) {
    const auto step = static_cast<float>(i);
    course.Stone({0, step, 18.9f + 3.8f * step}, {3.4f, 2.6f}, Colours::Teal);
  }
  // Tilted by 23 degrees, its 7.7 m drop by 7.7 * sin(23) = 3 m: from the top step's height down
  // to that of the next island. Length, tilt and height only fit together.
  Add<Platform>("Slide",
                {.at = {0, 1.5f, 35}, .size = {3.4f, 0.5f, 7.7f}, .colour = Colours::Mint, .turn = {23, 0, 0}});
}

void AddFerries(CourseBuilder& course) {
  // Rides 8.1 m, to z 14. Its front edge then is at 16, a small step from the stone that begins at
  // 16.4.
  course.Ferry({0, 0, 5.9f}, {4, 4}, {0, 0, 8.1f}, 3.5f, 1.2f);
  course.Stone({0, 0, 17.9f}, {3.4f, 3}, Colours::Cloud);
  course.Ferry({-3, 0, 23}, {3.4f, 3}, {6, 0, 0}, 2.5f, 0.4f);
  // Takes the same ride as the one before, from x -3 to 3, but sets out at another time, so the
  // two don't simply run side by side.
  course.Ferry({-3, 0, 28}, {3.4f, 3}, {6, 0, 0}, 2.5f, 0.4f).m_startDelay = 1.4f;
  course.Stone({0, 0, 33.1f}, {3.4f, 3}, Colours::Cloud);

  auto& wheel = Add<RotatingPlatform>("Wheel", {.at = {0, 0, 41.6f}});
  course.Via({0, 0, 41.6f});
  wheel.With<Mover>();
  wheel.m_rotateTime = 1.2f;
  wheel.m_startDelay = 1.4f;
  wheel.m_rotateEase = Ease::InOutSine;
  const Inside inside(wheel);
  // Reaches 5.5 m from the hub. Lying along the way, it begins at 36.1, which leaves a jump of 1.5
  // m from the stone that ends at 34.6.
  Add<Platform>("Arm", {.size = {2.6f, 0.6f, 11}, .colour = Colours::Moving});
  // Slightly lower and thinner, so that its faces don't coincide with the other arm's and flicker
  // where they cross.
  Add<Platform>("Arm", {.at = {0, -0.01f, 0}, .size = {11, 0.58f, 2.6f}, .colour = Colours::Moving});
}

void AddVanishing(CourseBuilder& course) {
  for (int i = 0; i < 3; ++i) {
    auto& blinks =
        course.Stone({0, 0, 6.5f + 4.6f * static_cast<float>(i)}, {3.2f, 3}, Colours::Violet).With<FadingPlatform>();
    // All three have the same times and so come and go together; that is why one gate, at the
    // first, is enough for the bots.
    blinks.m_duration = 1.5f;
    blinks.m_waitDelay = 1.5f;
    blinks.m_startDelay = 3;
    WaypointNode& node = *course.last;
    node.m_overrideWait = 0.1f;
    if (i > 0) continue;
    node.CanMove = false;  // bots set out right after all have come back
    // Opens the gate for 1.6 s at every return. A bot that comes later waits for the next one
    // instead of setting out over stones about to vanish.
    blinks.m_onColliderAppear.Add(node, [&node] {
      node.SetCanMove(true);
      node.After(1.6f, [&node] { node.SetCanMove(false); });
    });
  }
  course.Stone({0, 0, 20}, {3.4f, 2.8f}, Colours::Purple);
  for (int i = 0; i < 7; ++i) {
    const float side = i % 2 ? 0.7f : -0.7f;
    // At 2.3 m apart and 2.2 m deep they nearly touch, and they overlap sideways by 1.4 m: this is
    // a run, not a row of jumps.
    course.FadingStone<FadePlatform>({side, 0, 23.9f + 2.3f * static_cast<float>(i)}, {2.8f, 2.2f}, Colours::Pink);
    // A bot that paused here would fall with the stone.
    course.last->m_overrideWait = WaypointNode::kNoWait;
  }
}

void AddBeltsAndFans(CourseBuilder& course) {
  // Turned by 180 degrees, it carries runners back to where they came from.
  Add<Belt>("Against", {.at = {0, 0, 7.2f}, .size = {4.4f, 6.4f}, .yaw = 180, .speed = 2.8f});
  course.Via({0, 0, 7.2f});
  // Carries them forward, which helps with the longer gap behind it: from 18.4 to the stone at
  // 22.5.
  Add<Belt>("Along", {.at = {0, 0, 15.2f}, .size = {4.4f, 6.4f}, .speed = 4});
  course.Via({0, 0, 15.2f});
  course.Stone({0, 0, 24}, {3.8f, 3}, Colours::Cloud);
  for (int i = 0; i < 3; ++i) {
    const Vec3 at{0, 0, 28 + 3.8f * static_cast<float>(i)};
    // The quarter turn puts the 4.4 m across the way and the 3 m along it. Neighbours push to
    // opposite sides.
    Add<Belt>("Sideways", {.at = at, .size = {3, 4.4f}, .yaw = i % 2 ? -90.0f : 90.0f, .speed = 2.6f});
    course.Via(at);
  }
  course.Stone({0, 0, 43.5f}, {1.9f, 11}, Colours::Cloud);
  // Both fans blow across the narrow bridge, the first from the left and the second from the
  // right, so leaning to one side doesn't help for both.
  Add<BlowingFan>("Fan", {.at = {-4.2f, -0.4f, 41.5f}, .yaw = 90, .speed = 2.2f});
  Add<BlowingFan>("Fan", {.at = {4.2f, -0.4f, 46}, .yaw = -90, .speed = 2.2f});
}

// --- All of it ---

// Legs that don't follow each other keep 7 m apart, or jumps would lead past all that is between them.
constexpr struct {
  const char* name;
  // The middle of the leg's island, in the world. The leg before has to end there: the ferries
  // begin at z 42 and must lead to 94, so they have 52 m.
  Vec3 at;
  // Turns the leg's own z: at 90 it runs along the world's x, as from the vanishing stones at x 0
  // to the plates at 43.5.
  float yaw;
  void (*build)(CourseBuilder&);
} kLegs[] = {
    {"Stones", {0, 0, 0}, 0, AddStones},
    {"Ferries", {0, 0, 42}, 0, AddFerries},
    {"Crumbling", {0, 0, 94}, 0, AddCrumblingLane},
    {"Vanishing", {0, 0, 134}, 90, AddVanishing},
    {"Plates", {43.5f, 0, 134}, 90, AddPlateRoom},
    {"Traffic", {73.5f, 0, 134}, 180, AddTrafficLane},
    {"Belts and fans", {73.5f, 0, 97}, 180, AddBeltsAndFans},
    {"Countdown room", {73.5f, 0, 44}, 270, AddCountdownRoom},
    {"Code", {44.5f, 0, 44}, 270, AddCodeDoor},
    {"Hidden room", {14.5f, 0, 44}, 0, AddHiddenRoom},
    {"Tower", {17.5f, 0, 74}, 0, AddTower},
};

// By fans, belts and pads.
void LetPush(Object& character) {
  // Shared by the runner and the bots, so that obstacles push both.
  character.With<FanReceive>();
  character.With<BigFanReceive>();
  character.With<ConveyorReceive>();
  character.With<JumpForceReceive>();
}

PlayerRig AddRunner() {
  const PlayerRig player = AddPlayer<Obby_PlayerStateController>();
  Object& character = player.character;
  LetPush(character);
  // The manager takes this as its player, and the tools look for the death event below, so both
  // have to be here before those are set up.
  character.With<CheckpointProgress>();
  character.With<Parkour_DeathEvent>();
  character.With<FaceMotorVelocity>();
  character.With<FaceCamera>().m_cam = player.view;
  character.With<TaggedCollisionNotifier>();
  AddShield(character);
  player.view.m_lowest = 5;  // the way is below, never in the sky
  return player;
}

// Needs the lanes. With 11 legs the list holds 11 middle waypoints, then 11 for each side, so
// indices 0, 11 and 22 are the first island in its three lanes. Five more of each make that island
// 18 of 48 entries.
void AddBots(Obby_CourseManager& manager) {
  AddNavigation({.agentRadius = 0.5f});
  const struct {
    const char* model;
    float x, z, speed;
  } runners[] = {{"cat", -2, 0.2f, 6},  // beside and ahead of the player
                 {"dino", 2, 0.4f, 5.8f},
                 {"frog", -1.5f, 2.2f, 6.2f},
                 {"penguin", 1.5f, 2.4f, 5.7f},
                 {"bee", 2.8f, 1.6f, 6.1f}};
  for (const auto& runner : runners) {
    auto& bot =
        AddObbyBot({.character = {.model = runner.model, .at = {runner.x, 0, runner.z}, .speed = runner.speed}});
    LetPush(bot.object());
    manager.m_ais.emplace_back(bot);
  }
  // About half of them begin with the player, each in one of the three lanes.
  for (std::size_t lane = 0; lane < 3; ++lane)
    manager.m_visitWaypoints.insert(manager.m_visitWaypoints.end(), 5,
                                    Ref(manager.m_visitWaypoints[lane * std::size(kLegs)]));
}

void AddSkins(UIController& popups, const std::vector<Ref<Checkpoint>>& islands) {
  std::vector<Ref<Transform>> places;
  // Same order as the islands, as their index is what the skins are told on entering.
  for (const auto& island : islands) places.emplace_back(island->transform());
  auto& skins = AddSkinOffers(popups, places, {.at = {2.7f, 0, 2.7f}, .turn = {0, 225, 0}});  // no way crosses there
  for (int i = 0; i < static_cast<int>(islands.size()); ++i)
    islands[static_cast<std::size_t>(i)]->EnterRelay().TriggerAction.Add(skins, [&skins, i] { skins.OnCheckpointChanged(i); });
}

const Asset<RewardItemData_SO> kGifts("obby_course_gifts"), kWheel("obby_course_wheel");

struct CourseScreen : GameScreen {
  Rewards rewards;
  Ref<WinPopup> win;
  Ref<AdSpeedBoostButton> boost;
};

CourseScreen AddScreen() {
  Add<BreakablePlatform>("Breaking tiles");
  Add<CollectibleManager>("Album");
  // Only the base is filled here; rewards, win and boost follow below.
  CourseScreen screen{AddGameScreen()};
  {
    const Inside inside(*screen.canvas);
    Add<ShieldButton>("Shield", {.at = At::Right(36, 56), .size = Vec2(100)});
    screen.boost = Add<AdSpeedBoostButton>("Boost", {.at = At::Right(36, -76), .size = Vec2(100)});
  }
  screen.rewards = AddRewards(*screen.popups, *screen.wallet, {.gifts = kGifts, .wheel = kWheel});
  screen.popups->AddPopup<CalculatorPopup>();
  screen.popups->AddPopup<BrainrotListPopup>();
  screen.popups->AddPopup<UnlockCollectiblePopup>();
  screen.win = screen.popups->AddPopup<WinPopup>();
  screen.win->characterImage->object().SetActive(false);  // he and the trophy dance above it
  return screen;
}

}  // namespace

SCENE(obby_course) {
  PersistentAppRoot::Ensure();
  Add<SceneMusicStarter>("Music").m_music = "sky_course";
  Add<Sea>("Sea");
  AddScenery();
  const CourseScreen screen = AddScreen();
  const PlayerRig player = AddRunner();
  screen.boost->m_addSpeed = {.m_normalMovement = player.character.Get<PlinthNormalMovementState>(), .m_speedDelta = 3};
  const Tools tools = AddCourseTools(player, *screen.popups, *screen.wallet->coins);
  auto& manager = Add<Obby_CourseManager>("Course");
  manager.m_player = player.character.Get<CheckpointProgress>();
  manager.OnPlayerRespawned.Add([] { AudioManager::Play("respawn"); });

  manager.m_teleportButton = *screen.win->m_againButton;
  auto& run = manager.With<CourseRun>();
  run.m_pays = screen.wallet->coinGain;
  run.m_next = AddObject("Next goal").transform();
  MarkGoal(run.m_next->object());
  CourseBuilder course{{}, manager, run, *screen.win};
  // On the crumbling leg's island, 2.5 m from its middle. The same place decides which island is
  // left open and where the jetpack lies.
  constexpr Vec3 kJetpackAt{-2.5f, 0, 94};
  std::vector<Ref<Checkpoint>> islands;
  // The first leg has yaw 0 too and so doesn't count as coming after a turn.
  float before = 0;
  for (const auto& leg : kLegs) {
    const Inside inside(AddObject(leg.name, {.at = leg.at, .turn = {0, leg.yaw, 0}}));
    // A turn is a change against the leg before: the vanishing stones (90 after 0) have one, the
    // plates (90 after 90) don't.
    course.checkpoint = Add<Checkpoint>(
        "Checkpoint",
        {.manager = manager, .afterTurn = leg.yaw != before, .open = Distance(leg.at, kJetpackAt) < Checkpoint::kSize});
    islands.push_back(course.checkpoint);
    before = leg.yaw;
    // The spawn is still empty at the first leg, so that island becomes the start and adds no
    // flag. The other ten do, which makes the trophy worth 250 / 10 = 25 for each flag reached.
    if (manager.m_spawnPos)
      run.m_flags.emplace_back(course.checkpoint->Flag());
    else
      manager.m_spawnPos = course.checkpoint->transform();
    // Before the leg's own waypoints, as the route is linked in the order of building.
    course.ViaIsland();
    leg.build(course);
  }
  // The front flag is that of the second leg, since the start has none in this list.
  AddLessons(player, screen.rewards, tools, AddToolStand({2.45f, 0, 2.35f}, 226), *run.m_flags.front());
  Add<GearWorldPickup>("Pickup", {.at = kJetpackAt, .toolbar = tools.toolbar, .tool = kJetpack});
  AddSkins(*screen.popups, islands);
  course.AddLanes();
  AddBots(manager);
  AddCompanion(manager);
}
