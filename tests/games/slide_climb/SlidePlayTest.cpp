/*
 * Plays the water slide as a visitor does: walks up to it, climbs, slides down by a tap or a key,
 * and checks height, place, coins and cups. The fixture's helpers follow one another, from
 * GoToSlide through a climb to SlideDown or ComeDown, because the coins gathered on the way up are
 * paid at the foot. An ASSERT inside a helper leaves just that helper, so the test itself runs on
 * after such a failure.
 */
#include "characters/player/PlayerView.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/climbing/ClimbVisit.h"
#include "gameplay/using/AdPurchasableZone.h"
#include "games/slide_climb/SlideClimbState.h"
#include "games/slide_climb/SlideDownState.h"
#include "games/slide_climb/WaterSlide.h"
#include "ui/markers/TargetIndicator.h"

namespace {

class SlideVisit : public ClimbVisit {
 protected:
  static bool Climbs() { return Arms().StateActive(); }
  static bool Slides() { return Me().Get<SlideDownState>().StateActive(); }
  // Lines up with the lane at x = 7 before pushing towards the slide, so that he meets it at the
  // chosen z. The push ends as soon as the climbing state is active, so callers go on with him
  // already on the slide.
  void GoToSlide(float lane = 0) {
    ASSERT_TRUE(WalkTo({10, 0, 0}));  // past the shops
    ASSERT_TRUE(WalkTo({7, 0, lane}));
    ASSERT_TRUE(Until(15, Climbs, [&] { Walk({-0.6f, 0, lane}, 0.1f); }));
  }
  // To its foot, where it pays.
  void ComeDown() {
    // Both are read before the slide is over, because at the foot the waiting coins move into the
    // total: with 5 owned and 100 waiting, about 105 must be there afterwards.
    const double waits = Coins().m_currentPotentialMoney, had = Coins().m_totalMoney;
    ASSERT_TRUE(Until(10, [] { return !Slides(); }));
    EXPECT_NEAR(Coins().m_totalMoney, had + waits, 1);
    scene.Run(0.5f);
    EXPECT_FALSE(Climbs()) << "who slides out through the way up stays down";
    EXPECT_LT(Height(), 0.1f);
    EXPECT_GT(Me().Position().x, 4);
    EXPECT_LT(Me().Position().x, 15);
  }
  void SlideDown() {
    Do("tap Slide down");
    EXPECT_TRUE(Slides());
    ComeDown();
  }
};

TEST_F(SlideVisit, ClimbsSlidesAndIsPaidUntilAnotherPoolIsOpen) {
  EnterFromHome("Slide Climb", "slide_climb");
  GoToSlide();
  ASSERT_TRUE(ClimbUntil(
      25, [] { return Arms().IsTired(); }, false));
  EXPECT_NEAR(Height(), 100, 1);
  scene.Run(8);
  EXPECT_TRUE(Arms().IsTired()) << "there is no rest on a slide";
  SlideDown();
  EXPECT_EQ(Cups(), 1);
  EXPECT_GE(Coins().m_totalMoney, 200) << "the first climb pays an egg";
  HatchFirstEgg();
  EXPECT_EQ(Pets(), 1u);

  // Starts with one cup and gains exactly one a round, so eleven rounds end at twelve. Travelling
  // then leaves none.
  while (Cups() < 12) {
    const double before = Cups();
    GoToSlide();
    ASSERT_TRUE(ClimbUntil(
        25, [before] { return Cups() > before; }, false));
    SlideDown();
    ASSERT_EQ(Cups(), before + 1) << "none on the way down";
  }
  TravelTo("Sunset lagoon");
  EXPECT_EQ(Cups(), 0);
  EXPECT_EQ(CollectionDataManager::CurrentLocation(), 1);
  // Kept from before he leaves, to show that coins, pet, map and climbing speed outlast a visit
  // home.
  const double coins = Coins().m_totalMoney;
  LeaveForHome();

  EnterFromHome("Slide Climb", "slide_climb");
  EXPECT_EQ(CollectionDataManager::CurrentLocation(), 1);
  EXPECT_EQ(Coins().m_totalMoney, coins);
  EXPECT_EQ(Pets(), 1u);
  EXPECT_EQ(Me().Get<ClimbStats>().ClimbSpeed(), 20);
  LeaveForHome();
}

TEST_F(SlideVisit, EndsAtBothEndsAndHalfWay) {
  Enter("slide_climb");
  GoToSlide(-6.5f);
  // A condition that never holds turns this into a climb of fixed length, so its result isn't
  // checked.
  ClimbUntil(2, [] { return false; });
  EXPECT_TRUE(Until(
      4, [] { return !Climbs(); }, [] { Hold(Key::S, true); }))
      << "back at its foot";
  scene.Run(1);
  EXPECT_LT(Height(), 0.1f);
  EXPECT_FALSE(Climbs());

  GoToSlide();
  ClimbUntil(3, [] { return false; });
  Do("key space");  // half-way, by keys
  ASSERT_TRUE(Slides());
  ComeDown();

  Me().Get<ClimbStats>().SetSpeedBonus(390);  // the best wings on the last map
  GoToSlide();
  ASSERT_TRUE(ClimbUntil(12, [] { return !Climbs(); }));
  scene.Run(0.5f);
  EXPECT_NEAR(Height(), WaterSlide::kHeight, 0.1f);
  ASSERT_TRUE(Until(8, Slides, [] { Hold(Key::W, true); })) << "it is where he looks now";
  float fastest = 0;
  // The condition does the measuring too: it is asked again and again during the slide, and after
  // it the top speed could no longer be read.
  Until(10, [&] {
    fastest = std::max(fastest, Length(Me().BaseVelocity()));
    return !Slides();
  });
  EXPECT_GT(fastest, 270);
  scene.Run(0.5f);
  EXPECT_LT(Height(), 0.1f);
  EXPECT_LT(Me().Position().x, 15) << "he doesn't run into a shop";
  // Two climbs are in this total: the full height at 1 / 0.48 a unit, and the earlier one of three
  // seconds, reckoned as 30 units at half that rate, which adds about 31.
  EXPECT_NEAR(Coins().m_totalMoney, WaterSlide::kHeight / 0.48 + 30 / 0.96, 12);
}

// Who has looked around there, and comes along the fence.
TEST_F(SlideVisit, NobodyHangsBesideTheClosedLane) {
  Enter("slide_climb");
  Me().SetPosition({1, 1.4f, -16});
  // Turned this way he faces the slide, so W presses him against it while D takes him sideways. A
  // failure prints his z, which tells where he got stuck.
  PlayerView::Instance->m_yaw = -90;
  scene.Run(0.4f);
  Hold(Key::W, true);
  Hold(Key::D, true);
  EXPECT_TRUE(Until(8, Climbs)) << Me().Position().z;
}

// Also above the lane that is closed, and along the fences; and however quick he has come.
TEST_F(SlideVisit, ComesDownFromAnywhereOnTop) {
  Enter("slide_climb");
  for (const auto& [side, wings] : {std::pair(-20.0f, 390.0f), {-8.0f, 271.0f}, {4.0f, 345.0f}, {20.0f, 777.0f}}) {
    Me().Get<ClimbStats>().SetSpeedBonus(wings);
    // The climb itself is in the middle lane whatever the side; he changes sides on top.
    GoToSlide();
    const double had = Coins().m_totalMoney;
    ASSERT_TRUE(ClimbUntil(12, [] { return !Climbs(); }));
    EXPECT_EQ(Coins().m_totalMoney, had) << "it pays on the ground";
    Until(
        2.5f, [] { return false; },
        [&] {
          // Keeping his own x moves him straight along the top, not over the edge.
          Walk({Me().Position().x, 0, side}, 0.3f);
        });
    EXPECT_NEAR(Height(), WaterSlide::kHeight, 0.1f);
    ASSERT_TRUE(Until(5, Slides, [&] { Walk({0, 0, Me().Position().z}); }));
    ComeDown();
  }
}

TEST_F(SlideVisit, TravelsInTheMiddleOfAClimb) {
  Enter("slide_climb");
  // The steps and checks are shared ones in ClimbVisit; this game hands in its own way to the
  // slide and the map to travel to.
  ClimbVisit::TravelsInTheMiddleOfAClimb([this] { GoToSlide(); }, "Sunset lagoon");
}

TEST_F(SlideVisit, ClimbsDownAndFindsTheCupAgain) {
  Enter("slide_climb");
  ClimbVisit::ClimbsDownAndFindsTheCupAgain([this] { GoToSlide(); });
}

TEST_F(SlideVisit, OnlyWhoLooksUpTheSlideClimbsIt) {
  Enter("slide_climb");
  // The slide lies towards smaller x. At 90 and 35 degrees he looks towards larger x, at -25
  // slightly towards smaller x (sine about -0.42), and that is enough to start climbing without a
  // stick.
  for (const auto& [yaw, climbs] : {std::pair(90.0f, false), {35.0f, false}, {-25.0f, true}}) {
    Me().Place({0, 0.1f, 0}, Yaw(yaw));
    scene.Run(0.3f);
    EXPECT_EQ(Climbs(), climbs) << yaw;
  }
}

// The view looks away from it then, so he pulls the stick towards himself, and keeps it there.
TEST_F(SlideVisit, RunsBackToTheSlideAndUp) {
  Enter("slide_climb");
  GoToSlide();
  ClimbUntil(2, [] { return false; });
  SlideDown();
  scene.Run(1);
  Hold(Key::S, true);
  scene.Run(4);
  EXPECT_TRUE(Climbs());
  EXPECT_GT(Height(), 5);
}

// All the way with the stick up; then he follows the marker of the cup.
TEST_F(SlideVisit, IsLedBackToTheSlide) {
  Enter("slide_climb");
  const auto& maps = *FindInScene<TeleportPopupZone>()->teleportPopup;
  const auto markers = FindAllInScene<TargetIndicator>();
  const auto goal = std::ranges::find(markers, "Goal", [](const auto* one) { return one->object().Name(); });
  ASSERT_NE(goal, markers.end());
  const Ref<TargetIndicator> marker = **goal;
  GoToSlide();
  Hold(Key::W, true);
  scene.Run(3);
  EXPECT_GT(marker->Position().y, 90) << "up there is the cup";
  Do("tap Slide down");
  ASSERT_TRUE(Until(10, [] { return !Slides(); }));
  // W is still held from before the climb, so he runs on after the slide; this must neither open
  // the map popup nor take him to the shops.
  scene.Run(8);
  EXPECT_FALSE(maps.isShow);
  EXPECT_LT(Me().Position().x, 15);
  LetGo();
  scene.Frames(2);
  // A smaller y is lower on the screen: the slide is behind him now, so the indicator has to be
  // below him.
  EXPECT_LT(marker->GetIndicatorObject()->rect()->Middle().y, Camera::Main()->WorldToScreen(Me().Position()).y);
  EXPECT_TRUE(Until(10, Climbs, [&] { Walk(marker->Position(), 0.1f); }));
}

TEST_F(SlideVisit, TheFastLaneOpensForTwoAdvertisementsAndStaysFastAlone) {
  Enter("slide_climb");
  WatchedAds::Offer();
  const Vec3 pad = FindInScene<AdPurchasableZone>()->Position();
  // Tries straight in front of the pad and two places beside it, so that no gap next to the closed
  // lane lets him up.
  for (const float beside : {0.0f, 3.5f, 4.6f}) {
    Me().SetPosition({2, 0, pad.z - beside});  // outwards: on the other side is a lane
    ClimbUntil(3, [] { return false; });
    EXPECT_LT(Height(), 0.9f) << "it is closed";
  }
  ASSERT_TRUE(WalkTo({10, 0, 0}));
  // One round is a stay of four seconds on the pad and a walk away from it; the lane needs two.
  for (int ad = 0; ad < 2; ++ad) {
    Until(
        4, [] { return false; }, [&] { Walk(pad, 0.3f); });
    WalkTo({10, 0, 0});
  }
  GoToSlide(-8);
  const auto& stats = Me().Get<ClimbStats>();
  EXPECT_EQ(stats.ClimbSpeed(), 20);
  ClimbUntil(
      30, [] { return Arms().IsTired(); }, false);
  EXPECT_NEAR(Height(), 300, 3) << "twice as fast, and not even tired";
  SlideDown();
  // The same stats are read again in an ordinary lane: speed is back to 10 from 20, so the gain
  // belongs to the lane and not to him.
  GoToSlide(8);
  EXPECT_EQ(stats.ClimbSpeed(), 10);
  EXPECT_EQ(Arms().m_maxStamina, 20);
}

}  // namespace
