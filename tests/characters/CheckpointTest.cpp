/*
 * Checks how racers reach checkpoints, die and come back, how bots are kept near the player, what
 * is saved, and when somebody counts as stuck. Race builds a course whose checkpoints stand at z =
 * 0 to 9, so a racer's z tells at which one he was put. Reaching one is raised as an event and
 * needs no collision. Tests that wait for a return step the clock past its two seconds.
 */
#include "TestScene.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "core/saves/GamePrefs.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/CheckpointReachedFeedback.h"

namespace {

// Stands where it was put last.
class Stands : public Component, public CheckpointAction {
 public:
  // Without something that applies the checkpoint nobody would be moved, and the tests read
  // nothing but the place.
  void Apply(const CheckpointInfo& info) override { transform().SetPosition(info.transform->Position()); }
};

struct Race : TestScene {
  static constexpr int kCheckpoints = 10;

  // With -1 nothing is stored and the course doesn't save; from 0 on that checkpoint is stored
  // before the course is made, and saving is on.
  explicit Race(int bots = 0, int saved = -1) {
    Store::Close();
    if (saved >= 0) GamePrefs::SetSavedCheckpoint("test", saved);
    const Building building;
    course = &Add<CheckpointManager>("course");
    course->saveCheckpoint = saved >= 0;
    course->mapName = "test";
    for (int i = 0; i < kCheckpoints; ++i)
      course->Checkpoints.emplace_back(AddObject("checkpoint", {.at = {0, 0, static_cast<float>(i)}}));
    course->m_player = AddRacer();
    for (int i = 0; i < bots; ++i) course->m_bots.emplace_back(AddRacer());
  }
  ~Race() { Store::Close(); }

  static CheckpointProgress& AddRacer() {
    const Inside holder(AddObject("racer"));
    Object& racer = AddObject("racer");
    // Switched off, so that no physics shifts a racer from the place that a test compares exactly.
    racer.With<CharacterMotor>().Enable(false);
    racer.With<KillableFlag>();
    auto& progress = racer.With<CheckpointProgress>();
    racer.With<CheckpointTrigger>();
    racer.With<Parkour_DeathEvent>();
    racer.With<Stands>();
    return progress;
  }
  static float Place(const CheckpointProgress& racer) { return racer.Position().z; }
  // Only reports the checkpoint; the racer isn't carried there by the test.
  void Reach(CheckpointProgress& racer, int id) {
    racer.Get<CheckpointTrigger>().OnCheckpointReached.Raise(racer, *course->Checkpoints[static_cast<std::size_t>(id)]);
  }
  CheckpointProgress& Bot(int index) { return *course->m_bots[static_cast<std::size_t>(index)]; }

