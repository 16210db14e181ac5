/*
 * Plays the kick game from the outside, by taps and keys, from the home screen through the lessons
 * to a second visit. FollowTheLessons is called over and over and takes one small step each time
 * towards what the hand or the arrows show; KickByHand walks to the kick spot, opens the bar and
 * stops it at a chosen fill. The store is closed and opened again between the visits, so strength,
 * money and the creature have to come from the file.
 */
#include "KickVisit.h"
#include "engine/program/Folders.h"
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"
#include "ui/UIController.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

namespace {

// Plays with fingers and keys, as somebody would who follows the arrows and taps where the hand points.
class KickPlay : public KickVisit {
 protected:
  KickPlay() { BeginAtHome(); }

  void TapNowAndThen(Vec2 pixel) {
    // FollowTheLessons asks for a tap again and again, so those closer than 0.75 s to the last are
    // dropped.
    if (Time::Now() < m_nextTap) return;
    m_nextTap = Time::Now() + 0.75;
    Tap(pixel);
  }

  // What the game shows him: a hand, a line of arrows, a button over something.
  void FollowTheLessons() {
    const auto& pointer = TutorialHandPointer::Instance;
    if (!pointer || !MayRun()) return LetGo();
    if (pointer->m_pointGesture->Shows()) {
      LetGo();
      return TapNowAndThen(pointer->m_pointGesture->Tip());
    }
    const auto& lesson = Game().m_tutorial->m_currentTutorial;
    // For this lesson he walks to the base's middle line, x 0 in its own axes, and keeps his z.
    if (lesson && lesson->TutorialDetails == "Step off, and on again!")
      return void(Walk(Home().transform().ToWorld({0, 0, Home().transform().ToLocal(Player().Position()).z}), 0.1f));
    if (!pointer->m_line->object().Active()) return LetGo();
    const Transform& goal = *pointer->m_line->m_end;
    // A plate has to be stepped on, so he goes within 0.3 of it; for other goals 2.6 is near
    // enough.
    const bool plate = Home().m_owningSlots[0] && goal.object().IsUnder(Home().object());
    if (!Walk(goal.Position(), plate ? 0.3f : 2.6f)) return;
    const auto* stall = goal.object().Find<EventInteract>();
    if (stall && IndicatorController::Instance->IsAt(*stall->posIndicator))
      TapNowAndThen(Vec2(IndicatorController::Instance->GetIndicatorTransform().Position()));
  }

  void KickByHand(bool perfect) {
    ASSERT_TRUE(Until(20, [this] { return Walk(lawn::kKickSpot, 0.6f); }));
    LetGo();
    scene.Run(0.3f);
    Do("tap Kick");
    scene.Run(0.4f);
    const KickBlock_TimingTapBar& bar = *Game().m_kickPopup->m_tapUI;
    // Waits for 0.97 and not for 0.95, where the best grade begins, which leaves some room until
    // the key counts; the other tap is made below half.
    ASSERT_TRUE(Until(2, [&] { return perfect ? bar.Fill() > 0.97f : bar.Fill() > 0.2f && bar.Fill() < 0.5f; }));
    const Key key = perfect ? Key::Space : Key::F;
    Input::KeyDown(key);
    scene.Frames(2);
    Input::KeyUp(key);
    EXPECT_EQ(bar.IsPerfect, perfect);
  }

 private:
  double m_nextTap = 0;
};

TEST_F(KickPlay, FromTheFirstBarbellToTheNextVisit) {
  const auto saved = Folders::Saves() / "lawn.db";
  Store::Open(saved);
  EnterFromHome("Kick the Block", "kick_a_block");
  const double start = Time::Now();
  double firstHome = 0;
  const bool learned = Until(200, [&] {
    FollowTheLessons();
    if (firstHome == 0 && Brought() > 0) firstHome = Time::Now() - start;
    return TutorialProgress::IsFinished();
  });
  LetGo();
  ASSERT_TRUE(learned) << "stuck at step " << TutorialProgress::Checkpoint() << " at " << Player().Position().x << " "
                       << Player().Position().z << ", " << Brought() << " brought, wears " << Player().HoldingBrainrot;
  EXPECT_EQ(Home().m_activeSlots.size(), 1u);
  EXPECT_GE(Strength().m_totalMoney, 30);
  EXPECT_LT(firstHome, 90);

  // He stays to look at the wave.
  KickByHand(true);
  ASSERT_TRUE(Until(40, MayRun));
  EXPECT_LT(Player().Position().z, -KickBlock_Chase::kSafe);
  ASSERT_TRUE(Until(20, IsDead));
  ASSERT_TRUE(Until(6, [] { return !IsDead(); }));
  scene.Run(1);
  // Still the one from the lessons: the wave has taken the second.
  EXPECT_EQ(Brought(), 1u);

  // He is fetched to dinner while the block flies.
  KickByHand(false);
  // The kick is broken off here, and the next visit must find one creature, not two.
  scene.Run(7);
  const double strength = Strength().m_totalMoney,
               money = UIController::GetElement<UpgradableGear_ShopPopup>()->m_moneyController->m_totalMoney;
  const int creature = Home().m_activeSlots.front()->GetBrainrotId();
  LeaveForHome();
  Store::Close();
  Store::Open(saved);  // another day
  EnterFromHome("Kick the Block", "kick_a_block");
  EXPECT_EQ(Strength().m_totalMoney, strength);
  EXPECT_EQ(UIController::GetElement<UpgradableGear_ShopPopup>()->m_moneyController->m_totalMoney, money);
  ASSERT_EQ(Home().m_activeSlots.size(), 1u);
  EXPECT_EQ(Home().m_activeSlots.front()->GetBrainrotId(), creature);
  EXPECT_TRUE(UIController::GetElement<UpgradableGear_ShopPopup>()->GearButton());

  KickByHand(true);
  ASSERT_TRUE(Until(40, MayRun));
  // Dying ends the walk as well, so a lost race shows at the count below and not as a timeout.
  ASSERT_TRUE(Until(20, [this] { return Walk(Home().transform().ToWorld({0, 0, 1}), 0.8f) || IsDead(); }));
  LetGo();
  scene.Run(0.3f);
  EXPECT_EQ(Brought(), 2u);
}

}  // namespace
