/*
 * Plays the school level the way a player would, by walking, using things and tapping buttons, and
 * checks that the level carries him on. PlayLeg holds the route from one flag to the next, and the
 * tests differ in how they come to it: leg by leg from a flag set beforehand, along the guiding
 * pin, or in one run from the home screen. A leg counts on starting at its own flag, so legs run
 * in a row must follow the order of the story. The canteen leg hands over to Fight, a loop that
 * reacts to the scene instead of following fixed points.
 */
#include "core/ads/WatchedAds.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/school_escape/SchoolEscape_Manager.h"
#include "ui/popups/BasePopup.h"

namespace {

using Story = SchoolEscape_Manager;

class SchoolPlay : public EscapePlay {
 protected:
  // Floor heights are built on one another: gym 3.3, upper floor 11.3, top floor 18.3. Moving the
  // gym moves the points of all later legs with it.
  static constexpr float kGym = 3.3f, kUp = kGym + 8, kTop = kUp + 7;

  // Looked up anew on each call, so a test may enter a scene without keeping a manager from the
  // one before.
  static Story& School() { return *FindInScene<Story>(); }

  // One leg after the other, each from its own flag.
  void PlayLeg(int leg) {
    // A failed ASSERT in here leaves only PlayLeg, not the test that called it. The callers
    // therefore check the flag or the popup afterwards.
    switch (leg) {
      case Story::Detention:
        Use({-5.4f, 0, 1});
        Use({-10.5f, 0, 1});
        GoAll({{-5, 0, 1}, {3, 0, 3}, {3, 0, 6.6f}, {3, kGym, 11}, {3, kGym, 14}});
        break;
      case Story::Gym:
        Use({0, kGym, 18.6f});
        // Up to three throws, ending early once the way is open. If all three miss, the walk below
        // can't reach the next flag and the caller's check fails.
        for (int i = 0; i < 3 && !IsOpen(); ++i) ThrowAtStar();
        GoAll({{-6, kGym, 28}, {-6, kGym, 35}});
        break;
      case Story::StaffRoom:
        Use({4, kGym, 41});
        GoAll({{0, kGym, 45}, {0, kGym, 47}, {0, kGym, 53}});
        break;
      case Story::Stairwell:
        Use({3.4f, kGym, 55});
        GoAll({{0, kGym, 57.5f}, {0, kGym, 59}});
        // He is carried up meanwhile. Walking on has to wait until he is above 11.6, a little over
        // the upper floor.
        ASSERT_TRUE(Until(5, [] { return Me().Position().y > kUp + 0.3f; }));
        Go({0, kUp, 66});
        break;
      case Story::Pool:
        Use({-0.9f, kUp, 68.6f});
        // Both are needed: past z 95 he may still be in the air, and Go should start from firm
        // ground.
        ASSERT_TRUE(Until(12, [] { return Me().Position().z > 95 && Me().StableOnGround(); }));
        Go({0, kUp, 101.5f});
        break;
      case Story::Corridor:
        Go({0, kUp, 109});
        ASSERT_TRUE(
            Until(4, [] { return Me().Get<PlinthNormalMovementState>().CanMove && School().caretaker->canChase; }));
        // Each door is used from 1.6 before it, so the first one from z 121.4.
        for (const float door : {123.0f, 141.0f, 161.0f}) Use({0, kUp, door - 1.6f});
        Go({0, kUp, 186});
        break;
      case Story::Yard:
        Use({2.6f, kUp, 190.4f});
        scene.Run(1.6f);
        Go({0, kUp, 187});
        // Three gaps, each leapt from its edge to a point 10 further on: 197 to 207, 213 to 223,
        // 229 to 239.
        for (const float edge : {197.0f, 213.0f, 229.0f}) ASSERT_TRUE(Leap({0, kUp, edge}, {0, kUp, edge + 10}));
        Go({0, kUp, 241});
        break;
      case Story::Road:
        Go({-3, kUp, 250});
        Go({-1, kUp, 428}, 25, 2);
        Do("tap Get out");
        Use({0, kUp, 430.5f});
        Go({0, kUp, 439});
        break;
      case Story::BookLift:
        Use({3.2f, kUp, 452});
        Go({0, kUp, 457.4f}, 12, 0.5f);
        // Stepping off before the lift is within 0.1 of the top floor would walk him against the
        // shaft instead of to z 466.
        ASSERT_TRUE(Until(14, [] { return Me().Position().y > kTop - 0.1f; }));
        Go({0, kTop, 466});
        break;
      case Story::Library:
        // A zigzag from the right side over the middle to the left, with steps back in z on the
        // way (478.9 to 473.1). A straight line to the exit isn't the route.
        GoAll({{6.8f, kTop, 469.5f},
               {6.8f, kTop, 478.9f},
               {0, kTop, 478.9f},
               {0, kTop, 473.1f},
               {-6.8f, kTop, 473.1f},
               {-6.8f, kTop, 482.5f}});
        Use({0, kTop, 489.4f});
        Go({0, kTop, 496});
        break;
      case Story::Canteen:
        Use({0, kTop, 498.6f});
        Go({0, kTop, 505});
        Fight();
        GoAll({{0, kTop, 498}, {0, kTop, 505}, {0, kTop, 526}, {0, kTop, 535}});
        break;
      default:
        // Taken by the gate, the last leg. The second function runs while Until waits, so he keeps
        // walking towards z 546 until the popup stops the wait. The result is dropped here because
        // the callers check the popup themselves.
        Until(
            10, [] { return School().screen->winPopup->isShow; },
            [this] {
              Walk({0, kTop, 546});
            });
    }
  }

