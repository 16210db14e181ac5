#include "games/colour_bridge/BridgeBots.h"

#include "characters/Layers.h"
#include "characters/Slappable.h"
#include "characters/bots/BotBrain.h"
#include "characters/moving/DeathStateInitializer.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "engine/physics/Physics.h"
#include "games/colour_bridge/Bridge_AIBot.h"
#include "games/colour_bridge/WaypointRespawnManager.h"

namespace bridge {
namespace {

const Asset<std::vector<SO_BridgeAIDifficulty>> kDifficulties("bridge_bots");

// On a bot of the bridge: it crosses with each countdown, holds still in between, and at the far end begins anew.
class BridgeBotMind : public Component {
 public:
  Ref<Bridge_AIBot> m_crosses;
  Ref<BotFollowWaypointsState> m_leaves;  // the bridge, for the landing
  Ref<WaypointNode> m_landing;

 protected:
  void Wake() override {
    auto& brain = Get<BotBrain>();
    auto& holds = Get<Bridge_HoldStillState>();
    const auto isDead = [returns = Ref(Get<Bridge_PlayerRespawn>())] { return returns->IsDead(); };
    const auto begins = [this, isDead] {
      const Bridge_GameManager& game = *Bridge_GameManager::Instance;
      return !isDead() && game.IsCountingDown && game.Turn() != m_turn;
    };
    const auto rests = [this, isDead](const auto& isDone) {
      return [this, isDead, isDone] {
        if (!isDead() && !isDone()) return false;
        m_turn = Bridge_GameManager::Instance->Turn();
        return true;
      };
    };
    brain.AddTransition(*m_crosses, holds, rests([this] { return m_crosses->HasArrived(); }));
    brain.AddTransition(*m_leaves, holds, rests([this] { return m_leaves->Finished; }));
    brain.AddTransition(holds, *m_leaves, [this, begins] { return begins() && IsAcross(); });
    brain.AddTransition(holds, *m_crosses, begins);
    Get<Bridge_PlayerRespawn>().OnRespawned.Add(*this, [this] { m_leaves->m_currentWaypoint = m_landing; });
  }
  void Frame() override {
    constexpr float kRests = 3;  // seconds on the landing
    if (Position().z < kBridgeEnd || m_goesHome.Running()) return;
    m_goesHome = After(kRests, [this] { Get<Bridge_PlayerRespawn>().Respawn(); });
  }

 private:
  bool IsAcross() const {
    constexpr float kNear = 2.2f * kTile;
    return Position().z > kBridgeEnd - kNear;
  }
  int m_turn = 0;  // in which it came to rest
  TweenHandle m_goesHome;
};

// A body that dies on the course and comes back.
Object& AddBody(const char* model, Transform& home, Vec3 aside, float speed) {
  Object& bot =
      AddCharacter(std::string("Bot ") + model, {.model = model, .at = home.Position() + aside, .speed = speed});
  bot.SetTag(kBotTag);
  bot.SetLayer(kRunnerLayer);
  bot.With<PlinthBrain>();
  bot.With<Slappable>();
  bot.With<Ragdoll>();
  bot.With<RagdollState>();
  bot.With<DeathStateInitializer>();
  bot.With<FaceMotorVelocity>();
  bot.With<CheckpointProgress>();
  auto& returns = bot.With<Bridge_PlayerRespawn>();
  returns.SetSpawnPoint(AddObject("Home", {.at = home.Position() + aside}).transform());
  return bot;
}

void AddCrosser(const Course& course, const char* model, float x, float speed,
                const SO_BridgeAIDifficulty& difficulty) {
  Object& bot = AddBody(model, *course.spawnPoints.front(), {x, 0, 3}, speed);
  auto& crosses = bot.With<Bridge_AIBot>();
  crosses.m_difficulty = difficulty;
  crosses.m_finishPoint = course.overTheBridge->transform();
  auto& leaves = bot.With<BotFollowWaypointsState>();
  leaves.m_currentWaypoint = course.overTheBridge;
  auto& holds = bot.With<Bridge_HoldStillState>();
  bot.With<BotBrain>().m_currentState = holds;
  auto& mind = bot.With<BridgeBotMind>();
  mind.m_crosses = crosses;
  mind.m_leaves = leaves;
  mind.m_landing = course.overTheBridge;
}

void AddFollower(const Course& course, WaypointRespawnManager& returns, const char* model, float x, float speed) {
  constexpr float kCheers = 3;  // seconds at the finish
  Object& bot = AddBody(model, *course.spawnPoints[1], {x, 0, 0}, speed);
  auto& follows = bot.With<BotFollowWaypointsState>();
  follows.m_currentWaypoint = course.firstWaypoint;
  bot.With<BotBrain>().m_currentState = follows;
  auto& comesBack = bot.Get<Bridge_PlayerRespawn>();
  comesBack.OnReachedFinish.Add(follows, [&comesBack] { comesBack.After(kCheers, &Bridge_PlayerRespawn::Respawn); });
  returns.m_bots.push_back({comesBack, follows, course.firstWaypoint, {}});
}

}  // namespace

void AddBots(const Course& course) {
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);  // nobody is shoved off
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  constexpr struct {
    const char* model;
    float x, speed;
  } kCrossers[] = {{"cat", -4, 6}, {"frog", 3, 5.8f}, {"penguin", -8, 6.2f}, {"bee", 7, 5.9f}, {"dino", 11, 5.6f}},
    kFollowers[] = {{"robot", -2, 6}, {"owl", 2, 5.8f}, {"puffling", 0, 6.1f}};
  for (std::size_t i = 0; i < std::size(kCrossers); ++i)
    AddCrosser(course, kCrossers[i].model, kCrossers[i].x, kCrossers[i].speed,
               kDifficulties->at(i % kDifficulties->size()));
  auto& returns = Add<WaypointRespawnManager>("Bots behind the bridge");
  for (const auto& bot : kFollowers) AddFollower(course, returns, bot.model, bot.x, bot.speed);
}

}  // namespace bridge
