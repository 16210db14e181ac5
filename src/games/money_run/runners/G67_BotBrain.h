#pragma once

#include "characters/KillableFlag.h"
#include "characters/bots/BotBrain.h"
#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/bots/BotIdleState.h"
#include "gameplay/bots/G67_BotAttackState.h"
#include "games/money_run/runners/G67_BotFollowState.h"
#include "games/money_run/runners/G67_BotHideState.h"
#include "games/money_run/runners/G67_BotLootState.h"

// What a bot on the bridge is busy with: it runs to the vault. Now and then it goes after the player to slap him, runs
// along with him, or takes a banknote; and it hides from giants.
class G67_BotBrain : public Component {
 public:
  Ref<BotBrain> StateController;
  Ref<BotFollowWaypointsState> m_followWaypoint;
  Ref<G67_BotAttackState> m_attackState;
  Ref<G67_BotFollowState> m_followPlayer;
  Ref<G67_BotLootState> m_lootItemState;
  Ref<G67_BotHideState> m_hideState;
  Ref<BotIdleState> m_rests;  // while it is dead
  Ref<GearController> m_gearController;
  Ref<const Transform> _player;
  float margins = 10, yMargins = 10;  // metres, within which it goes for the player
  float _cooldownAttack = 20, _cooldownFollow = 20, _cooldownLoot = 20;

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

 private:
  bool ShouldAttack() const;
  bool CanBeSlapped() const;

  float _timeNextAttack = 0, _timeToFollow = 0, _timeToLoot = 0;  // seconds since it was last allowed
};
