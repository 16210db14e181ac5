/*
 * Checks single rules of the school level: what is reset, kept or undone when the player dies,
 * skips a flag or goes back to one. The fixture enters the school for each test, and its helpers
 * replace most of the walking: PutAt moves the flag, Put moves the player, and DieAndReturn kills
 * him and waits for his return. Objects are then often called directly, and the scene has to run
 * for a while before their effects are read. Many tests repeat the same steps, because a reset
 * that works once may fail the second time.
 */
#include "characters/bots/RouteStates.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/FirstPersonState.h"
#include "characters/moving/JetpackState.h"
#include "characters/moving/SharedSpeed.h"
#include "characters/player/PlayerView.h"
#include "engine/interface/ProgressBar.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/school_escape/SchoolEscape_Manager.h"

namespace {

using Story = SchoolEscape_Manager;
constexpr float kGym = 3.3f, kUp = kGym + 8, kTop = kUp + 7;

// In the school itself, but quicker than on foot.
class SchoolRules : public EscapePlay {
 protected:
  // Runs before each test body, so no test inherits the scene of another. The short run lets the
  // level settle before anything is read.
  SchoolRules() {
    Enter("school_escape");
    story = FindInScene<Story>();
    scene.Run(0.2f);
  }
  // Sets the flag as a skip or a step back would, without a death. Several tests depend on that
  // difference.
  void PutAt(int leg) {
    Course().SetPlayerCheckpoint(leg);
    scene.Run(0.2f);
  }
  // Sets him down without the way between, so whatever waits along it isn't set off. What lies at
  // the target gets its chance in the run afterwards.
  void Put(Vec3 at, float seconds = 0.2f) {
    Me().SetPosition(at);
    scene.Run(seconds);
  }
  static void Kill() { Me().Get<Parkour_DeathEvent>().Kill(); }
  // He is back within 2.3 seconds. The ASSERT leaves only this helper, so a test goes on even if
  // he is still dead.
  void DieAndReturn() {
    Kill();
    scene.Run(2.3f);
    ASSERT_FALSE(IsDead());
  }
  static bool CanMove() { return Me().Get<PlinthNormalMovementState>().CanMove; }
  // Gives the health she has left, not the harm done: it falls with each hit and is 0 when she is
  // beaten.
  int Wounds() const { return story->boss->Get<SchoolEscape_BossHealth>().currentHealth; }

