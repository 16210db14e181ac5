/*
 * Plays the clown escape from flag to flag with the moves of a player, to prove that the course
 * can be finished. PlayLeg holds the way through each leg, and waits for the moment when a trap
 * lets him pass. Circle does the rings where a clown hunts. The tests use the legs one by one from
 * their own flags, or in a row as one long game with deaths, a skipped flag and a second start.
 */
#include "characters/checkpoints/FlagCheckpoint.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/clown_escape/EC_ClownBot.h"
#include "games/clown_escape/Escape_FeatureTrap.h"
#include "props/escape/EscapeScreen.h"

namespace {

class ClownPlay : public EscapePlay {
 protected:
  // The order counts: a leg's value is also the number of the flag that it starts from, and the
  // next value is the flag that it has to reach.
  enum Leg { Gate, FireEaters, Tent, Workshop, Pancakes, Shelves, Track, GhostTrain, BigTop, FireWheels };
  static constexpr float kHigh = 9.2f;

  static std::vector<Transform*> AllNamed(std::string_view name) {
    std::vector<Transform*> found;
    for (const Figure* figure : FindAllInScene<Figure>(Search::All))
      if (figure->object().Name() == name) found.push_back(&figure->transform());
    // Sorted along the way, so that a leg meets the traps in the order in which it loops over
    // them.
    std::ranges::sort(found, {}, [](const Transform* one) { return one->Position().z; });
    return found;
  }

  // One leg after the other, each from its own flag.
  void PlayLeg(int leg) {
    switch (leg) {
      case Gate: GoAll({{0, 0, 27}, {0, 0, 41}}); break;
      case FireEaters:
        for (const Transform* flame : AllNamed("Flame")) {
          Go({0, 0, flame->Position().z - 2.4f});
          // Waits for the flame to be on before waiting for it to go out. If he came while it was
          // off, he could otherwise start just before it comes back.
          Until(5, [flame] { return flame->object().ActiveSelf(); });
          Until(5, [flame] { return !flame->object().ActiveSelf(); });
          Go({0, 0, flame->Position().z + 2.4f});
        }
        Go({0, 0, 78});
        break;
      case Tent:
        Go({0, 0, 85.5f});
        Circle({0, 0, 94}, 7.3f, {0, 0, 104.5f});
        Go({0, 0, 109});
        break;
      case Workshop:
        for (const Transform* saw : AllNamed("Saw")) {
          Go({3.5f, 0, saw->Position().z - 1.6f});
          // He keeps to the lane at x = 3.5. The saw has to come to his side first and then cross
          // the middle, so he starts when it has just left and not when it is about to return.
          Until(4, [saw] { return saw->Position().x > 3; });
          Until(4, [saw] { return saw->Position().x < 0; });
          Go({3.5f, 0, saw->Position().z + 1.6f});
        }
        Go({0, 0, 131});
        for (const Transform* wall : AllNamed("Piston")) {
          const Transform& piston = wall->object().Get<Figure>().Part("piston").transform();
          Go({0, 0, wall->Position().z - 2});
          // The same two steps: first the piston is in his way at the middle, then it has drawn
          // back by more than 2.
          Until(7, [&piston] { return std::abs(piston.Position().x) < 1; });
          Until(1, [&piston] { return std::abs(piston.Position().x) > 2; });
          Go({0, 0, wall->Position().z + 1.8f});
        }
        Go({0, 0, 156});
        break;
      case Pancakes:
        Go({0, 0, 160});
        for (const Transform* pancake : AllNamed("Pancake")) {
          // An upright pancake has Up().y = 1. Below 0.98 it leans by more than about 11 degrees.
          const auto tilted = [pancake] { return pancake->Up().y < 0.98f; };
          Until(7, tilted);
          Until(2, [&] { return !tilted(); });
          // The first leap starts from the ground, the later ones from a pancake, hence the two
          // distances.
          ASSERT_TRUE(Leap(Me().Position() + kForward * (pancake == AllNamed("Pancake").front() ? 0.8f : 1.2f),
                           pancake->Position()));
          // Goes close to the middle, because the next leap is measured from where he stands.
          Go(pancake->Position(), 2, 0.4f);
        }
        ASSERT_TRUE(Leap({0, 0, 192.6f}, {0, 0, 199}));
        Go({0, 0, 200});
        break;
      case Shelves:
        Go({0, 0, 206});
        EXPECT_TRUE(Me().Get<Escape_FeatureTrap>().JumpsHigh());
        Circle({0, 0, 213.5f}, 6.2f, {0, 0, 221});
        GoAll({{0, 0, 227}, {0, 0, 236.5f}});
        break;
      case Track:
        Go({0, kHigh, 244}, 15, 2);
        for (const float edge : {264.0f, 291.0f, 319.0f}) ASSERT_TRUE(Leap({0, kHigh, edge}, {0, kHigh, edge + 14}));
        Go({0, kHigh, 350.5f}, 15, 1.5f);
        break;
      case GhostTrain:
        Go({0, kHigh, 363}, 8, 1.5f);
        // The flag alone is not enough: he must also be enabled again before the next leg can move
        // him.
        ASSERT_TRUE(Until(12, [] { return IsAt(BigTop) && Me().Enabled(); }));
        scene.Run(1);
        break;
      case BigTop:
        Go({0, kHigh, 448});
        Circle({0, kHigh, 461.5f}, 11.6f, {0, kHigh, 478});
        Go({0, kHigh, 480}, 3, 1);
        ASSERT_TRUE(Until(15, [] { return IsAt(FireWheels); }));
        break;
      // FireWheels. No flag follows this leg, so it ends with the win popup.
      default:
        for (const Transform* wheel : AllNamed("Fire wheel")) {
          Go({0, 0, wheel->Position().z - 2.2f});
          const auto burns = [wheel] { return BurnsBelow(*wheel); };
          Until(3, burns);
          Until(3, [&] { return !burns(); });
          Go({0, 0, wheel->Position().z + 2});
        }
        Go({0, 0, 619}, 8, 1.5f);
        ASSERT_TRUE(Until(25, [] { return FindInScene<EscapeScreen>()->winPopup->isShow; }));
    }
  }

