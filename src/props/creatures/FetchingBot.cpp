/*
 * Wires up a bot that fetches creatures. GiveBrain makes two places for it, one in its base and
 * one where it waits, then gives the brain its states, the carrier and what handles its death. The
 * slap hand and the list of ignored ladders come later, when their components begin.
 */
#include "props/creatures/FetchingBot.h"

#include "characters/gear/GearTemplate.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/physics/Collider.h"
#include "props/climb/Truss.h"

namespace {

// Its hand, as soon as it has arms.
class BotSlapHand : public Component {
 protected:
  void Begin() override {
    auto& attack = Get<G67_BotAttackState>();
    // The state needs the gear controller first, as the next line makes the slap hand from it.
    attack.m_gearController = Get<BrainrotCarrier>().m_gearController;
    attack.slapGear = GearTemplate("slap_hand").Make(*attack.m_gearController);
    attack.slapGear->OnSetup();
  }
};

class IgnoresLadders : public Component {
 protected:
  void Begin() override {
    // Each pair of state and ladder gets an entry. The search runs once, so a ladder added later
    // would still stop the bot.
    for (PlinthMovementState* state : object().FindAll<PlinthMovementState>())
      for (const Truss* ladder : FindAllInScene<Truss>(Search::All))
        state->IgnoredColliders.emplace_back(ladder->Get<Collider>());
  }
};

}  // namespace

void LetIgnoreLadders(Object& bot) { bot.With<IgnoresLadders>(); }

CheckpointBotBrain& GiveBrain(BotFetchState& fetch, BrainrotCarrier& carrier, const FetchingBotSettings& settings) {
  Object& character = fetch.object();
  LetIgnoreLadders(character);
  fetch.m_thisUser = carrier;
  {
    // Below the base, so 3.5 m counts along the base's own +z and turns with its yaw. The block
    // ends before the lookout is made, which must not hang there.
    const Inside home(settings.home);
    fetch.m_home = AddObject("Bot's place", {.at = {0, 0, 3.5f}}).transform();
  }
  fetch.m_waitingLine = AddObject("Lookout", {.at = settings.waitingLine}).transform();
  const Inside lookout(fetch.m_waitingLine->object());
  // Without a place of its own, the zone has its middle on the lookout.
  auto& zone = Add<BoxCollider>("Strolls here", {.size = settings.strollsIn, .trigger = true});
  auto& stroll = character.With<BotWanderZoneState>();
  stroll.SetFastMode(false);
  stroll.m_zone = zone;

  auto& brain = character.With<CheckpointBotBrain>();
  brain.StateController = character.Get<BotBrain>();
  brain.getBrainrotState = fetch;
  brain.putBrainrotState = character.With<TB_PutBrainrotState>();
  brain.doNothing = character.With<BotIdleState>();
  brain.wanderInZone = stroll;
  brain.attackState = character.With<G67_BotAttackState>();
  brain.user = carrier;
  brain.deathToggler = character.Get<KillableFlag>();
  brain.deathState = character.Get<DeadMovementState>();
  brain.slappable = character.Get<Slappable>();
  character.With<BotSlapHand>();
  return brain;
}

void QuarrelAtHomeOnly(CheckpointBotBrain& brain) {
  // Both have to be at home: a bot at z 2 leaves a target at z -1 alone.
  brain.m_mayAttack = [&brain](const Transform& target) {
    return brain.Position().z > 0 && target.Position().z > 0 &&
           (TutorialProgress::IsFinished() || !target.object().HasTag(kPlayerTag));
  };
}