  // Belongs to the scene that was entered last. A test that enters again has to fetch it again.
  Ref<Story> story;
};

TEST_F(SchoolRules, ALostLadderLiesThereAgain) {
  // Twice, since the ladder must also come back after it has been put back once.
  for (int i = 0; i < 2; ++i) {
    Put({-10.5f, 0, 1});
    story->ladder->Interact();
    EXPECT_FALSE(story->ladder->object().ActiveSelf());
    EXPECT_TRUE(InventoryManager::Instance->InHand());
    DieAndReturn();
    EXPECT_TRUE(story->ladder->object().ActiveSelf());
  }
  Put({-10.5f, 0, 1});
  story->ladder->Interact();
  // Setting the flag without a death leaves the ladder with him, unlike DieAndReturn above.
  PutAt(Story::Detention);
  EXPECT_FALSE(story->ladder->object().ActiveSelf()) << "who was only brought back still has it";
  // Standing at the slot is enough to place it. From then on a death no longer brings the ladder
  // back to the floor.
  Put({3, 0, 6});
  EXPECT_TRUE(story->ladderSlot->IsPlaced());
  EXPECT_FALSE(InventoryManager::Instance->InHand());
  DieAndReturn();
  EXPECT_FALSE(story->ladder->object().ActiveSelf());
  EXPECT_EQ(Me().MaxStableSlopeAngle, 60);
}

// Whoever is past it isn't led back through the walls.
TEST_F(SchoolRules, ArrowsLeadToTheLadderInDetentionAlone) {
  // Reads through story at each call, so it stays right after story is replaced in the loop below.
  const auto isLed = [this] { return story->ladder->tuto->line->object().Active(); };
  EXPECT_TRUE(isLed());
  for (const int leg : {Story::Gym, Story::Yard, Story::Gate}) {
    // Written before entering, so the level starts at this flag as it does for a returning player.
    // PutAt would only test moving there later.
    GamePrefs::SetSavedCheckpoint("school_escape", leg);
    Enter("school_escape");
    story = FindInScene<Story>();
    scene.Run(0.5f);
    ASSERT_EQ(Course().GetPlayerCheckpoint(), leg);
    EXPECT_FALSE(isLed()) << leg;
  }
  // The number typed counts from 1 and the checkpoints from 0: typing 6 leads to checkpoint 5.
  const auto goTo = [this](int flag) {
    Do("tap Checkpoint");
    Do(fmt::format("type {}", flag));
    Do("tap 0.5 0.5");
    scene.Run(0.5f);
    EXPECT_EQ(Course().GetPlayerCheckpoint(), flag - 1);
  };
  goTo(1);
  EXPECT_TRUE(isLed()) << "nobody has put it there yet";
  EXPECT_LT(story->ladder->tuto->line->From().y, kGym) << "they lie on his floor";
  goTo(6);
  EXPECT_FALSE(isLed());
}

TEST_F(SchoolRules, TheBallComesBackHoweverAThrowEnds) {
  PutAt(Story::Gym);
  const struct {
    const char* what;
    std::function<void()> ends;
  } cases[] = {
      {"missed",
       [this] {
         PlayerView::Instance->m_yaw = 180;  // away from the star
         scene.Run(0.5f);
         story->ball->Throw();
         // Brackets the end of a missed throw: the ball still counts as his after 3.8 seconds and
         // no longer after 4.2.
         scene.Run(3.8f);
         EXPECT_TRUE(story->ball->shelf->hasBall);
         scene.Run(0.4f);
       }},
      {"dead", [this] { DieAndReturn(); }},
      {"dead while it flies",
       [this] {
         // After 0.2 seconds the ball is on its way, so he dies in the middle of the throw and not
         // before it.
         story->ball->Throw();
         scene.Run(0.2f);
         DieAndReturn();
       }},
      {"skipped", [this] { PutAt(Story::StaffRoom); }},
  };
  // Each case starts afresh at the gym with a ball in hand. However it ends, the ball, the view
  // through his eyes and the throw button must all be gone, or the next game would start in a
  // half-finished state.
  for (const auto& [what, ends] : cases) {
    PutAt(Story::Gym);
    Put({0, kGym, 18.6f});
    story->ball->shelf->Interact();
    EXPECT_TRUE(story->IsPlayingBall() && Me().Get<FirstPersonState>().IsWanted) << what;
    ends();
    EXPECT_FALSE(story->ball->shelf->hasBall || Me().Get<FirstPersonState>().IsWanted) << what;
    EXPECT_FALSE(story->btnThrow->object().ActiveSelf()) << what;
  }
}

// At the star from anywhere in the gym, until he turns the view himself.
TEST_F(SchoolRules, TheBallFliesWhereHeLooks) {
  PutAt(Story::Gym);
  int hits = 0;
  FindInScene<SchoolEscape_BallTarget>()->onBallHit.Add([&hits] { ++hits; });
  // kNotTurned is a mark, not a direction: the loop leaves the view alone for it, while the other
  // two are set as pitch and yaw.
  constexpr Vec2 kNotTurned{0}, kDown{40, 0}, kAtTheWall{1, 90};
  const struct {
    Vec3 at;
    Vec2 look;  // pitch and yaw
  } cases[] = {{{-8, kGym, 10}, kNotTurned},   {{8.5f, kGym, 29.5f}, kNotTurned}, {{0, kGym, 28.8f}, kNotTurned},
               {{0.3f, kGym, 28}, kNotTurned}, {{0, kGym, 28.8f}, kDown},         {{8.6f, kGym, 20}, kAtTheWall}};
  for (const auto& [at, look] : cases) {
    SCOPED_TRACE(fmt::format("{} {}, {} {}", at.x, at.z, look.x, look.y));
    Put(at);
    story->ball->shelf->Interact();
    scene.Run(0.2f);
    if (look != kNotTurned) {
      PlayerView::Instance->m_pitch = look.x;
      PlayerView::Instance->m_yaw = look.y;
      scene.Run(0.1f);
    }
    const int before = hits;
    story->ball->Throw();
    float farthest = 0;
    // hasBall lasts as long as the throw, so this watches each frame of the flight. The widest
    // start is at x 8.6 and the limit is 9, which leaves the ball 0.4 when it is thrown straight
    // at the wall.
    while (story->ball->shelf->hasBall) {
      farthest = std::max(farthest, std::abs(story->ball->Position().x));
      scene.Frames();
    }
    // The bool counts as 1 or 0: exactly one hit if he never turned, and none if he looked down or
    // at the wall. So the help in aiming must stop once he turns the view.
    EXPECT_EQ(hits - before, look == kNotTurned);
    EXPECT_LT(farthest, 9) << "through the wall";
  }
}

TEST_F(SchoolRules, TheCaretakerBurstsOutEachTime) {
  const auto& heron = *story->caretaker;
  PutAt(Story::Corridor);
  // The second round shows that he is hidden again after a catch and makes his entrance anew.
  for (int i = 0; i < 2; ++i) {
    EXPECT_FALSE(heron.object().ActiveSelf());
    Put({0, kUp, 109}, 0.3f);
    EXPECT_TRUE(heron.object().ActiveSelf());
    EXPECT_FALSE(CanMove());
    ASSERT_TRUE(Until(20, IsDead));
    ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
    // Gives the reset after the return two frames before the next round expects him to be hidden.
    scene.Frames(2);
  }
  Put({0, kUp, 109}, 0.3f);
  PutAt(Story::Corridor);  // in the middle of his entrance
  EXPECT_TRUE(CanMove());
  // Longer than the entrance needs (2.5 seconds are enough below), so a leftover step of the
  // broken-off one would show him here.
  scene.Run(3);
  EXPECT_FALSE(heron.object().ActiveSelf());

  Put({0, kUp, 109}, 2.5f);
  EXPECT_TRUE(heron.canChase);
  PutAt(Story::Yard);
  // Taken after the flag has moved on, so the 0.5 allows for slowing down but not for a chase into
  // the yard.
  const Vec3 there = heron.Position();
  scene.Run(2);
  EXPECT_LT(Distance(heron.Position(), there), 0.5f) << "his floor ends there";
}

TEST_F(SchoolRules, HisBrotherWalksToAndFroUntilTheLightFallsOnSomebody) {
  auto& heron = *FindInScene<SchoolEscape_BotPatrol>();
  const auto reaches = [&](const Transform& point) {
    return Until(8, [&] { return FlatDistance(heron.Position(), point.Position()) < 1.2f; });
  };
  PutAt(Story::Library);
  // && works from left to right and stops at the first failure, so this is one whole round: to A,
  // to B and back to A, with up to 8 seconds for each way.
  EXPECT_TRUE(reaches(*heron.patrolPointA) && reaches(*heron.patrolPointB) && reaches(*heron.patrolPointA));
  Put({2.8f, kTop, 474.8f}, 3);
  EXPECT_FALSE(heron.IsPatrolling());
  ASSERT_TRUE(Until(10, IsDead));
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_TRUE(heron.IsPatrolling());
  EXPECT_TRUE(reaches(*heron.patrolPointA));
}

TEST_F(SchoolRules, TheDrinkIsHisWhateverHappensMeanwhile) {
  auto& machine = *FindInScene<SchoolEscape_VendingMachine>();
  PutAt(Story::Yard);
  Put({2.6f, kUp, 190.4f});
  machine.Interact();
  // Dies half a second into the drink, while he is still held fast. He must get back both his
  // freedom and what he drank.
  scene.Run(0.5f);
  EXPECT_FALSE(CanMove());
  DieAndReturn();
  EXPECT_TRUE(CanMove());
  EXPECT_EQ(WalkingSpeed(Me().object()).Value(), 12);
  // A second death, because a speed restored just once would be lost here.
  DieAndReturn();
  EXPECT_EQ(WalkingSpeed(Me().object()).Value(), 12);
  EXPECT_TRUE(machine.IsEmpty());
}

TEST_F(SchoolRules, CarsAreFasterOnlyInsideAZone) {
  auto& car = Me().Get<CarMovementState>();
  // Read before any zone is entered, so it is the plain speed that the others are measured
  // against.
  const float usual = car.MaxStableMoveSpeed;
  const std::function<void()> leaves[] = {[this] {
                                            Put({0, kUp, 260});
                                          },
                                          [this] { DieAndReturn(); }, [this] { PutAt(Story::Road); }};
  for (const auto& leave : leaves) {
    // Each way of leaving may also end the ride, so flag and car are set up again. The speed must
    // be exactly double each time: one not taken back would show as more than double in the next
    // round.
    PutAt(Story::Road);
    car.IsOnCar = true;
    Put({-3.6f, kUp, 285});
    EXPECT_EQ(car.MaxStableMoveSpeed, 2 * usual);
    leave();
    EXPECT_EQ(car.MaxStableMoveSpeed, usual);
  }
}

TEST_F(SchoolRules, TheRivalStartsWithThePlayer) {
  const auto& rival = *story->carBotAI->m_driver;
  PutAt(Story::Road);
  const float start = rival.Position().z;
  scene.Run(3);
  EXPECT_NEAR(rival.Position().z, start, 2.5f);
  Put({-3, kUp, 251}, 0.3f);
  const Object& getOut = story->screen->btnStopCar->object();
  Hold(Key::W, true);
  // With the 0.3 seconds above this makes 1.6 seconds at the start, and he may not have moved more
  // than 0.5 though W is held. One second later he has to be past z 253.
  scene.Run(1.3f);
  EXPECT_NEAR(Me().Position().z, 251, 0.5f) << "its engine has to start";
  EXPECT_FALSE(getOut.Active());
  EXPECT_NEAR(rival.Position().z, start, 2.5f);
  scene.Run(1);
  EXPECT_GT(Me().Position().z, 253);
  EXPECT_TRUE(getOut.Active());
  LetGo();
  scene.Run(6);
  EXPECT_GT(rival.Position().z, start + 50);
  ASSERT_TRUE(Until(20, [&rival] { return !rival.IsOnCar; })) << "it gets out at the end";
  // Takes him out of the car before the flag is set, so the last lines look at the rival's return
  // to its start alone.
  Me().Get<CarMovementState>().IsOnCar = false;
  PutAt(Story::Road);
  scene.Run(3);
  EXPECT_NEAR(rival.Position().z, start, 2.5f);
}

TEST_F(SchoolRules, TheBookGoesUpAndDownWithWhoeverStandsOnIt) {
  PutAt(Story::BookLift);
  auto& lift = *FindInScene<SchoolEscape_Elevator>();
  // Reads the position of the end once and hands back a condition for Until, which then compares
  // the moving lift with that fixed point.
  const auto isAt = [&lift](const Transform& end) {
    return [&lift, at = end.Position()] { return Distance(lift.Position(), at) < 0.01f; };
  };
  lift.Activate();
  // The second call must change nothing: the lift still goes through the same rounds.
  lift.Activate();
  for (int i = 0; i < 2; ++i) {
    ASSERT_TRUE(Until(12, isAt(*lift.startPoint)));
    Put({0, kUp + 0.1f, 457.4f});
    ASSERT_TRUE(Until(12, isAt(*lift.endPoint)));
    EXPECT_NEAR(Me().Position().y, kTop, 0.1f);
    // Takes him off the lift at the top, after which it has to come down by itself for the next
    // round.
    Put({0, kUp, 450});
  }
  // Now he stands in its way as it comes down. It must neither kill him nor keep him there.
  Put({0, kUp, 457.4f}, 0.5f);  // below it
  ASSERT_TRUE(Until(12, isAt(*lift.startPoint)));
  scene.Run(0.5f);
  EXPECT_FALSE(IsDead());
  EXPECT_TRUE(Go({0, kUp, 450})) << "nobody is shut in";
}

TEST_F(SchoolRules, BotsStayOnTheBookUntilItIsAbove) {
  PutAt(Story::BookLift);
  auto& book = *FindInScene<SchoolEscape_Elevator>();
  for (const auto& bot : Course().m_bots) {
    // Position and route are set together: a bot that is only moved would still head for its
    // former waypoint.
    bot->Get<CharacterMotor>().SetPosition(book.m_boardWaypoint->Position());
    bot->Get<RouteFollowState>().SetWaypoint(*book.m_boardWaypoint);
  }
  book.Activate();
  // Both at the same moment: near the top floor (above 18.2) and past z 460, so off the book,
  // which is at 457.4. A bot that walked off too early would be past 460 but too low.
  for (const auto& bot : Course().m_bots)
    EXPECT_TRUE(Until(12, [&bot] { return bot->Position().y > kTop - 0.1f && bot->Position().z > 460; }));
}

TEST_F(SchoolRules, AWaveSparesWhoJumps) {
  PutAt(Story::Canteen);
  Put({0, kTop, 508});
  auto& slam = *story->boss->slamSkill;
  for (const bool jumps : {false, true}) {
    // Both rounds start from full health, so what is lost in one doesn't count in the other.
    story->playerHealth->RestoreFull();
    story->boss->startBehaviour = false;
    slam.PlayWave();
    for (int i = 0; i < 100; ++i) {
      // Distance to the edge of the wave, whose scale is its radius. He jumps in the last 2.5
      // before it reaches him and lets go once it has passed.
      const float toWave = FlatDistance(slam.Position(), Me().Position()) - slam.waveObject->transform().LocalScale().x;
      Hold(Key::Space, jumps && toWave < 2.5f && toWave > 0);
      scene.Frames();
    }
    // One wave costs 30, and only once, although it is watched for 100 frames.
    EXPECT_EQ(story->playerHealth->currentHealth, jumps ? 100 : 70);
  }
}

TEST_F(SchoolRules, WhoSkipsTheFightHasWonItAndWhoGoesBackMayTakeTheGunAgain) {
  PutAt(Story::Canteen);
  Put({0, kTop, 504}, 1);
  EXPECT_TRUE(story->IsInCombat());
  // The library comes before the fight, so going there undoes it: the gate is shut and the gun
  // lies there again. The gate comes after it, so going there below counts as a victory.
  PutAt(Story::Library);
  EXPECT_FALSE(story->IsInCombat() || story->gunObject->object().ActiveSelf() || story->gate->isOpened);
  EXPECT_TRUE(story->gunPickup->ActiveSelf());
  EXPECT_FALSE(Me().Get<FirstPersonState>().IsWanted);
  PutAt(Story::Canteen);
  Put({0, kTop, 504}, 1);
  EXPECT_TRUE(story->IsInCombat());
  PutAt(Story::Gate);
  EXPECT_FALSE(story->IsInCombat() || Me().Get<FirstPersonState>().IsWanted);
  EXPECT_TRUE(story->gate->isOpened);
  // Leaves time for what follows her defeat, then goes back to show that it lasts.
  scene.Run(4);
  PutAt(Story::Canteen);
  Put({0, kTop, 504}, 1);
  EXPECT_FALSE(story->IsInCombat()) << "she still sits in her pudding";
}

// He may have a popup before him, or read slowly.
TEST_F(SchoolRules, TheCookLetsHimComeBackInPeace) {
  const Vec3 home = story->boss->Position();
  PutAt(Story::Canteen);
  // Six seconds near her draw her more than 5 away from her place, so that her way back can be
  // seen at all.
  Put({0, kTop, 504}, 6);
  EXPECT_GT(Distance(story->boss->Position(), home), 5);
  DieAndReturn();
  // He stands at the flag unhurt all this time, while she has gone home and stays there. Only the
  // hit below, or coming nearer, may start her again.
  scene.Run(10);
  EXPECT_LT(Distance(story->boss->Position(), home), 0.5f);
  EXPECT_EQ(story->playerHealth->currentHealth, 100);
  story->boss->Get<SchoolEscape_BossHealth>().TakeHit();
  scene.Run(4);
  EXPECT_GT(Distance(story->boss->Position(), home), 2) << "who shoots at her from afar wakes her";
}

// Not even by what already flies when he opens it.
TEST_F(SchoolRules, NobodyIsHurtBehindAPopup) {
  PutAt(Story::Canteen);
  Go({0, kTop, 504});
  // The bars show a share of the whole, so 1 is full health.
  EXPECT_EQ(story->m_bossBar->Value(), 1);
  EXPECT_EQ(story->m_playerBar->Value(), 1);
  const auto& health = *story->playerHealth;
  // The first round waits for any wound that takes him below 95, the second for enough to take him
  // below 70. So the popup opens at two different moments of the fight.
  for (const float before : {95.0f, 70.0f}) {
    ASSERT_TRUE(Until(15, [&] { return health.currentHealth < before; })) << "he only looks at her";
    const float left = health.currentHealth;
    Do("tap Menu");
    scene.Run(10);
    EXPECT_EQ(health.currentHealth, left);
    Do("tap Settings popup/Close");
  }
}

TEST_F(SchoolRules, EachHitCountsUntilSheIsBeaten) {
  auto& cook = story->boss->Get<SchoolEscape_BossHealth>();
  // She starts with 34: after 33 hits she has 1 left and still lives. The 35th hit falls on a
  // beaten cook and must not take her below 0.
  for (int hits = 0; hits < 33; ++hits) cook.TakeHit();
  EXPECT_EQ(Wounds(), 1);
  EXPECT_FALSE(cook.IsDead());
  cook.TakeHit();
  cook.TakeHit();
  EXPECT_EQ(Wounds(), 0);
  EXPECT_TRUE(cook.IsDead());
}

TEST_F(SchoolRules, DamageKillsOnceAndComesBackWithHim) {
  PutAt(Story::Canteen);
  auto& health = *story->playerHealth;
  int deaths = 0;
  Course().OnPlayerDied.Add([&deaths] { ++deaths; });
  // Nine times 15 is 135, more than his 100. Six leave him 10, the seventh kills him, and the last
  // two must neither go below 0 nor count as another death.
  for (int jelly = 0; jelly < 9; ++jelly) health.TakeDamage(15);
  EXPECT_EQ(health.currentHealth, 0);
  EXPECT_EQ(deaths, 1);
  PutAt(Story::Canteen);  // for an advertisement, before he would have come back
  EXPECT_EQ(health.currentHealth, 100);
  // Shows that he can be hurt again after the return, with 85 left, and isn't still taken for
  // dead.
  health.TakeDamage(15);
  EXPECT_EQ(health.currentHealth, 85);
}

// Nobody solves anything, and the bots come along all the same.
TEST_F(SchoolRules, TenMinutesOfBots) {
  for (int leg = 1; leg <= Story::Gate; ++leg) {
    // He is set down on the flag itself and has to reach it that way, which the next line checks.
    // The 50 seconds are for the bots to catch up.
    Put(Course().Checkpoints[static_cast<std::size_t>(leg)]->Position(), 50);
    ASSERT_EQ(Course().GetPlayerCheckpoint(), leg);
    int near = 0;
    // Counts bots at most one flag behind him: at leg 3 those at 2 or further. At the gate the
    // bound stays that of the leg before, so they needn't come closer to the end.
    for (const auto& bot : Course().m_bots) near += bot->CurrentCheckpointId >= std::min(leg, Story::Gate - 1) - 1;
    EXPECT_GE(near, 2) << leg;
  }
}

// Beside the ways into pool and yard one could walk off the edge, and over walls fly out.
TEST_F(SchoolRules, NobodyIsLeftOutsideOfTheSchool) {
  for (const auto& [leg, from] : {std::pair(Story::Pool, Vec3(7, kUp, 64)), {Story::Yard, {-5.6f, kUp, 183}}}) {
    PutAt(leg);
    Put(from);
    // Walks backwards from beside the way in. If the edge were open he would fall, and after 1.5
    // seconds be more than 0.5 below the floor.
    Hold(Key::S, true);
    scene.Run(1.5f);
    LetGo();
    EXPECT_GT(Me().Position().y, kUp - 0.5f) << leg;
  }
  PutAt(Story::Stairwell);
  Me().Get<JetpackState>().canJetpack = true;
  // Space isn't released before S is added, so he first rises and then flies backwards at that
  // height, where a wall that is too low would let him over.
  for (const Key key : {Key::Space, Key::S}) {
    Hold(key, true);
    scene.Run(1.5f);
  }
  LetGo();
  EXPECT_GT(Me().Position().z, 47);
  Me().Get<JetpackState>().canJetpack = false;
  // Set down far outside, he must die within a second. The lines after it make sure that he comes
  // back to a place where he doesn't die again.
  Put({7.4f, -0.5f, -56});
  EXPECT_TRUE(Until(1, IsDead));
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  PutAt(Story::Detention);
  scene.Run(2);
  EXPECT_FALSE(IsDead());
}

TEST_F(SchoolRules, AKnockThrowsAwayAndUp) {
  const auto& receiver = Me().object().With<SchoolEscape_KnockbackReceiver>();
  // A fall would mix with the speeds measured below, so he has to stand first.
  ASSERT_TRUE(Until(2, [] { return Me().StableOnGround(); }));
  // The blow comes from one step to his left, so it throws him to the right: 12 along x and 3
  // upwards.
  receiver.Knock(Me().Position() - kRight);
  EXPECT_NEAR(Me().BaseVelocity().x, 12, 0.1f);
  EXPECT_NEAR(Me().BaseVelocity().y, 3, 0.1f);
}

}  // namespace
