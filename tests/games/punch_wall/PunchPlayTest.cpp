/*
 * Plays Punch the Wall from the home screen as a person would, by walking, tapping and training,
 * and checks what he wins and what is still there later. PunchPlay starts at home and adds a
 * follower of the lessons to what it takes from PunchVisit; the tests drive the game by polling it
 * through Until. The first test closes and reopens one store to see what lasts. The second writes
 * strength and finished lessons beforehand, so it can go straight for the cup, the cannon and the
 * next map.
 */
#include "PunchVisit.h"
#include "collections/CollectionDataManager.h"
#include "collections/Wallet.h"
#include "core/lessons/TutorialProgress.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/program/Folders.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

class PunchPlay : public PunchVisit {
 protected:
  PunchPlay() { BeginAtHome(); }

  // The line on the ground, the hand, and taps while he trains.
  void FollowTheLessons() {
    // Does one small step and returns, so it has to be called again and again. The hand goes
    // first, then the machine he is on, then the line.
    const auto& pointer = TutorialHandPointer::Instance;
    if (!pointer) return;
    if (pointer->m_pointGesture->Shows()) {
      // Done even on calls that return without a tap, so that he holds nothing while he waits for
      // the 0.6 to pass.
      Lift();
      LetGo();
      if (Time::Now() < m_nextTap) return;
      m_nextTap = Time::Now() + 0.6;
      return Tap(pointer->m_pointGesture->Tip());
    }
    if (States().IsTraining()) return Drum();
    Lift();
    if (!pointer->m_line->object().Active()) return LetGo();
    const Vec3 goal = pointer->m_line->m_end->Position(), me = Me().Position();
    // Goals beyond the gate take two legs: along z = 0 until x is within 0.8, then to the goal
    // itself. With a goal at x = 10, z = 4 he turns aside only between 9.2 and 10.8.
    const bool machine = goal.x > gym::kGate;
    if (machine && std::abs(me.x - goal.x) > 0.8f) return void(Walk({goal.x, 0, 0}, 0.5f));
    Walk(goal, 0.1f);
  }

 private:
  // Earliest time of the next tap; 0 lets the first one through at once.
  double m_nextTap = 0;
};

// Without wings and pets, as somebody does who follows the arrows and taps where the hand points.
TEST_F(PunchPlay, FromTheFirstMachineToTenWallsWithOnePunch) {
  const auto saved = Folders::Saves() / "gym.db";
  Store::Open(saved);
  EnterFromHome("Punch the Wall", "punch_wall");
  AscendDataManager::SetCutsceneSeen(true);  // of a wall from the sky, at any time: he can't walk meanwhile
  const double start = Time::Now();
  ASSERT_TRUE(Until(300,
                    [&] {
                      // The condition also plays: each time Until asks, he takes one more step.
                      FollowTheLessons();
                      return TutorialProgress::IsFinished();
                    }))
      << TutorialProgress::Checkpoint() << " at " << Me().Position().x << " " << Me().Position().z;
  LetGo();
  // Stricter than the wait above: lessons that take 200 end there without complaint, but fail
  // here.
  EXPECT_LT(Time::Now() - start, 120);
  for (const double strength : Data().m_bodypartStrength) EXPECT_GE(strength, 20);
  EXPECT_GE(Coins().m_totalMoney, 5);
  scene.Run(0.5f);
  Do("tap Ascend", 0.5f);
  EXPECT_EQ(Data().GetAscendLevel(), 1);
  const int skin = kPunchWall->ascends.front().skin;
  EXPECT_TRUE(CollectionDataManager::PlinthSkinController().IsSkinOwned(skin));

  // Three parts of 221.5 make 664.5, just over the 656 which the first ten walls hold together,
  // and far from the 241 more that the eleventh needs.
  for (int part = 0; part < AscendDataManager::kBodyparts; ++part) Train(part, 221.5);
  // A fatal failure inside a helper returns only from that helper, so the test has to stop itself.
  if (HasFatalFailure()) return;
  const double coins = Coins().m_totalMoney;
  ASSERT_TRUE(Until(
      20, [] { return Walls().CurrentWall > 0; }, [&] { PunchOn(); }));
  // The wait ends as soon as the first wall is gone, so a count of 10 here means that a single
  // punch went through them all.
  EXPECT_EQ(Walls().CurrentWall, 10);
  // A tenth of the damage is paid, rounded to whole coins: 664.5 brings 66.
  EXPECT_EQ(Coins().m_totalMoney, coins + std::nearbyint(Fists().Damage() / 10));
  const auto& walking = Me().Get<PlinthNormalMovementState>();
  EXPECT_EQ(walking.MaxStableMoveSpeed, 60);
  // The rush wears off in steps: 60 after the tenth wall, 30 after 10.5 seconds, and the usual 8
  // five seconds later.
  scene.Run(10.5f);
  EXPECT_EQ(walking.MaxStableMoveSpeed, 30);
  scene.Run(5);
  EXPECT_EQ(walking.MaxStableMoveSpeed, 8);
  EXPECT_FLOAT_EQ(walking.StableMovementSharpness, 13);
  Do("tap Return");
  EXPECT_LT(FlatDistance(Me().Position(), gym::kStart), 1);
  EXPECT_EQ(Walls().CurrentWall, 0);

  // Copied by value, to be compared after the game has been left and entered again.
  const auto strength = Data().m_bodypartStrength;
  const double money = Coins().m_totalMoney;
  LeaveForHome();
  Store::Close();
  Store::Open(saved);  // another day
  EnterFromHome("Punch the Wall", "punch_wall");
  EXPECT_EQ(Data().m_bodypartStrength, strength);
  EXPECT_EQ(Data().GetAscendLevel(), 1);
  EXPECT_EQ(Coins().m_totalMoney, money);
  EXPECT_GT(Fists().Damage(), 660);
  EXPECT_TRUE(CollectionDataManager::PlinthSkinController().IsSkinOwned(skin));
  EXPECT_FALSE(TutorialHandPointer::Instance && TutorialHandPointer::Instance->m_pointGesture->Shows());
}

