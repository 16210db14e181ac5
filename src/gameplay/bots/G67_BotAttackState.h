#pragma once

#include "characters/bots/BotState.h"
#include "characters/gear/GearController.h"

// Runs after somebody, and slaps him when he is near.
class G67_BotAttackState : public BotState {
 public:
  Ref<const Transform> m_player;  // whom
  Ref<GearController> m_gearController;
  Ref<GearBase> slapGear;
  float m_movementReactionTime = 0.1f;  // seconds until it sees where he has gone
  float margins = 1, yMargins = 1;      // how near is near
  bool attacked = false;                // since it was entered
  bool m_canAttack = false;             // whoever sends it after somebody asks this, and allows it again

  void OnEnter() override { attacked = false; }
  void OnTick(float dt) override;
  void OnExit() override { After(2, &G67_BotAttackState::PutAway); }

 private:
  void Attack();
  void PutAway();

  float m_sinceLook = 0;
};
