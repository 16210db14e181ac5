/*
 * Plays short tutorials with a player who is put from place to place, and checks which step is
 * current and when the whole is finished. Steps are queued on the runner with Then and start once
 * frames run; a step ends by the player's position, by a condition or by a zone that jumps ahead.
 * Progress is read from TutorialProgress, and the guide line shows whether the player is being
 * led. The last test needs no steps, only a zone that measures how long he lingers.
 */
#include "Actor.h"
#include "characters/player/IdleGuideZone.h"
#include "characters/player/PlayerRig.h"
#include "characters/player/TutorialJumpZone.h"
#include "core/lessons/TutorialProgress.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

// A player who is put somewhere, and a tutorial for him.
class Lessons : public testing::Test {
 protected:
  Lessons() { AddSolid({0, -0.5f, 0}, {100, 1, 100}); }
  // Places him at once and then runs 1.1 s, which counts towards anything that measures time.
  void Go(Vec3 at) {
    player.Get<CharacterMotor>().Place(at, kNoRotation);
    scene.Run(1.1f);
  }
  BoxCollider& AddZone(Vec3 at) {
    auto& zone = Add<BoxCollider>("zone", {.at = at, .scale = {4, 4, 4}});
    zone.SetTrigger();
    return zone;
  }
  // Gives null while nobody is being led.
  Line* GuideLineNow() { return FindInScene<Line>(); }

  TestScene scene;
  Object& player = AddPlayer().character;
  TutorialRunner& tutorial = Add<TutorialRunner>("tutorial");
};

TEST_F(Lessons, LeadToAPlaceThatMayMove) {
  auto &first = AddObject("first", {.at = {9, 0, 0}}).transform(),
       &second = AddObject("second", {.at = {0, 6, 9}}).transform();
  auto& step = tutorial.Then<GoToPlaceTutorialStep>("go", [&](auto& go) { go.m_place = first; });
  scene.Frames();
  ASSERT_TRUE(GuideLineNow());
  EXPECT_EQ(GuideLineNow()->To(), first.Position() + kUp * 0.5f);
  // The line must follow at once, with no frame between. The first place then no longer ends the
  // step.
  step.SetPlace(second);
  EXPECT_EQ(GuideLineNow()->To(), second.Position() + kUp * 0.5f);
  Go(first.Position());
  EXPECT_FALSE(TutorialProgress::IsFinished());
  // The place is 6 m up and 1.9 m away on the ground, and only the latter is measured.
  Go({0, 0, 7.1f});  // the height doesn't count
  EXPECT_TRUE(TutorialProgress::IsFinished());
  EXPECT_FALSE(GuideLineNow());
}

TEST_F(Lessons, LeadNowhereWhenThePlaceIsGone) {
  auto& place = AddObject("place", {.at = {9, 0, 0}}).transform();
  tutorial.Then<GoToPlaceTutorialStep>("go", [&](auto& go) { go.m_place = place; });
  scene.Frames();
  place.object().Destroy();
  // Resuming starts the step again, now with a place that no longer exists, and that must not
  // bring up a line.
  scene.Frames(2);
  tutorial.Rest();
  tutorial.Resume();
  EXPECT_FALSE(GuideLineNow());
}

TEST_F(Lessons, BranchAndWaitForConditions) {
  auto& money = Add<MoneyController>("money");
  auto& branch = tutorial.Then<TutorialConditionStep>("rich?");
  auto& enough = Add<MoneyAmountCondition>("enough");
  enough.m_moneyController = money;
  enough.m_targetValue = 10;
  branch.m_condition = enough;
  auto& rich = tutorial.Then<CustomConditionTutorialStep>("rich");
  auto& poor = tutorial.Then<CustomConditionTutorialStep>("poor");
  rich.m_customCondition = poor.m_customCondition = enough;
  // The first entry is taken when the condition holds and the second when it doesn't. With no
  // money yet, the poor one is next.
  branch.NextTutorials = {rich, poor};
  scene.Frames();
  EXPECT_EQ(tutorial.m_currentTutorial, &poor);
  money.AddMoney(9.5);
  EXPECT_FALSE(TutorialProgress::IsFinished());
  money.AddMoney(0.5);
  // No frame has run since the money came, so the condition must report the change by itself.
  EXPECT_TRUE(TutorialProgress::IsFinished());
}

TEST_F(Lessons, AreJumpedOverByWhoIsAheadOfThem) {
  auto& far = AddObject("far", {.at = {40, 0, 0}}).transform();
  auto& zone = AddZone({10, 2.5f, 0});
  const auto leadFar = [&](auto& go) { go.m_place = far; };
  tutorial.Then<GoToPlaceTutorialStep>("first", leadFar);
  auto& last = tutorial.Then<GoToPlaceTutorialStep>("last", leadFar);
  auto& jump = zone.With<TutorialJumpZone>();
  jump.m_manager = tutorial;
  jump.m_tutorial = last;
  scene.Frames();
  Go({10, 0, 0});
  EXPECT_EQ(tutorial.m_currentTutorial, &last);
  EXPECT_EQ(TutorialProgress::Checkpoint(), 1);
  Go(kZero);
  // On this second visit the target is already the current step, so the zone's component removes
  // itself.
  Go({10, 0, 0});
  EXPECT_FALSE(zone.Find<TutorialJumpZone>()) << "there is nothing left to jump over";
}

TEST_F(Lessons, EndWhenSomethingEntersATrigger) {
  auto& enters = Add<PlayerTriggerCondition>("enters");
  // Despite its name, m_player takes the object that carries the trigger.
  enters.m_player = AddZone({10, 2.5f, 0}).object();
  tutorial.Then<CustomConditionTutorialStep>("enter", [&](auto& step) { step.m_customCondition = enters; });
  Go({0, 0, 5});
  EXPECT_FALSE(TutorialProgress::IsFinished());
  Go({10, 0, 0});
  EXPECT_TRUE(TutorialProgress::IsFinished());
}

TEST_F(Lessons, ShowWhoLingersWhereToGo) {
  auto& zone = AddZone({10, 2.5f, 0});
  auto& line = Add<GuideLine>("line");
  zone.With<IdleGuideZone>([&](IdleGuideZone& guide) {
    guide.m_guideLine = line;
    guide.m_gamePoints = {AddObject("game", {.at = {0, 0, 30}}).transform()};
    guide.m_idleTime = 5;
  });
  Go({10, 0, 0});
  // With the 1.1 s in Go this makes 4.6 s, just under the 5 s set; the next 0.6 s pass it.
  scene.Run(3.5f);
  EXPECT_FALSE(line.object().Active());
  scene.Run(0.6f);
  EXPECT_TRUE(line.object().Active());
  Go(kZero);
  EXPECT_FALSE(line.object().Active());
  Go({10, 0, 0});
  // 4.1 s since he came back. Had the earlier time been kept, the line would be showing.
  scene.Run(3);
  EXPECT_FALSE(line.object().Active()) << "the time begins anew";
}

}  // namespace
