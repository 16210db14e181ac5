/*
 * Turns characters into climbers and gives the bots among them a mind. Player and bots both pass
 * through LetClimb, which adds what the later steps look up; AddMind fetches those components, and
 * the ones from AddBot, with Get, so it has to come last. A bot's states share one perception and
 * one flee state, so they agree about the worm and about the place taken. A trigger at the top
 * sends arrived bots back to the first waypoint.
 */
#include "games/tower_climb/Climbers.h"

#include "characters/FaceCamera.h"
#include "characters/bots/Bot.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/moving/JetpackState.h"
#include "characters/moving/RagdollState.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/Physics.h"
#include "gameplay/traps/BananaPeel.h"
#include "games/tower_climb/BotTeleportToPlayer.h"
#include "games/tower_climb/OutlineTarget.h"
#include "games/tower_climb/TowerBotBrain.h"
#include "games/tower_climb/TowerClimbData.h"
#include "games/tower_climb/TowerFall.h"
#include "games/tower_climb/TowerSlap.h"
#include "games/tower_climb/WormCameraShake.h"
#include "props/course/RunGame.h"

namespace tower {
namespace {

// What the tower needs to know of whoever climbs it.
void LetClimb(Object& character) {
  character.With<CheckpointProgress>().m_deathToggler = character.Get<KillableFlag>();
  character.With<CheckpointTrigger>();
  character.With<Parkour_DeathEvent>();
  character.With<TowerFall>();
  character.With<SlipReceiver>();
  character.With<SafeZoneOccupant>();
  character.With<TowerBotPerception>();

  auto& hunted = character.With<OutlineTarget>();
  hunted.OutlineComponent = character.With<Outline>();
  hunted.OutlineComponent->m_colour = Colours::Yellow;
  // Outline and sign start hidden; OutlineTarget::SetHighlighted switches both together.
  hunted.OutlineComponent->Enable(false);
  // While this lives, what is added hangs on the character, so the sign goes along with him.
  const Inside inside(character);
  auto& sign = Add<WorldCanvas>("Hunted", {.at = {0, 2.7f, 0}, .size = {100, 130}}, [] {
    Add<Text>({.text = "<shake>!</shake>", .textSize = 130, .colour = Colours::Yellow});
  });
  sign.With<Billboard>();
  sign.object().SetActive(false);
  hunted.target = sign.object();
}

void AddMind(Object& bot, TowerWaypoint& start, Vec3 aside) {
  auto& perception = bot.Get<TowerBotPerception>();
  auto& climb = bot.Get<BotClimbState>();
  auto& flee = bot.With<BotFleeWaypointState>();
  auto& waits = bot.With<BotSafeZoneState>();
  auto& idle = bot.With<BotTowerIdleState>();
  climb.Perception = flee.Perception = waits.Perception = perception;
  // One flee state for all three: waiting gives the hollow's place back through it, and dying
  // clears its waypoint.
  climb.fleeState = waits.FleeState = idle.fleeState = flee;
  climb.m_minWaitTime = 0;
  climb.m_maxWaitTime = 0.3f;
  flee.ClimbState = climb;
  waits.SafeZoneTracker = bot.Get<SafeZoneOccupant>();

  auto& brain = bot.With<TowerBotBrain>();
  brain.StateController = bot.Get<BotBrain>();
  brain.Climb = climb;
  brain.Flee = flee;
  brain.WaitSZ = waits;
  brain.DoNothing = idle;
  brain.Perception = perception;
  brain.DeathToggler = bot.Get<KillableFlag>();
  brain.StartWaypoint = start;
  brain.m_aside = aside;
}

// Brings the player back to exactly that spot: around it the worm may come by.
class ReturnsToSpot : public Component, public CheckpointAction {
 public:
  void Apply(const CheckpointInfo& info) override {
    auto& motor = Get<CharacterMotor>();
    // Otherwise he would arrive with the speed he had before.
    motor.SetBaseVelocity(kZero);
    motor.Place(info.transform->Position() + kUp * 0.1f, info.transform->Rotation());
  }
};

// Bots that have arrived enjoy the view for a while, and begin anew.
class ArrivedBots : public Visitors {
 public:
  ArrivedBots() { m_tags = {kBotTag}; }
  Ref<TowerWaypoint> m_start;

