/*
 * Plays the tower by steering him frame by frame along the waypoints, past peels and the worm, up
 * to the win popup. Climb decides in each frame whether to hide, to catch up with the path or to
 * walk on, and Hide leads him into a hollow; m_next carries the next waypoint from frame to frame.
 * Other tests look at single matters: the camera, the hiding notice, getting up after a slap, the
 * jetpack, and the slap button that comes with time.
 */
#include "characters/Slappable.h"
#include "characters/moving/JetpackState.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "gameplay/escapes/EscapePlay.h"
#include "gameplay/screen/WinPopup.h"
#include "gameplay/traps/BananaPeel.h"
#include "games/tower_climb/SafeZoneOccupant.h"
#include "games/tower_climb/TowerBuilder.h"
#include "games/tower_climb/Tower_UIManager.h"
#include "ui/popups/NoticePlate.h"

namespace {

// Plays as somebody does who has understood the worm: it is slow, so one runs from it, and hides where one can't.
class TowerClimbPlay : public EscapePlay {
 protected:
  static constexpr int kStoreyPoints = 10;  // of the way; the first is before the hollow

  // Looked up anew at each call, so with several worms the answer can change as he moves.
  static const TowerWorm& Worm() { return *TowerWorm::NearestTo(Me().Position()); }
  static bool Hides() { return Me().Get<SafeZoneOccupant>().IsProtected(); }
  static Vec3 Point(int index) { return FindInScene<WaypointPath>()->PointAt(index); }
  // Measures in all three dimensions, since storeys lie above each other and a flat distance would
  // mix them up.
  static int NearestPoint(Vec3 to) {
    const auto& points = FindInScene<WaypointPath>()->Points;
    const auto nearest =
        std::ranges::min_element(points, {}, [to](const auto& p) { return Distance(p->Position(), to); });
    return static_cast<int>(nearest - points.begin());
  }

  // One frame of the climb.
  void Climb() {
    // While he is dead or off his feet the stick is let go, so no old direction carries on when he
    // can move again.
    if (IsDead() || !Me().Get<WalkingState>().CanMove) return LetGo();
    const int here = NearestPoint(Me().Position()), worm = NearestPoint(Worm().Position());
    const bool comes = Worm().State() == WormState::ChasingDown || Worm().State() == WormState::Lingering;
    // Rounds to the nearest hollow, at multiples of ten: point 14 gives 10, point 15 gives 20.
    const int hollow = (here + kStoreyPoints / 2) / kStoreyPoints * kStoreyPoints;
    // Hides from a worm at his point or fewer than eight ahead, if the hollow isn't beyond it. At
    // 13 with the worm at 18 he turns back to 10; at 16 the nearest hollow is 20, behind the worm,
    // so he goes on.
    if (comes && worm >= here && worm - here < 8 && hollow <= worm) return Hide(hollow);
    // Keeps the target while it is between his nearest point and two further; at 12 that is 12 to
    // 14. After a death or a detour it would otherwise lead him to a point far away.
    if (m_next <= here - 1 || m_next > here + 2) m_next = here;
    Vec3 to = Point(m_next);
    if (Distance(Worm().Position(), Me().Position()) < 8) to = Vec3(to.x * 0.7f, to.y, to.z * 0.7f);  // beside its way
    if (Walk(to, 0.8f)) ++m_next;
  }
  // Has two legs: first to the spot in front of the hollow, then, once he is level with it and
  // near x = 0, inwards. Going straight in from the side would press him against the wall beside
  // the opening.
  void Hide(int hollow) {
    const Vec3 before = Point(hollow);
    const bool isBefore = std::abs(Me().Position().x) < 0.9f && std::abs(Me().Position().y - before.y) < 1;
    Walk(isBefore ? Vec3(0, before.y, -1.9f) : before + kForward, 0.4f);
  }
  bool ClimbUntil(float seconds, const std::function<bool()>& holds) {
    return Until(seconds, holds, [this] { Climb(); });
  }

