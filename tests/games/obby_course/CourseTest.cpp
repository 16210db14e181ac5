/*
 * Tests the parts of the obstacle course one by one, with a player on a flat ground instead of the
 * real scene. Course builds that player and a manager that knows his start, and Lane adds a
 * traffic light with its two gates. A test puts or steers him somewhere, lets time run, and then
 * looks at where he is and whether he lives. The expected times lie a little before and after the
 * moment at which something should change.
 */
#include "../../characters/Actor.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "engine/interface/Canvas.h"
#include "gameplay/machines/BouncePad.h"
#include "gameplay/machines/CustomFade.h"
#include "games/obby_course/Obby_ActivateOnEnter.h"
#include "games/obby_course/Obby_CheckpointLink.h"
#include "games/obby_course/Obby_PlayerEnterRelay.h"
#include "games/obby_course/Obby_PlayerStateController.h"
#include "games/obby_course/Obby_RespawnCountdown.h"
#include "games/obby_course/Obby_RoomToggle.h"
#include "games/obby_course/Obby_TrafficLight.h"
#include "props/course/Platform.h"

namespace {

// A player on a wide ground, whose start is at z = -20.
struct Course : Actor<Obby_PlayerStateController> {
  // The manager is given the player's CheckpointProgress, so the character gets its components
  // first, in the function handed to Actor.
  Course()
      : Actor([](Object& character) {
          character.SetTag(kPlayerTag);
          character.With<CheckpointProgress>();
          character.With<Parkour_DeathEvent>();
          character.With<FaceMotorVelocity>();
        }) {
    const Building building;
    AddSolid({0, -0.5f, 0}, {100, 1, 100});
    auto& start = AddObject("start", {.at = {0, 0, -20}});
    auto& added = Add<Obby_CourseManager>("course");
    added.m_player = object.Get<CheckpointProgress>();
    added.m_spawnPos = start.transform();
    manager = added;
  }
  void Die() { death.Kill(); }
  bool IsNear(Vec3 place) const { return FlatDistance(At(), place) < 1.1f; }