 protected:
  void Came(Collider& who) override {
    constexpr float kEnjoys = 4;
    // Both tests are needed once the four seconds are over: the bot may no longer exist, or it may
    // have left the box and be busy elsewhere.
    After(kEnjoys, [this, bot = Ref(who.object())] {
      if (bot && Has(*bot)) bot->Get<TowerBotBrain>().GoTo(*m_start);
    });
  }
};

}  // namespace

PlayerRig AddClimber() {
  const Building building;
  const PlayerRig player = AddRunner({.at = kStart});
  Object& character = player.character;
  LetClimb(character);
  character.With<ReturnsToSpot>();
  character.With<FaceCamera>().m_cam = player.view;
  character.With<TowerSlap>().m_animator = character.FindBelow<Animator>(Search::All);
  // Thrown round a corner, he would run back, or against the apple.
  character.Get<RagdollState>().OnRagdollChanged.Add(player.view, [&view = player.view, &character](bool lies) {
    // Only when he gets up again: the view turns to where the way goes on from his side of the
    // tower.
    if (!lies) view.SwingTo(YawAt(character.transform().Position()));
  });
  auto& jetpack = character.With<JetpackState>();
  character.Get<KillableFlag>().m_killableStates.emplace_back(jetpack);
  AddLids(jetpack);

  auto& perception = character.Get<TowerBotPerception>();
  auto& shake = character.With<WormCameraShake>();
  shake.Perception = perception;
  shake.SafeZoneTracker = character.Get<SafeZoneOccupant>();
  // Worm() sees as far as the detect range times CalmThreshold, so the division makes it end at
  // StartRange. With StartRange 12 and a threshold of 1.2 the base is 10, and 10 * 1.2 is 12
  // again. A variance would shift that edge.
  perception.RangeVariance = 0;
  perception.BaseDetectRange = shake.StartRange / perception.CalmThreshold;
  return player;
}

std::vector<Ref<CheckpointProgress>> AddBots(const Tower& tower) {
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);  // nobody is shoved off
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  std::vector<Ref<CheckpointProgress>> bots;
  for (const auto& [model, speed] : kTowerClimb->bots) {
    const auto place = static_cast<float>(bots.size());
    // Spreads the bots by 0.75 in x and folds z into 2.4 metres: bot 0 stands at (-4.6, -1.2), bot
    // 1 at (-3.85, 0.1), bot 2 at (-3.1, -1). AddMind keeps the offset, and GoTo adds it to each
    // waypoint it brings the bot to.
    const Vec3 aside{-4.6f + 0.75f * place, 0, std::fmod(place * 1.3f, 2.4f) - 1.2f};
    Object& bot = AddBot<BotClimbState, DeathStateInitializer>(
                      {.model = model, .at = tower.firstWaypoint->Position() + aside, .speed = speed})
                      .object();
    bot.SetLayer(kRunnerLayer);
    LetClimb(bot);
    AddMind(bot, *tower.firstWaypoint, aside);
    bot.Get<Parkour_DeathEvent>().StuckDeath = true;
    auto& far = bot.With<BotTeleportToPlayer>();
    far.Perception = bot.Get<TowerBotPerception>();
    far.data = bot.Get<CheckpointProgress>();
    bots.emplace_back(far.data);
  }
  Add<BoxCollider>("Bots on top", {.at = tower.waypoints.back()->Position() + kUp, .size = {8, 3, 5}, .trigger = true})
      .With<ArrivedBots>()
      .m_start = tower.firstWaypoint;
  return bots;
}

}  // namespace tower