  int m_next = 0;
};

TEST_F(TowerClimbPlay, SlipsHidesIsCaughtTypesTheCodeAndWins) {
  EnterFromHome("Tower Climb", "tower_climb");
  const auto& coins = *FindInScene<Wallet>()->coins;
  const double found = coins.m_totalMoney;
  ASSERT_TRUE(Go(Point(0)));
  EXPECT_TRUE(IsAt(1));

  // A peel takes his feet for a moment.
  ASSERT_TRUE(ClimbUntil(20, [] { return Me().Position().z > 5; }));
  const auto peels = FindAllInScene<BananaPeel>();
  const auto* peel = *std::ranges::min_element(
      peels, {}, [](const BananaPeel* one) { return Distance(one->Position(), Me().Position()); });
  const auto& walking = Me().Get<WalkingState>();
  // Losing CanMove is the sign that he has slipped; walking right at the peel makes it happen.
  ASSERT_TRUE(Until(
      20, [&] { return !walking.CanMove; }, [&] { Walk(peel->Position(), 0.1f); }));
  scene.Run(1.7f);
  EXPECT_TRUE(walking.CanMove);

  // In a hollow it passes by, also where it was after him.
  ASSERT_TRUE(ClimbUntil(120, [] { return Hides() && Distance(Worm().Position(), Me().Position()) < 12; }));
  EXPECT_NE(Worm().Target(), &Me().object());
  EXPECT_TRUE(ClimbUntil(40, [] { return !Hides(); }));
  EXPECT_FALSE(IsDead());

  // Who runs into it is eaten, and comes back to his flag.
  const int flag = Course().GetPlayerCheckpoint();
  const bool caught = Until(
      90, [] { return IsDead(); },
      [this] {
        const int here = NearestPoint(Me().Position()), worm = NearestPoint(Worm().Position());
        // Goes to the worm point by point, because the straight line to it may lead through
        // floors. With him at 12 and the worm at 15 the next is 13; at the same point he walks at
        // the worm itself.
        const int next = worm > here ? here + 1 : worm < here ? here - 1 : here;
        Walk(next == here ? Worm().Position() : Point(next), 0.1f);
      });
  ASSERT_TRUE(caught);
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_GE(Course().GetPlayerCheckpoint(), flag);
  // Flags count from 1 at the bottom, so flag 3 stands two storeys up.
  EXPECT_NEAR(Me().Position().y, tower::kStorey * static_cast<float>(Course().GetPlayerCheckpoint() - 1), 3);

  // He has read a digit on each of the first storeys.
  const auto& keypad = *FindInScene<TowerPassWordTruss>();
  const Vec3 pad = keypad.Position();
  ASSERT_TRUE(ClimbUntil(200, [&] { return Distance(Me().Position(), pad) < 4.5f; }));
  Use(pad);
  ASSERT_TRUE(keypad.calculatorPopup->isShow);
  const auto press = [this](const Component& key) {
    // Lets the popup settle between taps before the next key is touched.
    scene.Run(0.3f);
    Tap(Vec2(key.object().rect()->Middle()));
  };
  for (const Ref<Text>& sign : keypad.m_signs) {
    const std::string& text = sign->GetText();
    // Skips leading dashes and turns the digit into the index of its key: "--7" presses number 7.
    // The order of m_signs is the order of typing.
    press(*keypad.calculatorPopup->m_numbers[static_cast<std::size_t>(text[text.find_first_not_of('-')] - '0')]);
  }
  press(*keypad.calculatorPopup->m_confirm);
  scene.Run(3);

  // The door is open: past two storeys, outside of the tower. A worm may catch him on his way there.
  const Vec3 road[] = {{10.3f, 0, 7}, {10.3f, 0, 10.4f}, {-10.3f, 0, 10.4f}, {-10.3f, 0, 7}, {-6, 0, 6}};
  std::size_t next = 0;
  EXPECT_TRUE(Until(
      120, [&] { return next == std::size(road); },
      [&] {
        // A death sends him back to his flag, so the road starts over; Climb then brings him near
        // the keypad again before the first corner is tried.
        if (IsDead()) next = 0;
        if (next == 0 && Distance(Me().Position(), pad) > 6)
          Climb();
        else if (Walk(road[next], 0.8f))
          ++next;
      }));
  EXPECT_NEAR(Me().Position().y - pad.y, 2 * tower::kStorey - 1, 0.5f);

  const auto& popup = *FindInScene<WinPopup>(Search::All);
  ASSERT_TRUE(ClimbUntil(200, [&] { return popup.isShow; }));
  LetGo();
  EXPECT_EQ(coins.m_totalMoney, found + 120);
  EXPECT_TRUE(Hides()) << "nobody hunts a winner";
  scene.Run(1);
  Do("tap Again");
  scene.Run(1);
  EXPECT_LT(Distance(Me().Position(), tower::kStart), 3);
  EXPECT_FALSE(Hides());
  // Starting again must not pay the 120 a second time.
  EXPECT_EQ(coins.m_totalMoney, found + 120);
  LeaveForHome();
}

// He comes along the way, later twice as fast, and goes on holding the stick as he came in.
TEST_F(TowerClimbPlay, SeesHimselfAndTheWormsWayFromEachHollow) {
  Enter("tower_climb");
  // Seen means in front of the camera, at least a twentieth of the picture away from its edges,
  // and with nothing of the default layer in between.
  const auto isSeen = [](Vec3 at) {
    const Vec3 seen = Camera::Main()->WorldToViewport(at);
    return seen.z > 0 && std::min(seen.x, seen.y) > 0.05f && std::max(seen.x, seen.y) < 0.95f &&
           !Physics::Linecast(Camera::Main()->Position(), at, kDefaultLayer);
  };
  for (int storey = 0; storey < tower::kStoreys; ++storey) {
    const Vec3 before = Point(storey * kStoreyPoints);
    // Added once, half-way up, and it stays for the storeys above, so both speeds are tried.
    if (storey == tower::kStoreys / 2) Me().Get<PlinthNormalMovementState>().AddMoveSpeed(7);
    Me().Place(before - kRight * 5.0f, Yaw(90));
    PlayerView::Instance->m_yaw = 90;
    scene.Run(0.3f);
    ASSERT_TRUE(Until(
        8, [] { return Hides() && Me().Position().z > -2.5f; }, [&] { Hide(storey * kStoreyPoints); }))
        << storey;
    // With the view at 90 degrees A points to larger z, which is deeper into the hollow; he must
    // stay hidden there while the camera moves.
    Until(
        1.5f, [] { return false; }, [] { Hold(Key::A, true); });
    EXPECT_TRUE(Hides()) << storey;
    EXPECT_TRUE(isSeen(Me().Position() + kUp)) << storey;
    EXPECT_TRUE(isSeen(before + kUp)) << storey;
  }
}

// He hides whenever he is told to, until nobody has told him so for a while.
TEST_F(TowerClimbPlay, WhoObeysGetsUp) {
  Enter("tower_climb");
  const auto isToldToHide = [] {
    return std::ranges::any_of(NoticePlate::Shown, [](const NoticePlate* plate) {
      return plate->Label().GetText().find("Hide!") != std::string::npos;
    });
  };
  const auto& popup = *FindInScene<WinPopup>(Search::All);
  // Far enough in the past that he doesn't hide at the start, and that the first notice is
  // counted.
  double told = -9;
  int times = 0;
  EXPECT_TRUE(Until(
      400, [&] { return popup.isShow; },
      [&] {
        if (isToldToHide()) {
          // A notice stays up for many frames; a gap of more than a tenth of a second marks a new
          // one.
          if (Time::Now() - told > 0.1) ++times;
          told = Time::Now();
        }
        const int here = NearestPoint(Me().Position());
        if (IsDead()) return LetGo();
        // Rounds down, unlike Climb: from point 17 he goes back to the hollow at 10.
        if (Time::Now() - told < 2) return Hide(here / kStoreyPoints * kStoreyPoints);
        if (m_next < here || m_next > here + 2) m_next = here;
        if (Walk(Point(m_next) * Vec3(0.8f, 1, 0.8f), 0.8f)) ++m_next;
      }));
  EXPECT_GT(times, 0);
}

// Thrown round a corner, he would look the wrong way.
TEST_F(TowerClimbPlay, WhoGetsUpLooksUpTheWay) {
  Enter("tower_climb");
  for (const int point : {2, 5, 7, 19}) {  // on each side
    const Vec3 way = Point(point + 1) - Point(point);
    Me().Place(Point(point) + way * 0.3f + kUp * 0.3f, kNoRotation);
    // The view starts a quarter turn off the way, so it must be turned during the fall or the
    // getting up to pass.
    PlayerView::Instance->m_yaw = EulerAngles(LookRotation(Flat(way))).y + 90;
    Me().Get<Slappable>().TrySlap(kUp * 3.0f);
    scene.Run(3.5f);
    ASSERT_FALSE(IsDead());
    // A dot product of 0.99 allows about eight degrees between view and way.
    EXPECT_GT(dot(Yaw(PlayerView::Instance->m_yaw) * kForward, Normalized(Flat(way))), 0.99f) << point;
  }
}

// Outside of the tower he rises to the next third, and falls when his time is over.
TEST_F(TowerClimbPlay, FliesUnderALid) {
  Enter("tower_climb");
  ASSERT_TRUE(Go({0, 0, -14}));
  auto& jetpack = Me().Get<JetpackState>();
  jetpack.canJetpack = true;  // lent for an advertisement
  scene.Frames(5);
  Hold(Key::Space, true);
  scene.Run(5);
  EXPECT_NEAR(Me().Position().y, 3 * tower::kStorey - 2.1f, 0.5f);
  LetGo();
  // Taking the permission away in the air makes him fall to his death, and he comes back at the
  // start.
  jetpack.canJetpack = false;
  EXPECT_TRUE(Until(3, [] { return IsDead(); }));
  EXPECT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_LT(Distance(Me().Position(), tower::kStart), 1);
}

TEST_F(TowerClimbPlay, GetsAHandAfterThreeMinutes) {
  Enter("tower_climb");
  const auto& buttons = *Tower_UIManager::Instance;
  EXPECT_EQ(buttons.m_slapUnlockText->m_display->GetText(), "3:00");
  // One second short of three minutes, a tap on the locked button must change nothing; the next
  // 1.5 seconds take him past the limit.
  scene.Run(179);
  Tap(Vec2(buttons.m_slapUnlockBtn->object().rect()->Middle()));
  EXPECT_FALSE(buttons.btnSlap->object().Active());
  scene.Run(1.5f);
  Do("tap Slap soon");
  int slaps = 0;
  // A trigger doesn't block him; it stands within reach in front of him and counts the attempts to
  // slap it.
  auto& neighbour =
      Add<BoxCollider>("neighbour", {.at = Me().Position() + Me().Forward() * 1.2f + kUp, .trigger = true});
  neighbour.With<Slappable>().OnAttemptSlapped.Add([&slaps](Vec3) { ++slaps; });
  scene.Run(0.2f);
  const struct {
    float after;  // seconds
    int slaps;
  } taps[] = {{0, 1}, {3, 1}, {6, 2}};
  // The counts add up over the rounds: the first slap lands, one about three seconds later is
  // still too early, and after six more the next one lands.
  for (const auto& tap : taps) {
    scene.Run(tap.after);
    Do("key f");
    scene.Run(0.3f);
    EXPECT_EQ(slaps, tap.slaps);
  }
}

}  // namespace