  CheckpointManager* course;
};

TEST(Checkpoints, OnlyCountGoingForward) {
  Race race;
  int reached = 0;
  race.course->OnCheckpointReached.Add([&] { ++reached; });
  // 3 and 4 count. The 2 lies behind, and the second 3 is no farther than the first.
  for (int id : {3, 2, 3, 4}) race.Reach(*race.course->m_player, id);
  EXPECT_EQ(race.course->GetPlayerCheckpoint(), 4);
  EXPECT_EQ(reached, 2);
}

TEST(Checkpoints, AreCelebrated) {
  Race race;
  ReachCheckpointPopup* popup = nullptr;
  {
    const Building building;
    popup = &Add<ReachCheckpointPopup>("popup");
    popup->object().SetActive(false);
    popup->checkpointManager = *race.course;
    popup->checkpointData = race.course->m_player;
    race.course->With<CheckpointReachedFeedback>().cpPopup = *popup;
  }
  race.Frames();
  race.Reach(*race.course->m_player, 3);
  EXPECT_TRUE(popup->isShow);
}

TEST(Checkpoints, TheDeadComeBackAfterTwoSeconds) {
  Race race;
  race.Frames();
  CheckpointProgress& player = *race.course->m_player;
  race.Reach(player, 3);
  // Between two checkpoints, so that a return to 3 can be told from staying where he died.
  player.transform().SetPosition({0, 0, 3.7f});
  player.Get<Parkour_DeathEvent>().Kill();
  // Killing the dead again must neither hasten nor delay the return, which falls between 1.9 and
  // 2.1 seconds.
  player.Get<Parkour_DeathEvent>().Kill();
  race.Run(1.9f);
  EXPECT_TRUE(player.m_deathToggler->IsDead);
  // 10 and -1 lie just outside the course's 0 to 9. They must neither change his checkpoint nor
  // cancel the return.
  for (const int none : {Race::kCheckpoints, -1}) race.course->SetPlayerCheckpoint(none);  // he still comes back
  race.Run(0.2f);
  EXPECT_FALSE(player.m_deathToggler->IsDead);
  EXPECT_EQ(Race::Place(player), 3);
}

TEST(Checkpoints, WhoWasRevivedMeanwhileStaysWhereHeIs) {
  Race race(1);
  race.Frames();
  int returns = 0;
  race.course->OnPlayerRespawned.Add([&returns] { ++returns; });
  for (CheckpointProgress* racer : {race.course->m_player.Get(), &race.Bot(0)}) {
    racer->Get<Parkour_DeathEvent>().Kill();
    race.Run(0.5f);
    // Revives him after 0.5 seconds. The return from his death would still fall due within the 2
    // seconds that follow, and it must leave him at 3.7.
    race.course->RespawnAll();
    racer->transform().SetPosition({0, 0, 3.7f});
    race.Run(2);
    EXPECT_EQ(Race::Place(*racer), 3.7f);
  }
  // Counts the player alone: one in all, although RespawnAll ran twice and a bot came back too.
  EXPECT_EQ(returns, 1);
}

TEST(Checkpoints, WhoIsGoneIsPassedOver) {
  Race race(3);
  race.Frames();
  // The first in the list is gone, so the bots after it show whether the loop goes on past the
  // gap.
  race.Bot(0).object().Destroy();
  race.Bot(2).transform().SetPosition({0, 0, 7.7f});
  race.course->RespawnAll();
  EXPECT_EQ(Race::Place(race.Bot(2)), 0);
  // Without a player, respawning and setting his checkpoint must do no harm, and a bot's return
  // must still work.
  race.course->m_player->object().Destroy();
  race.course->RespawnAll();
  race.course->SetPlayerCheckpoint(3);
  race.Bot(1).Get<Parkour_DeathEvent>().Kill();
  race.Run(2.1f);
  EXPECT_FALSE(race.Bot(1).m_deathToggler->IsDead);
}

TEST(Checkpoints, BotsStayNearThePlayer) {
  Race race(3);
  race.Frames();
  // One bot behind the player's 4, one level with it and one ahead; only the first has to move.
  for (const auto& [bot, id] : {std::pair(0, 1), {1, 4}, {2, 6}}) race.course->SetCheckpoint(race.Bot(bot), id);
  race.Reach(*race.course->m_player, 4);
  EXPECT_EQ(Race::Place(race.Bot(0)), 4) << "brought along";
  EXPECT_EQ(Race::Place(race.Bot(2)), 6) << "ahead";

  // Where a killed bot may come back, as a range. From 7 it falls back to 3 or 4 when the player
  // is at 3; from 2 it comes up to 5 or 6 when he is at 5. With both at the last one, 9, it
  // returns at 8.
  const struct { int player, bot, from, to; } cases[] = {{3, 7, 3, 4}, {3, 4, 4, 4}, {5, 2, 5, 6}, {9, 9, 8, 8}};
  for (const auto& one : cases) {
    race.course->SetPlayerCheckpoint(one.player);
    race.course->SetCheckpoint(race.Bot(0), one.bot);
    race.Bot(0).Get<Parkour_DeathEvent>().Kill();
    race.Run(2.1f);
    EXPECT_GE(Race::Place(race.Bot(0)), one.from);
    EXPECT_LE(Race::Place(race.Bot(0)), one.to);
  }
}

TEST(Checkpoints, AreKeptAndFitTheCourse) {
  // 99 lies beyond the course and becomes its last checkpoint, 9.
  for (const auto& [saved, place] : {std::pair(5, 5), {99, 9}}) {
    Race race(1, saved);
    race.Frames();
    EXPECT_EQ(Race::Place(*race.course->m_player), place);
    EXPECT_GE(Race::Place(race.Bot(0)), 4) << "brought along";
    // In the second round this goes back from 9, and the lower number must be stored as well.
    race.course->SetPlayerCheckpoint(6);
    EXPECT_EQ(GamePrefs::GetSavedCheckpoint("test"), 6);
  }
}

TEST(CheckStuck, OnlyThoseWhoTryToMove) {
  for (const auto& [speed, hops, stuck] : {std::tuple(3.0f, false, true), {0.1f, false, false}, {3.0f, true, true}}) {
    TestScene scene;
    Object& walker = AddObject("walker");
    auto& motor = walker.With<CharacterMotor>();
    motor.Enable(false);
    // The motor is off, so this speed only says what the walker tries to do, while he stays where
    // he is.
    motor.SetBaseVelocity({speed, 0, 0});
    CheckStuckComponent check;
    check.transform = walker.transform();
    check.Motor = motor;
    check.ResetCheck();
    int times = 0;
    for (int i = 0; i < 70; ++i) {
      // Changes the height every 10 steps, which is half a second, so this walker does get
      // somewhere.
      if (hops) walker.transform().SetPosition({0, i % 20 < 10 ? 5.0f : 0.0f, 0});
      times += check.UpdateCheck(0.05f);
    }
    // 70 steps of 0.05 make 3.5 seconds. Compared with a number, true is 1: being stuck must be
    // reported exactly once, not at each step.
    EXPECT_EQ(times, stuck);
  }
}

}  // namespace
