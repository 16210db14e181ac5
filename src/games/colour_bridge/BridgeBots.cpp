#include "games/colour_bridge/BridgeBots.h"

#include "characters/Layers.h"
#include "characters/bots/Bot.h"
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

// Somebody who dies on the course and comes back to where he began.
template <class First>
First& AddRival(const CharacterSettings& settings) {
  auto& first = AddBot<First, DeathStateInitializer>(settings);
  Object& bot = first.object();
  bot.SetLayer(kRunnerLayer);
  bot.With<FaceMotorVelocity>();
  bot.With<CheckpointProgress>();
  bot.With<Bridge_PlayerRespawn>().SetSpawnPoint(AddObject("Home", {.at = settings.at}).transform());
  return first;
}

void AddCrosser(const Course& course, const CharacterSettings& settings, const SO_BridgeAIDifficulty& difficulty) {
  auto& holds = AddRival<Bridge_HoldStillState>(settings);
  auto& mind = holds.With<BridgeBotMind>();
  mind.m_landing = course.overTheBridge;
  mind.m_crosses = holds.With<Bridge_AIBot>();
  mind.m_crosses->m_difficulty = difficulty;
  mind.m_crosses->m_finishPoint = course.overTheBridge->transform();
  mind.m_leaves = holds.With<BotFollowWaypointsState>();
  mind.m_leaves->m_currentWaypoint = course.overTheBridge;
}

void AddFollower(const Course& course, WaypointRespawnManager& returns, const CharacterSettings& settings) {
  constexpr float kCheers = 3;  // seconds at the finish
  auto& follows = AddRival<BotFollowWaypointsState>(settings);
  follows.m_currentWaypoint = course.firstWaypoint;
  auto& comesBack = follows.Get<Bridge_PlayerRespawn>();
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
  const Vec3 start = course.spawnPoints[0]->Position() + kForward * 3.0f, landing = course.spawnPoints[1]->Position();
  std::size_t next = 0;
  for (const auto& bot : kCrossers)
    AddCrosser(course, {.model = bot.model, .at = start + kRight * bot.x, .speed = bot.speed},
               (*kDifficulties)[next++ % kDifficulties->size()]);
  auto& returns = Add<WaypointRespawnManager>("Bots behind the bridge");
  for (const auto& bot : kFollowers)
    AddFollower(course, returns, {.model = bot.model, .at = landing + kRight * bot.x, .speed = bot.speed});
}

}  // namespace bridge
