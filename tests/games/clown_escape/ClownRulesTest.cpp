/*
 * Checks the rules of the clown escape one at a time, mostly by setting the player down at a place
 * instead of walking him there. The fixture enters the game before each test. A test then picks a
 * flag, uses Put to touch pads, tents, rides or triggers, and looks at the state of the course,
 * the clowns or the camera. Several tests go through a table of cases in one scene, so each round
 * has to leave the player alive and the popups closed for the next.
 */
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/clown_escape/EC_ClownBot.h"
#include "games/clown_escape/Escape_FeatureTrap.h"
#include "games/clown_escape/Escape_ModeManager.h"
#include "games/clown_escape/Escape_Rides.h"
#include "games/clown_escape/Escape_StageLight.h"
#include "props/escape/EscapeScreen.h"

namespace {

class ClownRules : public EscapePlay {
 protected:
  ClownRules() { Enter("clown_escape"); }

  static constexpr float kHigh = 9.2f;
  void Put(Vec3 at) {
    Me().SetPosition(at);
    // Without this he would carry his old speed or fall into the new place. The four frames give
    // pads and triggers time to notice him.
    Me().SetBaseVelocity(kZero);
    scene.Frames(4);
  }
  static void Kill() { Me().Get<Parkour_DeathEvent>().Kill(); }
  static bool IsSeen(const EC_ClownBot* clown) {
    // Looks at a point 1 above the clown's feet. A positive z means in front of the camera, and x
    // leaves out a tenth of the view at both sides. The height in the view isn't looked at.
    const Vec3 at = Camera::Main()->WorldToViewport(clown->Position() + kUp);
    return clown->m_graphic->ActiveSelf() && at.z > 0 && at.x > 0.1f && at.x < 0.9f;
  }
  static std::vector<float> Speeds() {
    const auto& walking = Me().Get<PlinthNormalMovementState>();
    return {walking.MaxStableMoveSpeed, walking.MaxAirMoveSpeed, walking.JumpUpSpeed};
  }
};

// The speeds are read once before the first pad. Each of the three ends has to bring back exactly
// these, so a rest from one round would show in the next.
TEST_F(ClownRules, PadsLastUntilDeathReturnOrTheNextFlag) {
  const struct {
    const char* name;
    std::function<void()> end;
  } ends[] = {{"death", Kill},
              {"return", [] { Course().SetPlayerCheckpoint(Course().GetPlayerCheckpoint()); }},
              {"next flag", [this] {
                 Put({1, kHigh, 350});
               }}};
  const std::vector<float> before = Speeds();
  for (const auto& [name, end] : ends) {
    Course().SetPlayerCheckpoint(5);
    for (int i = 0; i < 2; ++i) {  // the second time adds nothing
      Put({0.3f, 0.1f, 206});
      Put({-2.9f, kHigh + 0.1f, 244.4f});
      Put({1.7f, kHigh, 252});
    }
    // Ground speed, air speed and jump, in the order of Speeds(). After six touches the sum is
    // still that of one round over the pads.
    EXPECT_EQ(Speeds(), (std::vector{before[0] + 17, before[1] + 16, before[2] + 4})) << name;
    end();
    EXPECT_EQ(Speeds(), before) << name;
    // Only death needs this wait. After the other two ends it is over at once.
    Until(3, [] { return !IsDead(); });
  }
}

// Goes through the same catch twice: once he waits for the usual return, and once the flag is set
// while he is still dead. Camera, movement, clown and pie must be back to normal in both cases.
TEST_F(ClownRules, APieEndsWithTheReturnHoweverThatComes) {
  for (const bool skips : {false, true}) {
    Course().SetPlayerCheckpoint(2);
    EC_ClownBot& clown = *FindInScene<EC_ClownBot>();
    // Kept before the chase, to see later whether the clown is back at his place.
    const Vec3 post = clown.Position();
    EXPECT_FALSE(clown.m_graphic->ActiveSelf()) << "nobody has come yet";
    Put({0.4f, 0, 87});
    ASSERT_TRUE(Until(12, IsDead));
    EXPECT_TRUE(CameraSystem::Instance->IsCloseUp());
    EXPECT_TRUE(clown.m_pie->object().Active());
    if (skips) Course().SetPlayerCheckpoint(3);
    ASSERT_TRUE(Until(2.2f, [] { return !IsDead(); }));
    scene.Frames(2);
    EXPECT_FALSE(CameraSystem::Instance->IsCloseUp());
    EXPECT_TRUE(Me().Get<PlinthNormalMovementState>().CanMove);
    EXPECT_FALSE(clown.m_graphic->ActiveSelf());
    EXPECT_FALSE(clown.m_pie->object().ActiveSelf());
    EXPECT_LT(Distance(clown.Position(), post), 0.3f);
    scene.Run(1.5f);  // nothing of it comes late
    EXPECT_FALSE(clown.m_graphic->ActiveSelf());
  }
}

// Three states in a row: the clown hunts, he has lost his target and walks home, and he hunts
// again.
TEST_F(ClownRules, WhoComesBackIntoATentIsChasedAtOnce) {
  Course().SetPlayerCheckpoint(2);
  const EC_ClownBot& clown = *FindInScene<EC_ClownBot>();
  Put({0, 0, 86});
  ASSERT_TRUE(Until(1.5f, [&clown] { return clown.Target() != nullptr; }));
  // Gives the clown time to get away from his post, so that he is still out when the player
  // leaves.
  scene.Run(0.7f);
  Put({0, 0, 80});
  scene.Run(0.5f);
  EXPECT_FALSE(clown.Target());
  EXPECT_TRUE(clown.m_graphic->ActiveSelf()) << "he walks home";
  Put({0, 0, 86});
  // Put has run just four frames, so the clown can't have gone home and started afresh.
  EXPECT_TRUE(clown.Target());
}

// Some never turn back, whatever comes.
TEST_F(ClownRules, OneSideOfEachRingIsFree) {
  const struct {
    int flag;
    Vec3 middle;
    float radius;
  } rings[] = {{2, {0, 0, 94}, 7.3f}, {5, {0, 0, 213.5f}, 6.2f}, {8, {0, kHigh, 461.5f}, 11.6f}};
  for (const auto& ring : rings) {
    // Enters anew for each ring, so no clown is still out from the ring before.
    Enter("clown_escape");
    Course().SetPlayerCheckpoint(ring.flag);
    scene.Run(1);
    if (UIElement* popup = BasePopup::FindOpen()) popup->Hide();
    scene.Run(0.5f);
    // Yaw 0 is the far side, where the way goes on, and 180 the entrance. For the first ring yaw
    // 270 gives {-7.3, 0, 94}.
    const auto around = [&ring](float yaw) { return ring.middle + Yaw(yaw) * kForward * ring.radius; };
    Go(around(180), 8, 1);
    // A clown must be in view from the entrance, so that a player can know of him before choosing
    // a side.
    EXPECT_TRUE(std::ranges::any_of(FindAllInScene<EC_ClownBot>(), IsSeen)) << ring.flag;
    for (const float yaw : {225, 270, 315, 350}) {
      Go(around(yaw), 8, 1);
      ASSERT_FALSE(IsDead()) << ring.flag << " " << yaw;
    }
    // 6 beyond the ring, in the first case at z = 107.3.
    Go(ring.middle + kForward * (ring.radius + 6), 8, 1);
    EXPECT_FALSE(IsDead()) << ring.flag;
  }
}

// He doesn't hang at an edge that he can't see.
TEST_F(ClownRules, WhoForgetsToJumpFalls) {
  Course().SetPlayerCheckpoint(6);
  for (const float edge : {264.0f, 291.0f, 319.0f}) {
    scene.Run(1);
    if (UIElement* popup = BasePopup::FindOpen()) popup->Hide();
    Put({0, kHigh, 244});  // the speed pad: he reaches the next deck's front
    // Starts 14 before the edge, for the first one at z = 250, and runs on without a jump.
    Put({0, kHigh, edge - 14});
    Hold(Key::W, true);
    EXPECT_TRUE(Until(6, IsDead)) << edge;
    LetGo();
    // Time to come back to life before the next edge.
    scene.Run(3);
  }
}

// Whoever is taken off a ride finds it where it was, and can ride again.
TEST_F(ClownRules, RidesCanBeLeftAndTakenAgain) {
  const struct {
    const char* station;
    int checkpoint, leadsTo;
    float seconds;
  } rides[] = {{"Station", 7, 8, 7.2f}, {"Way in", 8, 9, 11.2f}, {"Last station", 9, 0, 20.5f}};
  for (const auto& ride : rides) {
    Escape_Ride* found = nullptr;
    for (Escape_Ride* one : FindAllInScene<Escape_Ride>())
      if (one->object().Name() == ride.station) found = one;
    ASSERT_TRUE(found);
    const Vec3 start = found->m_vehicle->Position();
    // Leaves the ride in three ways: death soon after the start, a return to the flag past the
    // middle, and the arrival. For the ride of 7.2 seconds these come after 0.36, 4.32 and 7.2
    // seconds.
    for (const float share : {0.05f, 0.6f, 1.0f}) {
      Course().SetPlayerCheckpoint(ride.checkpoint);
      scene.Run(0.3f);
      Put(found->m_station->Position() - kUp * 0.9f);
      ASSERT_EQ(found->Rider(), &Me().object()) << ride.station;
      scene.Run(ride.seconds * share);
      if (share < 1) {
        EXPECT_EQ(found->Rider(), &Me().object()) << ride.station;
        share < 0.5f ? Kill() : Course().SetPlayerCheckpoint(ride.checkpoint);
        Until(3, [] { return !IsDead(); });
      } else {
        EXPECT_EQ(Course().GetPlayerCheckpoint(), ride.leadsTo) << ride.station;
        if (UIElement* popup = BasePopup::FindOpen()) popup->Hide();
        scene.Run(2);
      }
      scene.Frames(2);
      EXPECT_FALSE(found->Rider()) << ride.station << share;
      EXPECT_TRUE(Me().Enabled()) << ride.station << share;
      // start was read before the first ride, so a small shift that adds up over the three rides
      // would show as well.
      EXPECT_LT(Distance(found->m_vehicle->Position(), start), 0.01f) << ride.station << share;
    }
  }
}

// From flag 4 the trigger leads to 5. From the last flag, 9, it must stay at 9.
TEST_F(ClownRules, BalloonsLeadOneFlagOnButNotPastTheLast) {
  const auto& shortCut = *FindInScene<Escape_CheckpointStepTrigger>();
  const struct { int from, to; } steps[] = {{4, 5}, {9, 9}};
  for (const auto& [from, to] : steps) {
    Course().SetPlayerCheckpoint(from);
    Put(shortCut.Position() + kUp * 0.2f);
    EXPECT_EQ(Course().GetPlayerCheckpoint(), to);
  }
  auto& sent = Add<BoxCollider>("Sent back", {.at = shortCut.Position() + kUp});
  sent.object().SetTag(Escape_CheckpointStepTrigger::kToTheStart);
  Course().SetPlayerCheckpoint(7);
  scene.Frames(4);
  // Lifted far out of the trigger and set down again, the tagged box enters it anew. The progress
  // was put to 7 before, so that the 0 can be told from an untouched course.
  sent.transform().Move(kUp * 50.0f);
  scene.Frames(4);
  sent.transform().Move(kUp * -50.0f);
  scene.Frames(4);
  EXPECT_EQ(Course().GetPlayerCheckpoint(), 0);
}

TEST_F(ClownRules, TheLightEndsAtTheLift) {
  Course().SetPlayerCheckpoint(8);
  const auto& light = *FindInScene<Escape_StageLight>();
  EXPECT_FALSE(light.m_pointLight->ActiveSelf());
  Put({0, kHigh, 448.5f});
  ASSERT_TRUE(light.m_CurrentTarget);
  const Transform* lift = light._listPoint.back().Get();
  // Both halves are needed. The light is also off before he comes, and the lift can be the target
  // while the light still shines.
  ASSERT_TRUE(Until(12, [&] { return light.m_CurrentTarget == lift && !light.m_pointLight->ActiveSelf(); }));
  EXPECT_TRUE(light.m_particalConfeti->Playing());
  EXPECT_LT(Distance(light.m_particalConfeti->Position(), lift->Position()), 3);
}

// A jetpack flies at any height, but past no flag.
TEST_F(ClownRules, NobodyFliesOutOfTheFair) {
  WatchedAds::Offer();
  for (int leg = 0; leg < 10; ++leg) {
    Course().SetPlayerCheckpoint(leg);
    scene.Run(0.3f);
    if (UIElement* popup = BasePopup::FindOpen()) popup->Hide();
    scene.Run(0.5f);
    // Taps only when he has no jetpack at the moment.
    if (!Me().Get<JetpackState>().canJetpack) Do("tap Jetpack");
    Hold(Key::Space, true);
    // 8.4 seconds of flight for each flag. The three keys change at different steps, so he drifts
    // to both sides, with and without going forward.
    for (int i = 0; i < 12; ++i) {
      Hold(Key::D, i % 4 < 2);
      Hold(Key::A, i % 4 >= 2);
      Hold(Key::W, i % 3 > 0);
      scene.Run(0.7f);
      const float z = Me().Position().z;
      // Starts at -1 to turn a count into a flag number: with three flags behind him it is 2. A
      // flag counts once he is more than 2 past it, and that number may not be above his progress.
      int passed = -1;
      for (const Ref<Object>& flag : Course().GetCheckpoints()) passed += flag->Position().z + 2 < z;
      ASSERT_LE(passed, Course().GetPlayerCheckpoint()) << "from flag " << leg << " at " << z;
      ASSERT_LT(std::abs(Me().Position().x), 16) << "from flag " << leg << " at " << z;
      ASSERT_LT(Me().Position().y, kHigh + 5);
    }
    LetGo();
  }
}

}  // namespace
