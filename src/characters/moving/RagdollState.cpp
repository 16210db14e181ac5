/*
 * Keeps a character limp for RagdollDuration seconds. Fall stores the launch and raises the flag;
 * OnEnter then throws the ragdoll, or Fall itself does if the state is already active.
 */
#include "characters/moving/RagdollState.h"

void RagdollState::Fall(Vec3 launch) {
  m_launchForce = launch;
  IsRagdolled = true;
  if (!StateActive()) return;
  m_elapsed = 0;
  Get<Ragdoll>().GoLimp(launch);
}

void RagdollState::OnEnter() {
  PlinthMovementState::OnEnter();
  m_elapsed = 0;
  OnRagdollChanged.Raise(true);
  Get<Ragdoll>().GoLimp(m_launchForce);
}

void RagdollState::OnTick(float dt) {
  m_inputHolder->JumpPressed = false;
  m_elapsed += dt;
  // It also ends early when something else got the ragdoll up.
  if (m_elapsed >= RagdollDuration || !Get<Ragdoll>().Limp()) IsRagdolled = false;
}

void RagdollState::OnExit() {
  PlinthMovementState::OnExit();
  IsRagdolled = false;
  Get<Ragdoll>().GetUp();
  OnRagdollChanged.Raise(false);
}
