/*
 * Plays the climb up the mast the way a player would, with keys, taps and a held finger, and
 * checks height, coins, cups and saved state. The fixture supplies the two halves of a round:
 * walking to the mast until the arms take hold, and letting go until he stands on the ground
 * again. Coins wait while he climbs and are paid on landing, so the tests read them in that order.
 * Some tests leave the scene and enter it again to see what was kept.
 */
#include "characters/player/PlayerView.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/objects/Lifecycle.h"
#include "gameplay/climbing/ClimbFallState.h"
#include "gameplay/climbing/ClimbVisit.h"
#include "games/truss_climb/Mast.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/GuideLine.h"
#include "ui/popups/NoticePlate.h"

#include <map>

namespace {

class TrussVisit : public ClimbVisit {
 protected:
  static bool Climbs() { return Arms().StateActive(); }
  void GoToMast() {
    // He is sent to the middle of the mast and needn't arrive: the walk ends as soon as the arms
    // hold on.
    ASSERT_TRUE(Until(15, Climbs, [this] { Walk({0, 0, 0.2f}, 0.1f); }));
  }
  // Down, however high he is.
  void LetGoAndLand() {
    // Both sums are read before the jump, because landing moves the waiting coins to the total and
    // sets them to zero.
    const double waits = Coins().m_currentPotentialMoney, had = Coins().m_totalMoney;
    Do("tap Jump");
    ASSERT_TRUE(Until(30, [] { return !Climbs() && Me().StableOnGround(); }));
    scene.Run(0.1f);
    EXPECT_NEAR(Coins().m_totalMoney, had + waits, 2);  // a metre more, with what a pet adds
    EXPECT_EQ(Coins().m_currentPotentialMoney, 0);
    EXPECT_LT(FlatDistance(Me().Position(), kZero), 12);
  }
};

TEST_F(TrussVisit, TiresRestsFallsAndIsPaidUntilAnotherHarbourIsOpen) {
  EnterFromHome("Truss Climb", "truss_climb");
  GoToMast();
  ASSERT_TRUE(ClimbUntil(
      25, [] { return Arms().IsTired(); }, false));
  // At 10 m/s his strength lasts for 20 s, which makes 200 m.
  EXPECT_NEAR(Height(), 200, 0.5f);
  const float tired = Height();
  ClimbUntil(
      2, [] { return false; }, false);
  // Tired, he still gains about 0.3 m/s: 0.6 m in these 2 s.
  EXPECT_NEAR(Height() - tired, 0.6f, 0.1f) << "he creeps";
  // After hardly more than 5 s he has recovered in mid-climb, without going down.
  ASSERT_TRUE(Until(5.2f, [] { return !Arms().IsTired(); }));
  LetGoAndLand();
  EXPECT_GE(Coins().m_totalMoney, 200) << "the first climb pays an egg";
  HatchFirstEgg();
  EXPECT_EQ(Pets(), 1u);

  for (int cups = 1; cups <= 5; ++cups) {
    GoToMast();
    // The cup hangs near 594 m, about three times as far as his strength lasts, so the 120 s
    // include the rests on the way.
    ASSERT_TRUE(ClimbUntil(120, [cups] { return Cups() == cups; })) << Height();
    EXPECT_NEAR(Height(), 594, 2);
    LetGoAndLand();
  }
  TravelTo("Palm bay");
  // The journey costs him the five cups, but not his pets or the coins he has earned.
  EXPECT_EQ(Cups(), 0);
  EXPECT_EQ(CollectionDataManager::CurrentLocation(), 1);
  EXPECT_LT(FlatDistance(Me().Position(), {0, 0, -17}), 1);
  GoToMast();
  const float low = Height();
  ClimbUntil(5, [] { return false; });
  // 100 m in 5 s are 20 m/s, twice the speed of the first harbour. The same 20 is expected of his
  // stats after he comes back from home.
  EXPECT_NEAR(Height() - low, 100, 5) << "everybody is twice as fast";
  LetGoAndLand();
  const double coins = Coins().m_totalMoney;
  LeaveForHome();

  EnterFromHome("Truss Climb", "truss_climb");
  EXPECT_EQ(CollectionDataManager::CurrentLocation(), 1);
  EXPECT_EQ(Coins().m_totalMoney, coins);
  EXPECT_EQ(Pets(), 1u);
  EXPECT_EQ(Me().Get<ClimbStats>().ClimbSpeed(), 20);
  LeaveForHome();
}

TEST_F(TrussVisit, GetsOffAtTheFootAndAtTheTopAndFallsAllTheWay) {
  Enter("truss_climb");
  GoToMast();
  ClimbUntil(2, [] { return false; });
  EXPECT_TRUE(Until(
      3, [] { return !Climbs(); }, [] { Hold(Key::S, true); }))
      << "back at the foot";
  EXPECT_LT(Height(), 0.5f);
  // Climbing down to the foot isn't a landing from a height: nothing is paid for it.
  EXPECT_EQ(Coins().m_totalMoney, 0);

  Me().Get<ClimbStats>().SetSpeedBonus(90);  // the best wings
  GoToMast();
  // Even at 100 m/s his strength might end before the mast does, and a tired climber only creeps.
  Arms().GrantUnlimitedStamina();
  ASSERT_TRUE(ClimbUntil(25, [] { return !Climbs(); }));
  scene.Run(0.5f);
  EXPECT_NEAR(Height(), Mast::kHeight, 0.2f);
  EXPECT_TRUE(Me().StableOnGround());
  EXPECT_EQ(Coins().m_totalMoney, 0) << "it pays on the ground";

  // Over the side, in the way in which he gets farthest.
  ASSERT_TRUE(WalkTo({0, 0, 3.4f}));
  Do("key space");
  // He is kept walking outwards until he is 1 m below the edge, so that he really leaves the top
  // instead of landing on it again.
  Until(
      1, [] { return Height() < Mast::kHeight - 1; },
      [this] {
        Walk({0, 0, 40});
      });
  float fastest = 0;
  EXPECT_TRUE(Until(20, [&] {
    fastest = std::max(fastest, -Me().BaseVelocity().y);
    return Me().StableOnGround();
  }));
  EXPECT_GT(fastest, 440);
  scene.Run(0.2f);
  EXPECT_LT(Height(), 0.1f);
  // A coin is paid for each 0.95 m of height: 200 m, for example, give about 210 coins. The fall
  // from the top pays for the whole mast.
  EXPECT_NEAR(Coins().m_totalMoney, Mast::kHeight / 0.95, 3);
}

TEST_F(TrussVisit, WhoNeverLiftsHisThumbSeesTheWayToTheEgg) {
  constexpr int kThumb = 9;
  Enter("truss_climb");
  const Vec2 size(Screen::Width(), Screen::Height());
  Input::PointerDown(kThumb, size * Vec2(0.25f, 0.15f));
  scene.Frames(2);
  // The finger goes down and is pushed up by 15% of the screen's height, then stays there. This is
  // a stick held forwards through the climb, the fall and the landing.
  Input::PointerMoved(kThumb, size * Vec2(0.25f, 0.3f));
  ASSERT_TRUE(Until(30, [] { return Arms().IsTired(); }));
  Do("tap Jump");
  ASSERT_TRUE(Until(30, [] { return !Climbs() && Me().StableOnGround(); }));
  // He lands with the stick still pushed and must not take hold again. Otherwise he would never
  // see the line that leads him to the egg.
  scene.Run(3);
  EXPECT_FALSE(Climbs());
  const auto lines = FindAllInScene<GuideLine>();
  EXPECT_EQ(std::ranges::count(lines, "Way to the egg", [](const auto* line) { return line->object().Name(); }), 1);
  // Only lifting the thumb and pressing again makes the stick count as a new wish to climb.
  Input::PointerUp(kThumb, size * Vec2(0.25f, 0.3f));
  scene.Frames(2);
  Input::PointerDown(kThumb, size * Vec2(0.25f, 0.15f));
  scene.Frames(2);
  Input::PointerMoved(kThumb, size * Vec2(0.25f, 0.3f));
  EXPECT_TRUE(Until(5, Climbs)) << "it counts anew";
}

// On the ground he buys his egg, and goes up again.
TEST_F(TrussVisit, WhoDoesAsHeIsShownGetsCupAfterCup) {
  Enter("truss_climb");
  const auto isShown = [](const char* name) {
    const auto notes = FindAllInScene<NoticePlate>();
    return std::ranges::any_of(notes, [name](const NoticePlate* note) { return note->object().Name() == name; });
  };
  int letGo = 0;
  // The loop ends with two cups or after 300 s of game time, whichever is first; the checks below
  // then tell which it was.
  for (const double end = Time::Now() + 300; Cups() < 2 && Time::Now() < end;) {
    // 200 coins are the price of the first egg, and the pet is bought only while he is on the
    // ground.
    if (!Climbs() && Pets() == 0 && Coins().m_totalMoney >= 200) HatchFirstEgg();
    if (!Climbs()) GoToMast();
    const auto& hand = TutorialHandPointer::Instance;
    if (hand && hand->m_pointGesture->Shows()) {
      LetGoAndLand();
      ++letGo;
    } else {
      // He climbs in steps of half a second and lets the key go while the advice is shown, which
      // gives him his rest.
      Hold(Key::W, !isShown("Advice"));
      scene.Run(0.5f);
    }
  }
  LetGo();
  EXPECT_EQ(Cups(), 2);
  EXPECT_EQ(letGo, 2) << "until he has an egg, and with the first cup";
}

// Who climbs only looks one way.
TEST_F(TrussVisit, MeetsWhoeverFliesThere) {
  Enter("truss_climb");
  const auto fliers = [] {
    std::vector<Figure*> all = FindAllInScene<Figure>();
    std::erase_if(all, [](const Figure* one) { return one->object().Name() != "Flies by"; });
    return all;
  }();
  for (const float wings : {0.0f, 90.0f}) {
    Me().Get<ClimbStats>().SetSpeedBonus(wings);
    GoToMast();
    Arms().GrantUnlimitedStamina();
    std::map<const Figure*, int> frames;
    std::map<const Figure*, Vec3> before;
    ASSERT_TRUE(ClimbUntil(90, [&] {
      for (const Figure* flier : fliers) {
        const Vec3 at = flier->Position(), seen = Camera::Main()->WorldToViewport(at);
        // In the viewport x and y run from 0 to 1 across the picture and z is the distance ahead.
        // Whoever is behind the camera or 80 m away doesn't count as seen.
        const bool isSeen = seen.z > 0 && seen.z < 80 && seen.x > 0 && seen.x < 1 && seen.y > 0 && seen.y < 1;
        frames[flier] += isSeen && Height() < 620;
        // At the first sight of a flier the entry is made with its present place, so the distance
        // is 0. Later it yields the place one frame ago, and a jump of over 2 m in plain view is
        // an error.
        const Vec3 last = std::exchange(before.try_emplace(flier, at).first->second, at);
        EXPECT_FALSE(isSeen && Distance(last, at) > 2) << "out of nothing, at " << at.y;
      }
      return Height() > 800;
    }));
    const auto met = std::ranges::count_if(frames, [wings](const auto& each) {
      // Frames in view become seconds and then metres climbed. At 10 m/s a flier must be seen for
      // over 0.8 s, at 100 m/s for over 0.08 s, so both speeds are judged by the same stretch of
      // mast.
      return static_cast<float>(each.second) * Time::kFrame * (10 + wings) > 8;  // metres of his way
    });
    EXPECT_GE(met, 12) << wings;
    Do("tap Jump");
    ASSERT_TRUE(Until(30, [] { return !Climbs() && Me().StableOnGround(); }));
  }
}

TEST_F(TrussVisit, TravelsInTheMiddleOfAClimb) {
  Enter("truss_climb");
  ClimbVisit::TravelsInTheMiddleOfAClimb([this] { GoToMast(); }, "Palm bay");
}

TEST_F(TrussVisit, ClimbsDownAndFindsTheCupAgain) {
  Enter("truss_climb");
  ClimbVisit::ClimbsDownAndFindsTheCupAgain([this] { GoToMast(); });
}

// Runs into it with the view turned anyhow, and just goes on holding the stick.
TEST_F(TrussVisit, TakesHoldFromEverywhere) {
  Enter("truss_climb");
  const struct {
    Vec3 from;
    float view;
    Key key;
  } ways[] = {{{0, 0, -5}, 0, Key::W}, {{0, 0, -5}, 180, Key::S}, {{5, 0, 0}, 0, Key::A}, {{0, 0, 5}, 180, Key::W}};
  for (const auto& way : ways) {
    Me().SetPosition(way.from);
    PlayerView::Instance->m_yaw = way.view;
    scene.Run(0.5f);
    Hold(way.key, true);
    scene.Run(3);
    LetGo();
    EXPECT_GT(Height(), 10) << way.from.x << " " << way.from.z << " " << way.view;
    // From whichever side he comes, he has to end up on the side of negative z, where the climb
    // takes place.
    EXPECT_LT(Me().Position().z, -0.5f) << "at its front";
    LetGoAndLand();
  }
}

TEST_F(TrussVisit, IsPaidAlsoIfHeGoesHomeInTheMiddle) {
  EnterFromHome("Truss Climb", "truss_climb");
  GoToMast();
  ASSERT_TRUE(ClimbUntil(
      25, [] { return Arms().IsTired(); }, false));
  const double waits = Coins().m_currentPotentialMoney;
  Lifecycle::ApplicationPaused(true);
  // The pause writes the waiting coins to the saves, as nothing may run afterwards. On return the
  // saved sum is taken back to 0, or the same climb would be paid twice.
  EXPECT_NEAR(MiniGamePrefs::GetCoins("0"), waits, 1) << "the program may end now";
  Lifecycle::ApplicationPaused(false);
  EXPECT_EQ(MiniGamePrefs::GetCoins("0"), 0);
  LeaveForHome();
  EnterFromHome("Truss Climb", "truss_climb");
  // Leaving in mid-climb saves the sum as well, and it is paid on the next visit though he never
  // landed.
  EXPECT_NEAR(Coins().m_totalMoney, waits, 1);
  LeaveForHome();
}

TEST_F(TrussVisit, BuysStrongArmsAndClimbsByHimselfForAdvertisements) {
  Enter("truss_climb");
  const WatchedAds& ads = WatchedAds::Offer();
  GoToMast();
  Do("tap Auto");
  EXPECT_EQ(ads.asked.back(), where::rw_auto_climb);
  ASSERT_TRUE(Until(25, [] { return Arms().IsTired(); }));
  Do("tap Strong arms");
  EXPECT_EQ(ads.asked.back(), where::rw_stamina);
  scene.Run(60);
  // About 200 m before he tired and 600 m in these 60 s make 800, which he reaches only if his
  // strength no longer ends.
  EXPECT_GT(Height(), 790) << "he doesn't tire, and doesn't touch anything";
  LetGoAndLand();

  GoToMast();
  const float low = Height();
  scene.Run(1);
  // Both helpers end with the climb. Without a key held he hangs exactly where he took hold.
  EXPECT_EQ(Height(), low) << "each climb begins with his own hands";
  Do("tap Auto");
  scene.Run(1);
  EXPECT_GT(Height(), low + 8);
  // Still the two requests from before: the second use of Auto plays no further advertisement.
  EXPECT_EQ(ads.asked.size(), 2u) << "it is his";
  LetGoAndLand();
}

}  // namespace