  static bool BurnsBelow(const Transform& wheel) {
    for (const char* flame : {"flame 1", "flame 2", "flame 3", "flame 4"})
      if (wheel.object().Get<Figure>().Part(flame).transform().ToWorld({0, 3, 0}).y < 0.9f) return true;
    return false;
  }

  static float Bearing(Vec3 from, Vec3 to) { return EulerAngles(LookRotation(Flat(to - from))).y; }
  // The first clown who has a target, or null while nobody is hunted. Circle asks anew at each
  // step, as the hunt can begin or end on the way round.
  static const EC_ClownBot* Hunter() {
    for (const EC_ClownBot* clown : FindAllInScene<EC_ClownBot>())
      if (clown->Target()) return clown;
    return nullptr;
  }
  // Round what is in the middle, and turns back when somebody comes from there.
  void Circle(Vec3 middle, float radius, Vec3 exit) {
    constexpr float kSees = 80, kStep = 30;
    float way = 1;
    const bool out = Until(
        30, [&] { return IsDead() || FlatDistance(Me().Position(), exit) < 1; },
        [&] {
          const float mine = Bearing(middle, Me().Position());
          if (const EC_ClownBot* clown = Hunter()) {
            const float his = AngleBetween(mine, Bearing(middle, clown->Position()));
            // Turns back only for a clown who is ahead in the present direction and nearer than 80
            // degrees. With way = 1 and a clown at +60, 60 * 1 > 0 makes way -1. One at -60 is
            // behind him, and he runs on.
            if (his * way > 0 && std::abs(his) < kSees) way = -way;
          }
          const bool isThere = std::abs(AngleBetween(mine, 0)) < kStep;
          // Aims 30 degrees further along the ring: from bearing 180 with way = 1 that is 210.
          // Within 30 degrees of bearing 0, where the exit lies, he leaves the ring for it.
          Walk(isThere ? exit : middle + Yaw(mine + way * kStep) * kForward * radius);
        });
    // Death ends the wait as well, so out alone would also be true for somebody who was caught.
    EXPECT_TRUE(out && !IsDead());
  }
};

class ClownLeg : public ClownPlay, public testing::WithParamInterface<int> {};

// Progress is saved, and legs can be skipped: each can be played by itself.
TEST_P(ClownLeg, LeadsToTheNextFlag) {
  const int leg = GetParam();
  Enter("clown_escape");
  if (leg > 0) Course().SetPlayerCheckpoint(leg);
  scene.Run(0.5f);
  PlayLeg(leg);
  // The last leg wins the game, which sets the progress back to 0. Each other leg ends one flag
  // further.
  EXPECT_EQ(Course().GetPlayerCheckpoint(), leg < FireWheels ? leg + 1 : 0);
}
INSTANTIATE_TEST_SUITE_P(Each, ClownLeg, testing::Range(0, 10));

// From beside the train, and from behind the clown.
TEST_F(ClownPlay, ThePinLeadsToTrainAndLift) {
  Enter("clown_escape");
  for (const auto& [leg, from] : {std::pair(GhostTrain, Vec3(4, kHigh, 358)), {BigTop, {0, kHigh, 474}}}) {
    Course().SetPlayerCheckpoint(leg);
    scene.Run(0.5f);
    Me().SetPosition(from);
    FollowPin(leg + 1, 30);
    scene.Run(1);
    // A popup that is still open is closed before the next round starts.
    if (UIElement* offer = BasePopup::FindOpen()) offer->Hide();
  }
}

// With all that goes wrong when somebody plays it for the first time.
TEST_F(ClownPlay, FromTheHomeScreenToTheTrophyAndHome) {
  EnterFromHome("Clown Escape", "clown_escape");
  const WatchedAds& ads = WatchedAds::Offer();
  PlayLeg(Gate);
  PlayLeg(FireEaters);

  Go({0, 0, 86});
  // He stays at the entrance of the tent and does nothing until the clown has him.
  ASSERT_TRUE(Until(20, IsDead)) << "who stands there is caught";
  const Object& flag = FindInScene<FlagCheckpoint>()->m_flag->object();
  EXPECT_TRUE(CameraSystem::Instance->IsCloseUp());
  EXPECT_FALSE(flag.Active()) << "it could hide who has caught him";
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_FALSE(CameraSystem::Instance->IsCloseUp());
  EXPECT_TRUE(flag.Active());
  PlayLeg(Tent);

  Do("tap Next flag");
  // Exactly one ad was asked for, and the Workshop is left out by it.
  EXPECT_EQ(ads.asked, std::vector{where::rw_skip_checkpoint});
  ASSERT_TRUE(IsAt(Pancakes));
  for (int leg = Pancakes; leg <= Shelves; ++leg) PlayLeg(leg);

  Go({0, kHigh, 244}, 15, 2);
  EXPECT_TRUE(Me().Get<Escape_FeatureTrap>().IsFast());
  // Walks straight on to z = 400 without a leap, so the first gap ends it. The speed from the pad
  // must be gone with the death, before he is back.
  ASSERT_TRUE(Until(10, IsDead, [this] { Walk({0, kHigh, 400}); })) << "he forgets to jump";
  EXPECT_FALSE(Me().Get<Escape_FeatureTrap>().IsFast());
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  for (int leg = Track; leg <= GhostTrain; ++leg) PlayLeg(leg);
  Do("tap SkipPopup/Again");
  scene.Run(0.5f);
  EXPECT_TRUE(IsAt(BigTop));
  for (int leg = BigTop; leg <= FireWheels; ++leg) PlayLeg(leg);
  scene.Run(1);
  // Playing again replaces the player. The reference turns empty when the old one is gone, and
  // only then may the test go on with Me().
  const Ref<Object> winner = Me().object();
  Do("tap WinPopup/Again");
  ASSERT_TRUE(Until(10, [&winner] { return !winner; }));
  scene.Run(1);
  EXPECT_EQ(Course().GetPlayerCheckpoint(), 0);
  PlayLeg(Gate);
  LeaveForHome();
  EXPECT_EQ(GamePrefs::GetSavedCheckpoint("clown_escape"), 1);
}

}  // namespace