  Ref<Obby_CourseManager> manager;
  Parkour_DeathEvent& death = object.Get<Parkour_DeathEvent>();
};

// With three lives the first two deaths lead back to the place and the third uses them up, so the
// third and fourth lead to the start. That makes four deaths but only two teleports to the start.
TEST(CourseManager, BringsBackUntilTheLivesAreUsedUp) {
  Course course;
  auto& place = AddObject("place", {.at = {0, 0, 20}, .turn = {0, 90, 0}});
  int starts = 0, deaths = 0;
  Obby_CourseManager::OnPlayerTeleportToSpawn->Add([&] { ++starts; });
  course.manager->OnPlayerDied.Add([&] { ++deaths; });
  course.manager->SetRespawnPoint(place.transform(), 3);
  for (const bool atPlace : {true, true, false, false}) {
    course.Die();
    course.Die();  // the dead can't die
    // He still walks right after Die, as his state changes only while time runs. So the test waits
    // for him to leave it before it looks for his return.
    EXPECT_TRUE(course.Is(course.walking) && course.RunUntil([&] { return !course.Is(course.walking); }));
    course.Run(2.8f);
    EXPECT_TRUE(course.Is(course.walking));
    EXPECT_TRUE(course.IsNear(atPlace ? place.Position() : course.manager->m_spawnPos->Position()));
    // The place is turned by 90 degrees, so he has to face right there, and forward at the start:
    // he takes over the turn as well as the position.
    EXPECT_LT(Angle(course.motor.Forward(), atPlace ? kRight : kForward), 1);
  }
  EXPECT_EQ(deaths, 4);
  EXPECT_EQ(starts, 2);
}

TEST(CourseManager, WhoIsBroughtBackWhileFallingLandsSoftly) {
  Course course;
  course.death.FallDeath = true;
  course.motor.SetPosition({0, 40, 0});
  course.Frames(2);
  course.motor.SetBaseVelocity(kUp * -29.0f);
  // He is called back at full falling speed. Were it kept, he would reach the ground at the start
  // with it, and the check one second later would find him dead.
  course.manager->Respawn(*course.manager->m_player);
  course.Run(1);
  EXPECT_FALSE(course.object.Get<KillableFlag>().IsDead);
  EXPECT_TRUE(course.IsNear({0, 0, -20}));
}

TEST(CourseManager, ALegThatIsEnteredIsWhereThePlayerComesBack) {
  Course course;
  {
    const Building building;
    auto& place = Add<BoxCollider>("place", {.at = {0, 1, 6}, .scale = {4, 2, 4}});
    place.SetTrigger();
    place.With<Obby_PlayerEnterRelay>();
    auto& link = place.With<Obby_CheckpointLink>();
    link.m_checkpoint = place.transform();
    link.m_checkpointManager = course.manager;
    place.With<Obby_ActivateOnEnter>().m_obbyTarget = link;
  }
  course.motor.SetPosition({0, 0, 6});
  course.Run(0.1f);
  // Out of the box again, so that each return to z = 6 enters it anew.
  course.motor.SetPosition({0, 0, 15});
  for (int i = 0; i < 4; ++i) {  // more often than it has lives: each return renews them
    course.Die();
    course.Run(3);
    EXPECT_TRUE(course.IsNear({0, 0, 6}));
  }
}

// The clock runs for 3 s and makes its own place the respawn point meanwhile. Afterwards the point
// is the start again, unless the clock was stopped before.
TEST(RespawnCountdown, LendsAPlaceToComeBackFor) {
  Course course;
  Ref<Obby_RespawnCountdown> clock;
  Ref<Text> digits;
  {
    const Building building;
    clock = Add<Obby_RespawnCountdown>("clock");
    clock->object().SetActive(false);
    auto& board = Add<Canvas>("board", {}, [&] { digits = Add<Text>({}); });
    board.object().SetActive(false);
    clock->m_countdownText = digits;
    clock->m_countdownTextParent = board.object();
    clock->m_duration = 3;
    clock->m_checkpointManager = course.manager;
    clock->m_respawnPos = AddObject("room", {.at = {0, 0, 9}}).transform();
  }
  clock->StartCountdown();
  EXPECT_EQ(course.manager->RespawnPoint().transform, clock->m_respawnPos);
  course.Run(1.5f);
  // At 1.5 s the text must be 2; a fresh start would show 3. It would also last until 4.5 s, and
  // the checks at 3.2 s would find it running.
  clock->StartCountdown();  // runs already
  EXPECT_EQ(digits->GetText(), "2");
  EXPECT_TRUE(digits->object().Active());
  course.Run(1.7f);
  EXPECT_EQ(course.manager->RespawnPoint().transform, course.manager->m_spawnPos);
  EXPECT_FALSE(clock->object().Active() || digits->object().Active());

  clock->StartCountdown();
  // This is the same transform that the clock has lent, but now it was reached. After 4 s, longer
  // than the clock's 3, it must still be set.
  course.manager->SetRespawnPoint(*clock->m_respawnPos, 3);
  clock->object().SetActive(false);  // stopped in time: what was reached meanwhile stays
  course.Run(4);
  EXPECT_EQ(course.manager->RespawnPoint().transform, clock->m_respawnPos);
  EXPECT_FALSE(digits->object().Active());
}

TEST(RoomToggle, ClosesWhenThePlayerIsBackAtTheStart) {
  TestScene scene;
  auto& room = AddObject("room");
  auto& door = Add<EventInteract>("door");
  door.With<Obby_RoomToggle>([&room](Obby_RoomToggle& toggle) { toggle.m_room = room; });
  EXPECT_FALSE(room.Active());
  door.Interact();
  EXPECT_TRUE(room.Active());
  // The event is static, so it can be raised here without a manager in the scene.
  Obby_CourseManager::OnPlayerTeleportToSpawn->Raise();
  EXPECT_FALSE(room.Active());
}

// A lane from z = 0 to z = -30.
struct Lane : Course {
  // The start of Course, at z = -20, lies between the two gates. Whoever dies on the lane is
  // therefore expected at the light's own checkpoint, at z = 5.
  Lane() {
    const Building building;
    auto& added = Add<Obby_TrafficLight>("light");
    added.m_enterBox = AddGate(0);
    added.m_exitBox = AddGate(-30);
    added.m_light = Material::Make({});
    added.m_yellowLightBrainrot = AddObject("friend");
    added.m_checkpointManager = manager;
    added.m_checkpoint = AddObject("before the lane", {.at = {0, 0, 5}}).transform();
    // Stays off until EnterFromIsland calls Activate.
    added.object().SetActive(false);
    light = added;
  }
  static TriggerRelay& AddGate(float z) {
    auto& gate = Add<BoxCollider>("gate", {.at = {0, 1, z}, .scale = {10, 3, 1}});
    gate.SetTrigger();
    return gate.With<TriggerRelay>();
  }
  bool Shows(Colour colour) const { return light->m_light->GetColour() == colour; }
  // Leaves him standing just behind the first gate, at about z = -3, with the light running. An
  // ASSERT that fails in here ends only this method and not the test that called it.
  void EnterFromIsland() {
    motor.SetPosition({0, 0, 5});
    light->Activate();
    ASSERT_TRUE(RunUntil([this] { return Shows(Colours::Green) || Shows(Colours::Yellow); }));
    input.Move = -kForward;
    ASSERT_TRUE(RunUntil([this] { return At().z < -3; }));
    input.Move = kZero;
  }
  bool IsDead() const { return object.Get<KillableFlag>().IsDead; }

