#pragma once

#include "characters/moving/PlinthMovementState.h"
#include "characters/moving/Ragdoll.h"

// Lies about after a slap, for a while.
class RagdollState : public PlinthMovementState {
 public:
  bool IsRagdolled = false;  // on: the character enters this state as soon as it can
  Vec3 m_launchForce{0};     // metres a second
  float RagdollDuration = 2;
  Event<bool> OnRagdollChanged;

  void Fall(Vec3 launch);  // who lies already flies again, and lies as long

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 protected:
  float m_elapsed = 0;
};
