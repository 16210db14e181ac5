#pragma once

#include "characters/KillableFlag.h"
#include "characters/Slappable.h"
#include "characters/bots/BotBrain.h"
#include "characters/bots/BotIdleState.h"
#include "characters/bots/BotWanderZoneState.h"
#include "characters/moving/DeadMovementState.h"
#include "gameplay/bots/BotFetchState.h"
#include "gameplay/bots/G67_BotAttackState.h"
#include "gameplay/bots/TB_PutBrainrotState.h"

// What a bot of a game with creatures is busy with: it strolls, fetches a creature, sets it down at home, and now and
// then goes after somebody to slap him. Games only differ in the numbers, and in how creatures are fetched.
class CheckpointBotBrain : public Component {
 public:
  Ref<BotBrain> StateController;
  Ref<BotFetchState> getBrainrotState;
  Ref<TB_PutBrainrotState> putBrainrotState;
  Ref<BotIdleState> doNothing;  // while it is dead
  Ref<BotWanderZoneState> wanderInZone;
  Ref<G67_BotAttackState> attackState;
  Ref<BrainrotCarrier> user;
  Ref<KillableFlag> deathToggler;
  Ref<DeadMovementState> deathState;
  Ref<Slappable> slappable;  // its own

  bool m_hasMoods = false;      // some bots stroll often and briefly, others seldom and long
  int m_wanderCount = 10;       // strolls before it fetches the next one
  bool m_wandersAgain = false;  // after one was set down; else it fetches the next at once
  bool m_attacks = true;        // now and then:
  int m_calm[2] = {15, 119};    // seconds between two attacks,
  int m_attack[2] = {5, 7};     // and for which one lasts
  std::function<bool(const Transform& target)> m_mayAttack;  // false: it lets him be this time; none: it never does
  bool IsHitting = false;

 protected:
  void Wake() override;
  void Begin() override;

 private:
  Routine AttackNowAndThen();
  const Transform* FindNearest() const;
};
