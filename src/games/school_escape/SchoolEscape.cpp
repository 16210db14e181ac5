/*
 * Puts the school's scene together and holds the building blocks that its floors share: rooms,
 * caretakers and safe places. The scene first begins the course and gets the story from it, then
 * adds bars, daylight and navigation, and only then lets the three floors build themselves through
 * one SchoolBuilder. That builder carries the course and a reference to the story, which is how
 * the floors reach the same state. Runners and skins come last.
 */
#include "core/sound/SceneMusicStarter.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/Surroundings.h"
#include "engine/interface/ProgressBar.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavSurface.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/chases/CameraSystem.h"
#include "games/school_escape/SchoolBuilder.h"
#include "games/school_escape/SchoolEscapeData.h"

void AddRoom(const Room& room) {
  // y stays 0, so the corners lie at the height of the floor. For the gym, at {0, 3.3, 19.5} with
  // size {18, 21}, half is {9, 0, 10.5}: sides at x = -9 and 9, the north wall at z = 30.
  const Vec3 half{room.size.x / 2, 0, room.size.y / 2};
  if (room.hasFloor)
    Add<Platform>("Floor", {.at = room.at,
                            .size = {room.size.x + 0.3f, 0.5f, room.size.y},
                            .colour = room.floor,
                            .ground = Ground::Slabs});
  for (const float side : {-half.x, half.x})
    if (room.hasSides)
      Add<RoomWall>("Side", {.at = room.at + kRight * side,
                             .yaw = 90,
                             .length = room.size.y,
                             .height = room.height,
                             .colour = room.wall});
  // The holes belong to this wall alone: with hasNorth off, room.north has no effect.
  if (room.hasNorth)
    Add<RoomWall>("North", {.at = room.at + kForward * half.z,
                            .length = room.size.x + 0.3f,
                            .height = room.height,
                            .colour = room.wall,
                            .holes = room.north});
  // The lid comes with every room, whatever the three flags say, 0.5 above the top of its walls.
  // For the gym that is 3.3 + 7.5 = 10.8.
  const float lid = room.height + 0.5f;
  AddFence(room.at - half + kUp * lid, room.at + half + kUp * (lid + 0.2f));
}

Figure& AddHeron(const SchoolBuilder& school, ChaserBot& heron) {
  // What is added from here on hangs below the heron and moves with it, the hunting sound and the
  // close-up too.
  const Inside inside(heron);
  auto& figure = Add<Figure>("Figure", {.model = "school_escape/heron"});
  heron.myAnim = figure.With<Animator>().Use("character");
  figure.With<ClipPlayer>().Use("flapping");
  heron.player = school.player;
  heron.m_speed = kSchoolEscape->caretakerSpeed;
  heron.m_angryState = "startled";
  heron.m_angrySeconds = 2.5f;
  heron.m_angrySound = heron.m_caughtSound = "heron-squawks";
  heron.m_huntSound =
      Add<AudioSource>("Hunts", {.clip = "heron-hunts", .loop = true, .minDistance = 8, .maxDistance = 40});
  heron.camAttack = AddCloseUp({-2, 2.2f, 4.6f}, figure.Part("chest").transform());
  return figure;
}

void AddSafePlace(const SchoolBuilder& school, Vec3 at) {
  // Lifted by half its height, so that the trigger starts at the floor.
  auto& safe = Add<BoxCollider>("Safe", {.at = at + kUp * 1.5f, .size = {12, 3, 1.5f}, .trigger = true});
  safe.With<SchoolEscape_WarningClearTrigger>().screen = school.screen;
}

namespace {

void AddDay() {
  const Colour horizon = Colour::Hex(0xFFFDF0);
  Add<Atmosphere>("Afternoon",
                  {.sky = {.top = Colour::Hex(0xF0CF95), .horizon = horizon, .bottom = horizon, .clouds = 0.5f},
                   .sun = {0.3f, 0.28f, 0.22f},
                   .shade = {0.72f, 0.71f, 0.72f},
                   .bounce = {0.68f, 0.64f, 0.58f},
                   .fog = horizon,
                   .fogDensity = 0.004f});
  Add<Platform>(
      "Playground",
      {.at = {0, -0.6f, 270}, .size = {200, 0.6f, 660}, .colour = Colour::Hex(0xE4C48C), .ground = Ground::Sand})
      .With<NavSurface>()
      .m_ignored = true;
  // The same ground as the playground, which runs 330 either way from z = 270: from -60 to 600.
  // Change both together.
  AddAbyss({-100, -0.9f, -60}, {100, -0.3f, 600});  // there is no way back in
}

void AddBars(SchoolEscape_Manager& story) {
  // It needs story.screen, so the bars can only be added once the course has begun.
  const Inside main(*story.screen->uiDeep);
  story.m_playerBar = Add<ProgressBar>("You", {.at = At::Top(224), .size = {380, 36}, .colour = Colours::Green});
  story.m_bossBar =
      Add<ProgressBar>("Cook", {.at = At::Top(170), .size = {380, 44}, .colour = Colours::Purple, .text = "Cook"});
  story.btnThrow = AddRoundButton("Throw", "model/school_escape/ball", Colours::Orange);
}

}  // namespace

SCENE(school_escape) {
  const EscapeCourse course = BeginEscape("school_escape");
  auto& story = course.Tell<SchoolEscape_Manager>();
  story.playerHealth = course.player.With<SchoolEscape_PlayerHealth>();
  AddBars(story);
  Add<SceneMusicStarter>("Music").m_music = "detention";
  AddDay();
  AddNavigation({.agentRadius = 0.5f, .highestStep = 0.2f});

  // It lives only until the scene is built. Conditions and solvers given to it are called later,
  // so they must not capture it.
  SchoolBuilder school{course, story};
  AddGroundFloor(school);
  AddUpstairs(school);
  AddTopFloor(school);
  school.Runners({{.model = "cat", .at = {-3, 0, -2}, .speed = 5.6f},
                  {.model = "frog", .at = {3.5f, 0, 2}, .speed = 5.9f},
                  {.model = "penguin", .at = {-2, 0, 3}, .speed = 5.4f}});
  story.skinOffers = school.Skins({.at = {3.7f, 0, -1.6f}, .turn = {0, 215, 0}});
}
