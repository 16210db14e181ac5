/*
 * Adds the rivals from the data and keeps them climbing. AddBots places them by the start and
 * hands each to AddClimber, which sets the character on the route and gives it a ClimbsAgain. That
 * one looks at its bot at intervals: at the end of the way it sends it back down, after a fall it
 * picks a new waypoint. Checkpoints and corners have to be there before.
 */
#include "games/keyboard_tower/TowerBots.h"

#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/DeathStateInitializer.h"
#include "games/keyboard_tower/KeyboardTowerData.h"
#include "props/course/RouteBot.h"

namespace keyboard_tower {
namespace {

// At the top it cheers for a while, and climbs again. Who has fallen goes on from where he has landed.
class ClimbsAgain : public Component {
 public:
  Ref<CheckpointManager> m_manager;
  std::vector<Ref<WaypointNode>> m_corners;

 protected:
  void Begin() override {
    constexpr float kLooksEvery = 0.7f;  // seconds
    Every(kLooksEvery, &ClimbsAgain::Look);
  }

 private:
  void Look() {
    constexpr float kRests = 4, kFallen = 2.5f;
    auto& follows = Get<BotFollowWaypointsState>();
    const auto& motor = Get<CharacterMotor>();
    if (!motor.StableOnGround()) return;
    if (!follows.m_currentWaypoint) {
      // Look comes round several times during the rest; without this check each time would start
      // the wait anew.
      if (!m_begins.Running()) m_begins = After(kRests, &ClimbsAgain::BeginAnew);
    } else if (follows.m_currentWaypoint->Position().y > motor.Position().y + kFallen) {
      // The index is a corner's number, so m_corners must hold all corners in the order of the
      // way.
      follows.SetWaypoint(*m_corners.at(static_cast<std::size_t>(kWay.CornerAbove(motor.Position().y))));
      follows.Finished = false;
    }
  }
  void BeginAnew() {
    // One flag behind the player, to stay near him: if he is at 5 it begins at 4, and at 0 it
    // begins at 0.
    m_manager->SetCheckpoint(Get<CheckpointProgress>(), std::max(0, m_manager->GetPlayerCheckpoint() - 1));
  }

  TweenHandle m_begins;
};

Ref<CheckpointProgress> AddClimber(const CharacterSettings& settings, CheckpointManager& manager,
                                   const Course& course) {
  const Building building;
  const Inside holder(AddObject("Bot " + settings.model));
  Object& bot = AddCharacter("Bot", settings);
  bot.With<PlinthBrain>();
  LetSlapsThrow(bot);
  bot.With<DeathStateInitializer>();
  auto& progress = LetRunAlong(bot, *course.corners.front());
  bot.Get<Parkour_DeathEvent>().StuckDeath = true;
  auto& again = bot.With<ClimbsAgain>();
  again.m_manager = manager;
  again.m_corners = course.corners;
  return progress;
}

}  // namespace

void AddBots(CheckpointManager& manager, const Course& course) {
  const Vec3 start = manager.Checkpoints.front()->transform().Position();
  for (const auto& [model, speed] : kKeyboardTower->bots) {
    const auto place = static_cast<float>(manager.m_bots.size());
    // Two columns, each bot farther ahead than the last: the first stands at x -2, z 2, the second
    // at 1.5 and 3.3, the third at -2 and 4.6.
    const Vec3 ahead{std::fmod(place, 2.0f) * 3.5f - 2, 0, 2 + 1.3f * place};
    manager.m_bots.push_back(AddClimber({.model = model, .at = start + ahead, .speed = speed}, manager, course));
  }
}

}  // namespace keyboard_tower