  Ref<Obby_TrafficLight> light;
};

// A tenth of the full input is enough to be killed, and standing still isn't. He moves sideways,
// so he stays between the gates, and he is already moving when red comes.
TEST(TrafficLight, KillsWhoMovesOnRed) {
  for (const bool moves : {false, true}) {
    Lane lane;
    lane.EnterFromIsland();
    ASSERT_FALSE(lane.IsDead());
    lane.input.Move = moves ? kRight * 0.1f : kZero;
    ASSERT_TRUE(lane.RunUntil([&] { return lane.Shows(Colours::Red); }));
    lane.Run(0.15f);
    EXPECT_EQ(lane.IsDead(), moves);
    lane.input.Move = kZero;
    lane.Run(2.8f);
    // Who died is back at z = 5. Who stood still is about 8 m away from it, and so not near.
    EXPECT_EQ(lane.IsNear({0, 0, 5}), moves);
  }
}

TEST(TrafficLight, LeavesAloneWhoIsNotOnTheLane) {
  const struct {
    const char* what;
    float z;
  } places[] = {{"past it", -33}, {"back before it", 5}};
  for (const auto& place : places) {
    Lane lane;
    lane.EnterFromIsland();
    // From about z = -3 it is -1 towards -33 and 1 towards 5. Times the distance left, it is above
    // zero until he has passed the place.
    const float way = place.z > lane.At().z ? 1.0f : -1.0f;
    // White stops him before red does. Red sets this again, but the test for red below holds him
    // until the colour changes, and then he goes on at once.
    bool mayGo = true;
    for (int i = 0; i < 60 * 60 && way * (place.z - lane.At().z) > 0; ++i) {
      if (lane.Shows(Colours::White)) mayGo = false;  // it blinks before it turns red
      if (lane.Shows(Colours::Red)) mayGo = true;
      lane.input.Move = mayGo && !lane.Shows(Colours::Red) ? kForward * way : kZero;
      lane.Frames();
    }
    ASSERT_FALSE(lane.IsDead());
    // He is off the lane by now. The next red must not concern him, even at full speed.
    for (int i = 0; i < 60 * 10 && !lane.Shows(Colours::Red); ++i) lane.Frames();
    ASSERT_TRUE(lane.Shows(Colours::Red));
    lane.input.Move = kRight;
    lane.Run(0.5f);
    EXPECT_FALSE(lane.IsDead()) << place.what;
  }
}

// There are two ways off the lane without walking through a gate: to die and be brought back, or
// to be set down at z = 5. The light must not count him as on the lane after either.
TEST(TrafficLight, ForgetsWhoIsElsewhere) {
  for (const bool dies : {true, false}) {
    Lane lane;
    lane.EnterFromIsland();
    if (dies)
      lane.Die();
    else
      lane.motor.SetPosition({0, 0, 5});
    lane.Run(2.2f);
    ASSERT_FALSE(lane.IsDead());
    lane.input.Move = kRight * 0.1f;
    for (int i = 0; i < 60 * 10 && !lane.Shows(Colours::Red); ++i) lane.Frames();
    ASSERT_TRUE(lane.Shows(Colours::Red));
    lane.Run(0.5f);
    EXPECT_FALSE(lane.IsDead()) << "on the safe island";
  }
}

// The fall from 6 m must not add to the throw or take from it: both times the top is at 3.75 m,
// give or take 0.4.
TEST(BouncePad, ThrowsEquallyHighFromAnyHeight) {
  for (const float drop : {0.0f, 6.0f}) {
    Course course;
    auto& pad = Add<BoxCollider>("pad", {.at = {0, 0.2f, 0}, .scale = {2, 0.4f, 2}});
    pad.SetTrigger();
    pad.With<BouncePad>();
    course.motor.SetPosition({0, drop, 0});
    float highest = 0;
    ASSERT_TRUE(course.RunUntil([&] { return course.Velocity().y > 5; }));
    ASSERT_TRUE(course.RunUntil([&] {
      highest = std::max(highest, course.At().y);
      return course.Velocity().y < 0;
    }));
    EXPECT_NEAR(highest, 3.75f, 0.4f) << "after a fall of " << drop;
  }
}

// A jump pressed shortly after the bounce must not replace the throw. The limit of 3.3 m is just
// below the lowest top that the test above accepts, 3.75 - 0.4 = 3.35.
TEST(BouncePad, IsNoGroundToJumpFrom) {
  for (const float late : {0.02f, 0.06f, 0.1f}) {
    Course course;
    auto& pad = Add<BoxCollider>("pad", {.at = {0, 0.2f, 0}, .scale = {2, 0.4f, 2}});
    pad.SetTrigger();
    pad.With<BouncePad>();
    ASSERT_TRUE(course.RunUntil([&] { return course.Velocity().y > 5; }));
    course.Run(late);
    course.input.JumpPressed = true;
    ASSERT_TRUE(course.RunUntil([&] { return course.Velocity().y < 0; }));
    EXPECT_GT(course.At().y, 3.3f) << late << " s after the bounce";
    // Without the pad he lands on plain ground, so the speed measured below can come only from his
    // jump.
    pad.object().Destroy();
    ASSERT_TRUE(course.RunUntil([&] { return course.motor.StableOnGround(); }));
    course.input.JumpPressed = true;
    course.Frames(4);
    EXPECT_GT(course.Velocity().y, 5) << "it can jump again once it has landed";
  }
}

// Three metres above the ground.
template <class Fades>
Platform& AddFadingPlate() {
  // The plate gets two box colliders, a solid one to stand on and a trigger that feels the feet.
  // The solid one is fetched before the other is added, so they can't be mixed up.
  const Building building;
  auto& plate = Add<Platform>("plate", {.at = {0, 3, 0}});
  auto& fades = plate.With<Fades>();
  fades.m_mainCollider = plate.Get<BoxCollider>();
  auto& feet = plate.With<BoxCollider>();
  feet.SetSize({3, 0.4f, 3});
  feet.SetTrigger();
  fades.m_triggerCollider = feet;
  return plate;
}

// Solid alone isn't enough: the plate must also be fully visible again, with a fade of exactly 1.
bool IsThere(const Platform& plate) {
  return plate.Get<BoxCollider>().Running() && plate.Get<MeshRenderer>().Values().Float(Property::Fade) == 1;
}

// With 0.5 and 3, counted from the touch, the plate must be solid at 0.4 s, gone at 0.6 and 3.4 s,
// and wholly back at 4.2 s.
template <class Fades>
void ExpectToVanishUnder(float standsFor, float isGoneFor) {
  Course course;
  const Platform& plate = AddFadingPlate<Fades>();
  const auto isSolid = [&plate] { return plate.Get<BoxCollider>().Running(); };
  course.Run(1);
  EXPECT_TRUE(isSolid()) << "nobody has touched it";
  course.motor.SetPosition({0, 3, 0});
  course.Run(standsFor - 0.1f);
  EXPECT_TRUE(isSolid());
  course.Run(0.2f);
  EXPECT_FALSE(isSolid());
  course.Run(isGoneFor - 0.2f);
  EXPECT_FALSE(isSolid());
  EXPECT_LT(course.At().y, 0.1f);
  course.Run(0.8f);
  EXPECT_TRUE(IsThere(plate));
}

TEST(FadePlatform, VanishesUnderThePlayer) { ExpectToVanishUnder<FadePlatform>(0.5f, 3); }
TEST(CustomFade, TakesItsTime) { ExpectToVanishUnder<CustomFade>(2, 3); }

// It vanishes after 0.5 s and would be back only at about 3.5 s. Here the room is shown again at 2
// s, and the plate must be there at once, before another frame runs.
TEST(FadePlatform, IsBackWhenItsRoomIsShownAgain) {
  Course course;
  const Platform& plate = AddFadingPlate<FadePlatform>();
  course.motor.SetPosition({0, 3, 0});
  course.Run(1);
  ASSERT_FALSE(IsThere(plate));
  plate.object().SetActive(false);
  course.Run(1);
  plate.object().SetActive(true);
  EXPECT_TRUE(IsThere(plate));
}

}  // namespace
