/*
 * Plays the game in one long visit: creatures are fetched and set down, speed is bought, a flood
 * kills him, a rebirth follows, and after a trip to the home screen everything is still there. The
 * helpers are layered: Fetch calls GrabOne, BringHome and SetDownAll, and the first two move by
 * Run, which minds the lava. Taps share one clock, m_nextTap, so a tap that comes too early is
 * dropped and has to be tried again.
 */
#include "collections/rebirth/RebirthScript.h"
#include "core/ads/AdRoom.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "games/rising_lava/CanyonVisit.h"
#include "ui/UIController.h"
#include "ui/markers/IndicatorController.h"

namespace {

using namespace lava_land;

// Plays with fingers and keys, from the home screen and back.
class RisingLavaPlay : public CanyonVisit {
 protected:
  RisingLavaPlay() { BeginAtHome(); }

  void Tap(const Transform& target) {
    if (Time::Now() < m_nextTap) return;
    m_nextTap = Time::Now() + 0.6;
    const Vec2 pixel(target.Position());
    // The banner's height is given for a screen 720 wide and grows with the width: at 1080 it is
    // one and a half times kBottom.
    EXPECT_GT(pixel.y, AdRoom::kBottom * static_cast<float>(Screen::Width()) / 720)
        << target.object().Name() << " is under a banner";
    VisitTest::Tap(pixel);
  }
  // Goes on while it is safe, and else waits on the nearest rock.
  bool Run(Vec3 place, float near = 0.8f) {
    const Vec3 here = Player().Position();
    const int field = FieldAt(here.z);
    const bool calm = !Tides().IsTideComing() && !Tides().IsLavaUp();
    // Between the fields he may run on only towards home, where place.z is above 0. On his way out
    // he stops there until the lava is gone.
    if (calm || (field < 0 && place.z > 0)) return RunTo(place, near);
    if (field < 0) return LetGo(), false;
    const std::vector<Vec3> rocks = PlacesOn(field);
    const Vec3 rock = *std::ranges::min_element(rocks, {}, [here](Vec3 other) { return FlatDistance(other, here); });
    // RunTo stands first because it has to move him in each frame, whether the lava is up or not.
    m_tides += RunTo(rock) && Tides().IsLavaUp();
    return false;
  }
  void GrabOne(int field) {
    const std::size_t before = OnHead();
    ASSERT_TRUE(Until(
        300, [before] { return OnHead() > before; },
        [&] {
          // Looked up anew in each frame, since the creature he runs to may be gone before he
          // arrives.
          const PlinthBaseBrainrot* creature = Fields().FindLying(kFields[static_cast<std::size_t>(field)].tier);
          const auto& button = *IndicatorController::Instance;
          if (!Me().StableOnGround()) m_nextTap = Time::Now() + 0.5;  // the view comes after him onto a rock
          if (creature && Run(creature->Position(), 1) && button.IsAt(creature->transform()))
            Tap(button.GetIndicatorTransform());
        }));
  }
  void BringHome() {
    ASSERT_TRUE(Until(
        90, [] { return OnHead() == 0; }, [this] { Run(Home().Position() + Vec3(0, 0, 1)); }));
  }
  // One after another into his hands, and onto the next plate.
  void SetDownAll() {
    ASSERT_TRUE(Until(
        60, [] { return Player().m_currentHoldingBrainrots.empty(); },
        [this] {
          // Two steps for each creature: a tap on its button puts it into his hands, then he runs
          // onto the plate of the first empty slot. No tap is needed there.
          if (!Player().HoldingBrainrot)
            Tap(FindInScene<PlinthToolBar>()->FindButton(*Player().m_currentHoldingBrainrots.front())->transform());
          else if (const Brainrot_BaseSlot* slot = Home().FirstEmptySlot())
            RunTo(slot->Plate->Position(), 0.3f);
        }));
  }
  // Neighbours may slap them off his head.
  void Fetch(int count, int field, std::size_t standing) {
    // The goal is the number of plates in use and not of trips, so a creature lost on the way
    // costs another trip, up to four.
    for (int trips = 0; trips < 4 && Home().m_activeSlots.size() < standing; ++trips) {
      for (int i = 0; i < count; ++i) GrabOne(field);
      BringHome();
      SetDownAll();
    }
    EXPECT_GE(Home().m_activeSlots.size(), standing);
  }
  void EarnFor(float seconds) {
    std::size_t next = 0;
    Until(
        seconds, [] { return false; },
        [&] {
          const auto& slots = Home().m_activeSlots;
          // Moves on to the next plate once he stands on one, and begins again after the last. At
          // least one slot must be in use, as the remainder is taken by their number.
          if (RunTo(slots[next % slots.size()]->Plate->Position(), 0.3f)) ++next;
        });
  }