// Past all walls by hand, home out of the cannon, again by himself, and on to the next map.
TEST_F(PunchPlay, TakesTheCupFliesHomeAndOpensAMap) {
  // The checkpoint is set while 19 is the current game; -1 is put back before he enters from home.
  GamePrefs::CurrentMinigame = 19;
  TutorialProgress::SetCheckpoint(TutorialProgress::kFinished);
  for (int part = 0; part < AscendDataManager::kBodyparts; ++part)
    MiniGamePrefs::SetDoubleFor(fmt::format("bodypart_strength/{}", part), 19, 777777.5);
  GamePrefs::CurrentMinigame = -1;
  EnterFromHome("Punch the Wall", "punch_wall");
  const MoneyController& cups = *FindInScene<Wallet>()->cups;
  ASSERT_TRUE(Until(
      60, [&] { return cups.m_totalMoney == 1; }, [&] { PunchOn(); }))
      << Walls().CurrentWall << " at " << Me().Position().x;
  // One past the last index: no wall is left, and the wall object is hidden.
  EXPECT_EQ(Walls().CurrentWall, Walls().Count());
  EXPECT_FALSE(Walls().m_wall->object().Active());
  ASSERT_TRUE(Until(
      20, [] { return Me().Get<CannonLaunchState>().StateActive(); }, [&] { PunchOn(); }));
  scene.Run(0.5f);
  const Vec3 seat = Me().Position();
  // In the cannon neither a punch nor Return may have any effect. Return would otherwise bring the
  // walls back and move him off his seat.
  Fists().Punch();
  Do("tap Return");
  scene.Run(0.2f);
  EXPECT_EQ(Me().Position(), seat);
  EXPECT_EQ(Walls().CurrentWall, Walls().Count()) << "he is on his way home already";
  ASSERT_TRUE(Until(8, [] { return Me().Get<PlinthNormalMovementState>().StateActive(); }));
  EXPECT_GT(Me().Position().x, gym::kGate + 3);
  EXPECT_LT(Me().Position().y, 0.2f);
  EXPECT_EQ(Walls().CurrentWall, 0);
  EXPECT_TRUE(Walls().m_wall->object().Active());

  Do("tap Auto punch");
  // From one cup to three he has to make the whole round twice, flight home included, without a
  // tap.
  ASSERT_TRUE(Until(200, [&] { return cups.m_totalMoney == 3; }));
  Do("tap Auto punch");
  EXPECT_TRUE(Me().Get<PlinthNormalMovementState>().StateActive());
  ASSERT_TRUE(Go({gym::kBack - 1, 0, 0}, 0.6f));
  scene.Run(0.5f);
  // The first tap spends the three cups, and the second takes him to the new map.
  Do("tap Jungle gym", 0.3f);
  EXPECT_EQ(cups.m_totalMoney, 0);
  Do("tap Jungle gym", 0.6f);
  EXPECT_EQ(CollectionDataManager::CurrentLocation(), 1);
  EXPECT_EQ(Walls().CurrentWallHps.front(), 240);
  EXPECT_LT(FlatDistance(Me().Position(), gym::kStart), 1);
  LeaveForHome();
  EnterFromHome("Punch the Wall", "punch_wall");
  // The map is remembered: its first wall has 240, where the first map's has 12.
  EXPECT_EQ(Walls().CurrentWallHps.front(), 240);
}

}  // namespace
