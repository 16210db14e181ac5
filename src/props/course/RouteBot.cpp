/*
 * Equips a character to run along waypoints, with checkpoints, death by falling and a brain that
 * can follow, wait or idle. AddRouteBot makes the character and passes it to LetRunAlong, which
 * also takes one made elsewhere. LetDrive is a separate step that adds a car state and its model.
 */
#include "props/course/RouteBot.h"

#include "characters/CharacterBody.h"
#include "characters/Layers.h"
#include "characters/bots/BotBrainSetup.h"
#include "characters/bots/FaceWaypoint.h"
#include "characters/bots/RouteStates.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/player/EscapeStateSetup.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "gameplay/machines/BigFanReceive.h"
#include "gameplay/machines/JumpForceReceive.h"

CheckpointProgress& AddRouteBot(const CharacterSettings& settings, WaypointNode& first) {
  const Building building;
  // Gives the bot a parent of its own, as what is added while this lives goes below it.
  const Inside holder(AddObject("Bot " + settings.model));
  Object& character = AddCharacter("Bot", settings);
  character.With<PlinthBrain>();
  character.With<EscapeStateSetup>();
  return LetRunAlong(character, first);
}

// The character must already have its KillableFlag, which is fetched here and not added.
CheckpointProgress& LetRunAlong(Object& character, WaypointNode& first) {
  character.SetTag(kBotTag);
  character.SetLayer(kRunnerLayer);
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);  // nobody is shoved off a narrow way
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  character.With<FaceMotorVelocity>();
  character.With<FaceWaypoint>();
  character.With<BigFanReceive>();
  character.With<JumpForceReceive>();

  auto& progress = character.With<CheckpointProgress>();
  progress.m_deathToggler = character.Get<KillableFlag>();
  character.With<CheckpointTrigger>();
  character.With<Parkour_DeathEvent>().FallDeath = true;

  auto& follows = character.With<RouteFollowState>();
  // The way begins at this waypoint; the later ones are reached through the links that Route has
  // made.
  follows.m_currentWaypoint = first;
  {
    const Inside inside(character);
    // Sits in front of the body, from 0.5 to 1.5 along its z, so that it meets things before the
    // bot does.
    auto& feelers = Add<BoxCollider>("Feelers", {.at = {0, 0.5f, 1}, .size = {0.5f, 0.8f, 1}, .trigger = true});
    // Without this layer the feelers would not come under the two NeverTouch rules above, and
    // could meet other runners and characters.
    feelers.object().SetLayer(kRunnerLayer);
    follows.m_triggerBox = feelers.With<TriggerRelay>();
  }
  auto& waits = character.With<RouteWaitState>();
  waits.m_follow = follows;
  auto& setup = character.With<BotBrainSetupWithDeath>();
  setup.StateController = character.With<BotBrain>();
  // The brain starts out following; the setup below is given the same state, with waiting and
  // idling as its alternatives.
  setup.StateController->m_currentState = follows;
  setup.m_followWps = follows;
  setup.m_wanderAround = waits;
  setup.m_doNothing = character.With<BotIdleState>();
  setup.m_deathToggler = character.Get<KillableFlag>();
  return progress;
}

void LetDrive(Object& bot, float speed) {
  auto& car = bot.With<CarMovementState>();
  TuneWalking(car, speed);
  bot.With<CarDeathState>();
  bot.With<BotCarTrigger>();
  // Driving has to be listed among the killable states too, next to those that the character came
  // with.
  bot.Get<KillableFlag>().m_killableStates.emplace_back(car);
  const Inside inside(bot);
  car.carModel = Add<Figure>("Car", {.model = "car"}).object();
  // Hidden from the start, as the bot begins on foot.
  car.carModel->SetActive(false);
}
