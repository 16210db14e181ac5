/*
 * Rides a zipline, a parked car and a lift, and checks that the player is carried, let go and able
 * to walk afterwards, and that the ride is ready again. Rope and Shaft build the scenes on top of
 * Escape. The tests start a ride with Activate or by putting him into a trigger, then compare
 * positions after measured times, so the durations given in the scenes and the seconds passed to
 * Run belong together.
 */
#include "Escape.h"
#include "engine/animation/Animator.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/Physics.h"
#include "gameplay/rides/ParkedCar.h"
#include "gameplay/rides/Zipline.h"
#include "props/escape/LiftCabin.h"

namespace {

struct Rope : Escape {
  Rope() {
    {
      const Building building;
      rope = Add<Zipline>("Handle", {.at = {0, 4, 0}});
      rope->duration = 3;
      rope->destination = AddObject("End", {.at = {20, 4, 0}}).transform();
      rope->player = who;
      const Inside inside(*rope);
      // Two below a handle at height 4, which is why a rider is expected at height 2.
      rope->m_place = AddObject("Grip", {.at = {0, -2, 0}}).transform();
    }
    Run(0.3f);
  }
  Ref<Zipline> rope;
};

}  // namespace

TEST(Zipline, CarriesHimToItsEndAndComesBack) {
  Rope scene;
  auto& dies = scene.who->Get<Parkour_DeathEvent>();
  // Switched on beforehand, so that the test can see the ride switch it off and the end switch it
  // on again.
  dies.StuckDeath = true;
  for (int ride = 0; ride < 2; ++ride) {
    Input::KeyDown(Key::W);  // he never lets go of the key, and taps jump on the way
    scene.rope->Activate();
    scene.Run(2.5f);
    Input::KeyDown(Key::Space);
    scene.Run(0.1f);
    Input::KeyUp(Key::Space);
    // 2.6 seconds have passed, but he is only where 1.6 of them would bring him: 20 / 3 * 1.6 is
    // about 10.7. The first second goes by before he moves.
    EXPECT_NEAR(scene.At().x, 10.7f, 0.4f);
    EXPECT_NEAR(scene.At().y, 2, 0.01f);
    EXPECT_FALSE(dies.StuckDeath);
    // Let go before the end, or he would walk on from there and not be found at 20.
    Input::KeyUp(Key::W);
    ASSERT_TRUE(scene.Until(2, [&] { return !scene.rope->Rider(); }));
    float top = 0;
    // Watches a whole stretch of frames for the highest point, since a leap could be over by the
    // time of a single look.
    for (int i = 0; i < 60; ++i, scene.Frames()) top = std::max(top, scene.At().y);
    EXPECT_LT(top, 2.1f) << "he doesn't leap";
    EXPECT_NEAR(scene.At().x, 20, 0.2f);
    EXPECT_TRUE(dies.StuckDeath && dies.FallDeath);
    // The handle has to be back at the start before the second round, which begins with him still
    // at the far end.
    scene.Run(4);
    EXPECT_LT(scene.rope->Position().x, 0.1f);
  }
}

// Dead, skipping ahead, or with a rope that is gone: he is off it, and walks again.
TEST(Zipline, LetsGoWhateverHappens) {
  // Each case breaks off a ride of its own after two seconds, while he is on the way.
  const struct {
    const char* what;
    void (*happens)(Rope&);
  } cases[] = {{"dies", [](Rope& scene) { scene.Kill(); }},
               {"skips", [](Rope& scene) { scene.course->SetPlayerCheckpoint(3); }},
               {"the rope is gone", [](Rope& scene) { scene.rope->object().SetActive(false); }}};
  for (const auto& [what, happens] : cases) {
    SCOPED_TRACE(what);
    Rope scene;
    scene.rope->Activate();
    scene.Run(2);
    happens(scene);
    // Long enough for a dead one to be back too, so the same checks hold for all three cases.
    scene.Run(2.5f);
    EXPECT_FALSE(scene.rope->Rider());
    EXPECT_FALSE(scene.IsDead());
    EXPECT_NEAR(scene.At().y, 0, 0.05f);
    const Vec3 before = scene.At();
    // Standing on the ground isn't enough: moving by more than 1 shows that the keys steer him
    // again.
    Input::KeyDown(Key::D);
    scene.Run(0.5f);
    Input::KeyUp(Key::D);
    EXPECT_GT(Distance(before, scene.At()), 1);
  }
}

// The second use brings its own second of waiting, so after 0.9 he has hardly moved. Together with
// the next 3.2 that makes 4.1 seconds, just more than the wait and the 3 seconds of the ride.
TEST(Zipline, UsedAgainOnTheWayStartsAnewFromThere) {
  Rope scene;
  scene.rope->Activate();
  scene.Run(2.5f);
  const float there = scene.At().x;
  scene.rope->Activate();
  scene.Run(0.9f);
  EXPECT_NEAR(scene.At().x, there, 0.2f);
  scene.Run(3.2f);
  EXPECT_FALSE(scene.rope->Rider());
  EXPECT_NEAR(scene.At().x, 20, 0.2f);
}

