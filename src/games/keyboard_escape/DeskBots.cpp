/*
 * Adds six runners who follow the course's waypoints, and returns their death events in the order
 * of the table. Each has a brain with states for following, waiting, idling and death, and a
 * component that keeps its speed in step with the player's level. At the end of the way that
 * component waits, runs the actions of the current checkpoint and lets the runner follow again.
 * The course must be built before, since the runners start with its first waypoint.
 */
#include "games/keyboard_escape/DeskBots.h"

#include "characters/Layers.h"
#include "characters/bots/Bot.h"
#include "characters/bots/BotBrainSetup.h"
#include "characters/bots/FaceWaypoint.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/moving/SharedSpeed.h"
#include "engine/physics/Physics.h"
#include "games/keyboard_escape/DeskRules.h"

namespace desk {
namespace {

// At the end of the last room it begins anew.
class RunsAlong : public Component {
 public:
  Ref<MoneyLevelBar> m_levels;
  float m_share = 1;  // of the player's speed

 protected:
  void Wake() override {
    m_levels->LevelReached.Add(*this, &RunsAlong::KeepUp);
    // The event tells of later levels; the one he has already must be applied here.
    KeepUp(m_levels->m_currentLevel);
  }
  void Frame() override {
    auto& follows = Get<BotFollowWaypointsState>();
    // Finished stays set during the wait, so the running handle keeps each frame from starting
    // another.
    if (!follows.Finished || follows.m_currentWaypoint || m_goesHome.Running()) return;
    m_goesHome = After(3, [this] {
      auto& progress = Get<CheckpointProgress>();
      progress.RunCheckpointActions(progress.m_currentCheckpointData);
      Get<BotFollowWaypointsState>().Finished = false;
    });
  }

 private:
  void KeepUp(int level) {
    // Levels beyond the fastest add nothing: if that is 20, level 25 counts as 20.
    const auto trained = static_cast<float>(std::min(level, kDeskRules->FastestLevel()));
    WalkingSpeed(object()).SetBase(m_share * (DeskRoom::kFirstSpeed + DeskRoom::kSpeedPerLevel * trained));
  }
  TweenHandle m_goesHome;
};

}  // namespace

std::vector<Ref<Parkour_DeathEvent>> AddBots(const Course& course, MoneyLevelBar& levels) {
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);  // nobody is shoved into a pit
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  constexpr struct {
    const char* model;
    float x, z, share;
  } kRunners[] = {{"cat", -9, 4, 1.02f},  {"frog", -8, -3, 0.96f},    {"penguin", -11, -3, 1.06f},
                  {"bee", -17, 3, 0.93f}, {"dino", -18, -2.4f, 1.1f}, {"robot", -9, 7, 0.9f}};
  std::vector<Ref<Parkour_DeathEvent>> deaths;
  for (const auto& runner : kRunners) {
    auto& follows = AddBot<BotFollowWaypointsState, DeathStateInitializer>(
        {.model = runner.model, .at = {runner.x, 0, runner.z}, .yaw = kAlong});
    Object& bot = follows.object();
    bot.SetLayer(kRunnerLayer);
    bot.With<FaceMotorVelocity>();
    bot.With<CheckpointProgress>();
    deaths.emplace_back(bot.With<Parkour_DeathEvent>());
    follows.m_currentWaypoint = course.firstWaypoint;
    follows.m_minWaitTime = 0;
    follows.m_maxWaitTime = 0.05f;
    bot.With<FaceWaypoint>();
    auto& mind = bot.With<BotBrainSetupWithDeath>();
    mind.m_followWps = follows;
    mind.m_wanderAround = bot.With<BotWaitState>();
    mind.m_doNothing = bot.With<BotIdleState>();
    mind.m_deathToggler = bot.Get<KillableFlag>();
    mind.StateController = bot.Get<BotBrain>();
    auto& along = bot.With<RunsAlong>();
    // RunsAlong reads this as it wakes, so it must be set before then.
    along.m_levels = levels;
    along.m_share = runner.share;
  }
  return deaths;
}

}  // namespace desk
