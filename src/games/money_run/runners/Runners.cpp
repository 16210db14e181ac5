/*
 * Builds the bots that race the player. AddRunners gathers the hiding places and notes of the
 * maps, then makes one bot for each model and gives it movement, checkpoints and health. AddMind
 * adds the states among which its brain chooses, and connects them to the player, the places and
 * the notes. It fetches the brain and the waypoint state with Get, so AddBot has to come first.
 */
#include "games/money_run/runners/Runners.h"

#include "characters/bots/Bot.h"
#include "characters/bots/FaceWaypoint.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "games/money_run/runners/G67_BotBrain.h"
#include "games/money_run/runners/G67_BotHeal.h"
#include "games/money_run/runners/G67_BotSpeed.h"

namespace {

constexpr float kSees = 20;  // metres ahead: with 60, bots hide all the time
constexpr const char* kModels[] = {"cat", "dino", "robot"};

G67_EnemyDetector& AddEyes(Object& bot) {
  const Inside inside(bot);
  // The centre lies half the depth ahead, so the box begins at the bot and ends 20 metres before
  // it; in height it reaches from 0 to 3.
  return Add<BoxCollider>("Sees giants", {.size = {16, 3, kSees}, .centre = {0, 1.5f, kSees / 2}, .trigger = true})
      .With<G67_EnemyDetector>();
}

void AddMind(Object& bot, const Object& player, const std::vector<Ref<G67_HidePlace>>& places,
             const std::vector<Ref<G67_DollarPickup>>& notes) {
  auto& brain = bot.With<G67_BotBrain>();
  brain.StateController = bot.Get<BotBrain>();
  brain.m_followWaypoint = bot.Get<BotFollowWaypointsState>();
  brain.m_followWaypoint->m_minWaitTime = brain.m_followWaypoint->m_maxWaitTime = 0;
  brain.m_attackState = bot.With<G67_BotAttackState>();
  brain.m_followPlayer = bot.With<G67_BotFollowState>();
  brain.m_lootItemState = bot.With<G67_BotLootState>();
  brain.m_hideState = bot.With<G67_BotHideState>();
  brain.m_rests = bot.With<BotIdleState>();
  // The brain and both states hold the same transform, so they agree on whom they mean.
  brain._player = brain.m_attackState->m_player = brain.m_followPlayer->m_player = player.transform();
  // Each bot gets its own copy of the list, but the Refs point to the same notes; G67_BotLootState
  // skips those that have become null.
  brain.m_lootItemState->listCash = notes;
  brain.m_hideState->_placesCanHide = places;
  brain.m_hideState->_CheckEnemy = AddEyes(bot);
  const Inside inside(bot);
  brain.m_gearController = Add<GearController>("Gears");
}

}  // namespace

Object& AddBurst(const char* name, const char* effect, Vec3 at) {
  Object& burst = Add<Particles>(name, {.effect = effect, .at = at, .plays = true}).object();
  burst.SetActive(false);
  return burst;
}

void AddRunners(const money_run::Bridge& bridge, const Object& player) {
  const Building building;
  // The lists span the maps, so they needn't be filled again when a bot gets to the next one.
  std::vector<Ref<G67_HidePlace>> places;
  std::vector<Ref<G67_DollarPickup>> notes;
  for (const auto& map : bridge.maps) {
    places.insert(places.end(), map.hidingPlaces.begin(), map.hidingPlaces.end());
    notes.insert(notes.end(), map.notes.begin(), map.notes.end());
  }

  for (const char* model : kModels) {
    // Counted before this bot joins m_bots below. Starting from an empty list, the places 0, 1 and
    // 2 put the bots at -3, 0 and 3 metres to the right of the middle.
    const auto place = static_cast<float>(bridge.course->m_bots.size());
    Object& bot = AddBot<BotFollowWaypointsState, DeathStateInitializer>(
                      {.model = model, .at = bridge.maps[0].at + money_run::kBack + kRight * (3 * place - 3)})
                      .object();
    bot.With<ReturnNotifier>();
    bot.With<FaceMotorVelocity>();
    bot.With<FaceWaypoint>();
    bridge.course->m_bots.emplace_back(bot.With<CheckpointProgress>());
    bot.With<CheckpointTrigger>();
    bot.With<Parkour_DeathEvent>().FallDeath = true;
    bot.With<G67_BotSpeed>();
    auto& health = bot.With<G67_BotHeal>();
    health._checkpointManager = bridge.course;
    // Health switches this object off at death and on again at the return; G67_MiniMap takes the
    // bot's face from its Figure.
    health._graphic = bot.FindBelow<Figure>(Search::All)->object();
    AddMind(bot, player, places, notes);
    const Inside inside(bot);
    health.m_vanishes = Add<Particles>("Vanishes", {.effect = "vanish"});
    health._bloodPartical = AddBurst("Hurt", "stars", {0, 1.9f, 0});
  }
}