// The same box is entered twice, first while he can fly and then on foot; only the second time
// does he drive off. The model is hidden at once and returns after about five seconds.
TEST(ParkedCar, IsTakenAndComesBack) {
  Escape scene;
  Ref<ParkedCar> car;
  {
    const Building building;
    auto& box = Add<BoxCollider>("Car", {.at = {12, 0, 0}, .turn = {0, 90, 0}});
    box.SetSize(Vec3(2));
    box.SetTrigger();
    car = box.With<ParkedCar>();
    car->carModel = AddObject("Model");
    Add<WorldCanvas>("Sign", {}, [&car] { car->respawnText = Add<Text>({}); });
  }
  auto& driver = scene.who->Get<CarMovementState>();
  scene.who->Get<JetpackState>().canJetpack = true;
  scene.Put({11.5f, 0, 0.5f});
  scene.Frames(3);
  EXPECT_FALSE(driver.IsOnCar) << "who flies into it is only put there";
  EXPECT_LT(FlatDistance(scene.At(), car->Position()), 0.1f);
  scene.who->Get<JetpackState>().canJetpack = false;
  // He already stands in the box, so he goes out of it and comes in again.
  scene.Put({0, 0, 0});
  scene.Put({12, 0, 0});
  scene.Frames(3);
  EXPECT_TRUE(driver.IsOnCar);
  EXPECT_FALSE(car->carModel->Active());
  scene.Run(2.5f);
  // About half of the five seconds is over, and the remaining two and a half are shown as 3.
  EXPECT_EQ(car->respawnText->GetText(), "3");
  scene.Run(2.4f);
  // Looks shortly before and shortly after the fifth second, at about 4.9 and 5.1.
  EXPECT_FALSE(car->carModel->Active());
  scene.Run(0.2f);
  EXPECT_TRUE(car->carModel->Active());
}

// --- Lifts ---

namespace {

struct Shaft : Escape {
  Shaft() {
    {
      const Building building;
      cabin = Add<LiftCabin>("Lift", {.at = {10, 0, 0}, .yaw = -90, .way = {0, 6, 0}, .seconds = 2});
      // Its centre at 5.75 and its height of 0.5 put the top at 6, level with the way of the lift.
      // It ends at x 8.3, short of the cabin's middle at 10.
      Add<BoxCollider>("Upstairs", {.at = {4, 5.75f, 0}}).SetSize({8.6f, 0.5f, 8});
    }
    lift = cabin->object().FindBelow<Lift>();
    Frames(3);
  }
  bool IsBelow() const { return lift->Position().y < 0.05f; }
  // Calls the lift, waits 1.2 seconds and then puts him into the cabin, from where it takes him
  // up.
  void Call() {
    lift->Activate();
    Run(1.2f);
    Put({10, 0.3f, 0});
  }

  Ref<LiftCabin> cabin;
  Ref<Lift> lift;
};

}  // namespace

TEST(Lift, TakesHimUpAndComesBackWhenHeIsOut) {
  Shaft scene;
  // The second ride shows that the first has left the lift as it was.
  for (int ride = 0; ride < 2; ++ride) {
    scene.Call();
    ASSERT_TRUE(scene.Until(6, [&] { return scene.At().y > 6.1f; }));
    scene.Run(3);
    EXPECT_FALSE(scene.IsBelow()) << "it waits for him";
    scene.Put({4, 6.1f, 0});
    ASSERT_TRUE(scene.Until(6, [&] { return scene.IsBelow(); }));
    scene.Run(0.2f);
    EXPECT_TRUE(scene.lift->switcher->_triggerBox->object().Active()) << "it can be called again";
  }
}

// In the first part he is lost on the way up, by dying or by being put outside; the lift has to
// come down and be ready without him. In the second he gets back in after the doors shut upstairs,
// rides down and must be let out below.
TEST(Lift, ComesDownAloneAndLetsOutWhoSlippedIn) {
  for (const bool dies : {true, false}) {
    Shaft scene;
    scene.Call();
    scene.Run(1.8f);
    dies ? scene.Kill() : scene.Put({-8, 0, 0});
    EXPECT_TRUE(
        scene.Until(9, [&] { return scene.IsBelow() && scene.lift->switcher->_triggerBox->object().Active(); }));
  }
  Shaft scene;
  scene.Call();
  ASSERT_TRUE(scene.Until(6, [&] { return scene.At().y > 6.1f; }));
  scene.Run(1.2f);
  scene.Put({4, 6.1f, 0});
  scene.Run(1.2f);  // its doors shut
  scene.Put({10, 6.3f, 0});
  ASSERT_TRUE(scene.Until(6, [&] { return scene.IsBelow(); }));
  scene.Run(1.5f);
  // Leads towards smaller x. From 10 he gets below 7.5 only if the doors have opened.
  Input::KeyDown(Key::A);
  scene.Run(1);
  EXPECT_LT(scene.At().x, 7.5f) << "he gets out";
}