  // Two things must hold together: the shelf has its sceneBall again, and the waypoint at the
  // target has CanMove set.
  static bool IsOpen() {
    return School().ball->shelf->sceneBall && FindInScene<SchoolEscape_BallTarget>()->waypointWait->CanMove;
  }
  // Takes a ball only if he isn't playing already, since using the shelf is the start of a game.
  // hasBall stays true while the ball flies, so waiting for it to turn false means waiting for the
  // end of the throw, hit or miss.
  void ThrowAtStar() {
    if (!School().IsPlayingBall()) Use({0, kGym, 18.6f});
    EXPECT_TRUE(Aim({0, kGym + 3.9f, 28.8f}));
    Do("tap Throw");
    Until(5, [] { return !School().ball->shelf->hasBall; });
    scene.Run(0.5f);
  }
  // Runs sideways while he shoots, and jumps over the waves. She keeps her wounds: whoever dies goes on where he was.
  void Fight() {
    const auto& cook = School().boss->Get<SchoolEscape_BossHealth>();
    const Object& wave = *School().boss->slamSkill->waveObject;
    bool right = true;
    // Two minutes at most, so a fight that can't be won ends in the failed check after the loop
    // instead of hanging.
    const double end = Time::Now() + 120;
    double turns = 0;  // else he may circle her for ever, and miss
    const auto decline = [this] {
      UIElement* offer = BasePopup::FindOpen();  // of the skin beside the flag: he ran onto it
      if (!offer) return;
      offer->Hide();
      scene.Run(0.7f);
    };
    while (!cook.IsDead() && Time::Now() < end) {
      // Keys are let go first, or he would come back still running. Nothing else in the loop makes
      // sense until he lives again, hence the wait before aiming.
      if (IsDead()) {
        LetGo();
        ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
        scene.Run(0.7f);
        if (FindInScene<SkipPopup>()) Do("tap SkipPopup/Again");  // he doesn't want to skip it
        scene.Run(0.5f);
      }
      decline();
      TurnTo(cook.Position() + Vec3(0, 2, 0), 0.06f);
      // The wave is a growing ring whose scale serves as its radius, so this is the distance to
      // its edge. At 10 from the centre with a scale of 8 it is 2, and he jumps. Once the edge has
      // passed him the value is negative and Space is released.
      const float toWave = FlatDistance(wave.transform().Position(), Me().Position()) - wave.transform().LocalScale().x;
      Hold(Key::Space, wave.ActiveSelf() && toWave > 0 && toWave < 3);
      // He turns round at a wall, or after 5 seconds without one. As turns begins at 0, the first
      // pass already flips right to false, and he sets out to the left.
      if (Me().Walled() || Time::Now() > turns) {
        right = !right;
        turns = Time::Now() + 5;
      }
      Hold(Key::D, right);
      Hold(Key::A, !right);
      // Tapped only while the button is there and no popup lies over it.
      if (School().screen->btnShoot->object().Active() && !BasePopup::FindOpen()) Do("tap Shoot");
    }
    LetGo();
    EXPECT_TRUE(cook.IsDead());
    // An offer can still come up after the last shot, so it is given a second and then declined,
    // or it would cover the walk that follows.
    scene.Run(1);
    decline();
  }
};

// The parameter is the number of the leg, which is also the number of the flag it starts from.
class SchoolLeg : public SchoolPlay, public testing::WithParamInterface<int> {};

// Progress is saved, and legs can be skipped: each can be played by itself.
TEST_P(SchoolLeg, LeadsToTheNextFlag) {
  const int leg = GetParam();
  Enter("school_escape");
  if (leg > 0) Course().SetPlayerCheckpoint(leg);
  scene.Run(0.5f);
  PlayLeg(leg);
  // The gate has no flag after it, so there the popup stands for success.
  if (leg < Story::Gate)
    EXPECT_EQ(Course().GetPlayerCheckpoint(), leg + 1);
  else
    EXPECT_TRUE(School().screen->winPopup->isShow);
}
// Range leaves out its end, so this makes legs 0 to 11.
INSTANTIATE_TEST_SUITE_P(Each, SchoolLeg, testing::Range(0, 12));

TEST_F(SchoolPlay, ThePinLeadsOutOfTheWindowAndThroughTheLibrary) {
  Enter("school_escape");
  scene.Run(1);
  FollowPin(Story::Gym, 40);
  const auto& tasks = *FindInScene<CourseTasks>();
  for (const int leg : {Story::Gym, Story::Detention}) {  // he has jumped out again, or strolls before he climbs
    Course().SetPlayerCheckpoint(leg);
    for (const Vec3 at : {Vec3(-5.8f, 0.1f, -3.6f), {-5.4f, 0.1f, 8.1f}, {1.7f, 0.1f, 3.9f}}) {
      Me().SetPosition(at);
      scene.Run(0.3f);
      const bool isUp = Until(
          6, [] { return Me().Position().y > kGym; },
          [&] {
            // The task may change shortly before he is up, so from 2.7 on (0.6 below the gym
            // floor) its text no longer matters. The pin is read on every step because it can move
            // as he gets on.
            EXPECT_TRUE(tasks.Current()->text == "Climb out!" || Me().Position().y > kGym - 0.6f);
            Walk(tasks.Pin().Position(), 0.2f);
          });
      EXPECT_TRUE(isUp) << "leg " << leg << ", from " << at.x << " " << at.z;
    }
  }
  for (const float waits : {0.5f, 2.0f, 4.0f}) {  // wherever the caretaker is meanwhile
    Course().SetPlayerCheckpoint(Story::Library);
    scene.Run(waits);
    FollowPin(Story::Canteen, 15);
  }
}

// From all sides of its stand, some after a few steps towards the star, until they stand below it.
TEST_F(SchoolPlay, WhoNeverTurnsTheViewHitsTheStar) {
  Enter("school_escape");
  Course().SetPlayerCheckpoint(Story::Gym);
  scene.Run(0.5f);
  int hits = 0;
  FindInScene<SchoolEscape_BallTarget>()->onBallHit.Add([&hits] { ++hits; });
  int throws = 0;
  // Four places around the stand, each with five lengths of walk in seconds, make 20 throws. No
  // step in the loop turns the view.
  for (const Vec3 side : {Vec3(0, 0, -1.6f), {1.7f, 0, 0.3f}, {-1.7f, 0, 0.3f}, {0.8f, 0, 1.6f}})
    for (const float steps : {0.0f, 0.5f, 1.1f, 1.15f, 2.0f}) {
      Use(Vec3(0, kGym, 20) + side);
      Hold(Key::W, true);
      scene.Run(steps);
      LetGo();
      Do("tap Throw");
      ASSERT_TRUE(Until(5, [] { return !School().ball->shelf->hasBall; }));
      // Counted over the whole test: after the n-th throw there must be n hits, so one miss also
      // shows in the lines after it.
      EXPECT_EQ(hits, ++throws) << side.x << " " << side.z << ", " << steps;
      scene.Run(0.5f);
    }
}

// With all that goes wrong when somebody plays it for the first time.
TEST_F(SchoolPlay, FromTheHomeScreenToTheTrophyAndHome) {
  EnterFromHome("School Escape", "school_escape");
  // Has to be in place before "Next flag" is tapped below, as it records which advertisements were
  // asked for.
  const WatchedAds& ads = WatchedAds::Offer();
  for (int leg = Story::Detention; leg <= Story::Pool; ++leg) PlayLeg(leg);
  ASSERT_EQ(Course().GetPlayerCheckpoint(), Story::Corridor);

  Go({0, kUp, 109});
  ASSERT_TRUE(Until(20, IsDead)) << "who stands there is caught";
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_FALSE(CameraSystem::Instance->IsCloseUp());
  PlayLeg(Story::Corridor);

  // Skips the yard: one advertisement is asked for, and he lands at the road without having played
  // the leg between.
  Do("tap Next flag");
  EXPECT_EQ(ads.asked, std::vector{where::rw_skip_checkpoint});
  ASSERT_TRUE(IsAt(Story::Road));
  for (int leg = Story::Road; leg <= Story::Library; ++leg) PlayLeg(leg);

  Use({0, kTop, 498.6f});
  Go({0, kTop, 508});
  ASSERT_TRUE(Until(60, IsDead)) << "he only looks at her";
  // Kept from before he returns, to show that his death doesn't heal her.
  const int wounds = School().boss->Get<SchoolEscape_BossHealth>().currentHealth;
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_TRUE(CameraSystem::Instance->LooksThroughEyes());
  EXPECT_EQ(School().boss->Get<SchoolEscape_BossHealth>().currentHealth, wounds);
  // Goes on from where he died instead of calling PlayLeg, which would first use the thing at z
  // 498.6 a second time.
  Go({0, kTop, 505});
  Fight();
  GoAll({{0, kTop, 498}, {0, kTop, 505}, {0, kTop, 526}, {0, kTop, 535}});
  PlayLeg(Story::Gate);
  ASSERT_TRUE(School().screen->winPopup->isShow);
  scene.Run(1);
  Do("tap WinPopup/Home");
  ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
  // After a win the saved progress is back at the first flag, so the next game starts from the
  // beginning.
  EXPECT_EQ(GamePrefs::GetSavedCheckpoint("school_escape"), 0);
}

}  // namespace
