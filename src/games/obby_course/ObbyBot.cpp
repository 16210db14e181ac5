/*
 * Assembles a bot that can follow the course's waypoints, stroll on the ground or idle, and hands
 * these states to one controller. AddBot comes first, since the brain, motor and ragdoll are
 * fetched from the character it makes.
 */
#include "games/obby_course/ObbyBot.h"

#include "characters/bots/Bot.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

namespace {

// Looks ahead for what has to be jumped over.
Ref<TriggerRelay> AddFeelers(Object& character) {
  const Inside inside(character);
  Object& feelers = AddObject("Feelers", {.at = {0, 0.5f, 1}, .scale = {0.5f, 0.8f, 1}});
  // Takes the character's layer, so the feelers ignore other runners as well. The layer must
  // therefore be set before they are added.
  feelers.SetLayer(character.layer());
  feelers.With<BoxCollider>().SetTrigger();
  return feelers.With<TriggerRelay>();
}

}  // namespace

Obby_BotController& AddObbyBot(const ObbyBotSettings& settings) {
  const Building building;
  const Inside holder(AddObject("Bot " + settings.character.model));
  auto& follows = AddBot<BotFollowWaypointsState, DeathStateInitializer>(settings.character);
  Object& character = follows.object();
  character.SetLayer(kRunnerLayer);
  // Holds for the layers as a whole, not just for this bot.
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);  // nobody is shoved off a narrow way
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  character.With<FaceMotorVelocity>();

  auto& progress = character.With<CheckpointProgress>();
  progress.m_deathToggler = character.Get<KillableFlag>();
  character.With<Parkour_DeathEvent>().FallDeath = true;

  // May be empty, as for this course's bots: they begin by strolling and find their way in through
  // a waypoint there.
  follows.m_currentWaypoint = settings.first;
  follows.m_triggerBox = AddFeelers(character);
  auto& strolls = character.With<NavMeshWaypointFollower>();
  strolls.m_movementController = character.Get<PlinthStateController>();
  strolls.m_movementComponent.m_anim = character.FindBelow<Animator>();
  strolls.m_movementComponent.m_skin = character.FindBelow<Figure>()->transform();
  strolls.m_movementComponent.m_parentTransform = character.transform();
  strolls.m_yPos = settings.ground;

  auto& bot = character.With<Obby_BotController>();
  bot.StateController = character.Get<BotBrain>();
  bot.m_followWps = follows;
  bot.m_tweenOnNavmesh = strolls;
  bot.m_doNothing = character.With<BotIdleState>();
  bot.m_ragdoll = character.Get<RagdollState>();
  bot.m_checkpointData = progress;
  bot.m_stuckComponent.transform = character.transform();
  bot.m_stuckComponent.Motor = character.Get<CharacterMotor>();
  return bot;
}