  int m_tides = 0;  // frames on a rock in the lava

 private:
  double m_nextTap = 0;
};

TEST_F(RisingLavaPlay, FromTheFirstCreaturesToARebirthAndHome) {
  EnterFromHome("Rising Lava", "rising_lava");
  Fetch(3, 0, 3);
  // An ASSERT in a helper leaves only that helper, so the test has to stop by itself.
  if (HasFatalFailure()) return;
  auto& shop = *UIController::GetElement<Lava_ShopSpeedPopup>();
  const auto buy = [&](int pack) {
    Do("tap Speed");
    scene.Run(1);
    Tap(shop.BuyButton(pack).transform());
    // Longer than the 0.6 seconds between two taps, or the next one would be dropped.
    scene.Run(0.7f);
    shop.Hide();
    scene.Run(0.7f);
  };
  while (Speed().GetCurrentSpeed() < 23) {
    EarnFor(4);
    if (shop.CanAffordSpeedUpgrade()) buy(0);
  }
  EXPECT_TRUE(TutorialProgress::IsFinished());

  Fetch(1, 2, Home().m_activeSlots.size() + 1);  // beyond the second river
  EXPECT_GT(m_tides, 60) << "he has waited on rocks";

  GrabOne(0);
  const Vec3 rock = PlacesOn(0)[4];
  // Tides stay below the top of a rock, so it takes a flood of this very field to kill him here,
  // and that can be long in coming.
  ASSERT_TRUE(Until(
      1800, [] { return IsDead(); }, [&] { Run(rock); }));
  EXPECT_EQ(Tides().FloodedZone(), 0);
  EXPECT_EQ(OnHead(), 0u);
  ASSERT_TRUE(Until(3, [] { return !IsDead(); }));
  EXPECT_GT(Player().Position().z, kEdge);

  Money().AddMoney(6e6);  // of a longer afternoon
  // A rebirth asks for speed, so this has to be bought before the button does anything.
  for (int i = 0; i < 3; ++i) buy(2);
  auto& rebirth = *UIController::GetElement<RebirthScript>();
  Do("tap Begin anew");
  scene.Run(1);
  Tap(rebirth.m_rebirthButton->transform());
  scene.Run(1);
  EXPECT_EQ(rebirth.CurrentRebirth(), 1);

  const double money = Money().m_totalMoney;
  const auto standing = [] {
    std::vector<int> kinds;
    for (const auto& slot : Home().m_owningSlots) kinds.push_back(slot->GetBrainrotId());
    return kinds;
  };
  // Compared slot by slot, so a creature that came back on another plate would be noticed too.
  const std::vector<int> before = standing();
  LeaveForHome();
  EnterFromHome("Rising Lava", "rising_lava");
  EXPECT_GE(Money().m_totalMoney, money);  // he may have left from a plate
  EXPECT_EQ(standing(), before);
  EXPECT_EQ(Speed().GetCurrentSpeed(), 20);
  // One rebirth adds 3 to the 13.5 he starts with.
  EXPECT_FLOAT_EQ(Player().Get<PlinthNormalMovementState>().JumpUpSpeed, 16.5f);
  EXPECT_TRUE(TutorialProgress::IsFinished());
}

}  // namespace
