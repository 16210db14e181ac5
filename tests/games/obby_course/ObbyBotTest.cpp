/*
 * Puts the course's bot on a small made-up course and checks that it gets along by itself. The
 * struct builds ground, a wall, two waypoints, a player and a course manager that knows both bot
 * and player. The tests step the scene frame by frame and look at where the bot is: one counts its
 * arrivals at the last waypoint, the other sets it before a wall and waits until it turns up at
 * the spawn place.
 */
#include "../../characters/TestWaypoint.h"
#include "TestScene.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/BoxCollider.h"
#include "games/obby_course/ObbyBot.h"
#include "games/obby_course/Obby_CourseManager.h"

namespace {

// Ground to stroll on, with a way that leads up three plates.
struct Course : TestScene {
  Course() {
    const Building building;
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {30, 1, 30}});
    Add<BoxCollider>("wall", {.at = {0, 2, 8}, .scale = {6, 4, 0.5f}});
    start = &AddWaypoint({-8, 0, -8});
    end = &AddWaypoint({8, 0, -8});
    start->AddNextWaypoint(*end);
    AddNavigation();
    bot = &AddObbyBot({.character = {.model = "cat"}, .first = *start});
    Object& player = AddCharacter("player", {.at = {0, 0, 0}});
    player.With<PlinthBrain>();
    player.With<Parkour_DeathEvent>();
    course = &Add<Obby_CourseManager>("course", {.at = {3, 0, 3}});
    course->m_player = player.With<CheckpointProgress>();
    course->m_spawnPos = course->transform();
    course->m_ais = {*bot};
    course->m_visitWaypoints = {*start};
  }
  Vec3 Bot() const { return bot->Position(); }

  WaypointNode* start;
  WaypointNode* end;
  Obby_BotController* bot;
  Obby_CourseManager* course;
};

TEST(ObbyBot, WalksTheCourseStrollsBackAndTriesAgain) {
  Course course;
  int arrivals = 0;
  bool there = false;
  for (int i = 0; i < 60 * 60 && arrivals < 2; ++i) {
    course.Frames();
    const bool now = FlatDistance(course.Bot(), course.end->Position()) < 1.2f;
    // Counts only the frame in which the bot enters the 1.2 m circle, however long it stays there.
    // A second arrival therefore means that it has left and come again.
    arrivals += now && !there;
    there = now;
    if (i % 600 == 0) {  // now and then it is out of sight for a moment
      course.bot->object().SetActive(false);
      course.bot->object().SetActive(true);
    }
  }
  EXPECT_EQ(arrivals, 2);
  EXPECT_NEAR(course.Bot().y, 0, 0.1f);
}

TEST(ObbyBot, ComesBackWhenItIsStuck) {
  Course course;
  course.Run(1);
  course.end->transform().SetPosition({0, 0, 12});  // behind the wall
  // The wall reaches from z = 7.75 to 8.25, so it stands between the bot at 6 and its goal at 12.
  course.bot->object().Get<CharacterMotor>().SetPosition({0, 0, 6});
  course.bot->m_followWps->SetWaypoint(*course.end);
  bool back = false;
  for (int i = 0; i < 10 * 60 && !back; ++i) {
    course.Frames();
    // The spawn place is the manager's own, at (3, 0, 3). From (0, 0, 6) that is 4.2 m away, so
    // this can't hold before the bot has moved.
    back = FlatDistance(course.Bot(), course.course->m_spawnPos->Position()) < 1.5f;
  }
  EXPECT_TRUE(back);
  EXPECT_FALSE(course.bot->m_checkpointData->m_deathToggler->IsDead);
}

}  // namespace
