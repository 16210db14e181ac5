/*
 * Checks the crouch button after each tick of walking, and halves or doubles the capsule when it
 * changes.
 */
#include "characters/moving/PlinthNormalMovementState.h"

void PlinthNormalMovementState::OnTick(float dt) {
  WalkingState::OnTick(dt);
  if (m_inputHolder->CrouchHeld != m_crouches) Crouch(!m_crouches);
}

void PlinthNormalMovementState::Crouch(bool crouches) {
  const CapsuleCollider& capsule = m_motor->Capsule();
  const float factor = crouches ? 0.5f : 2;
  // Scaling both keeps the feet in place: height 2 around 1 becomes height 1 around 0.5.
  const float height = capsule.Height() * factor, centre = capsule.Centre().y * factor;
  // Without headroom m_crouches stays true, so the next tick tries again.
  if (!crouches && !m_motor->HasRoomFor(capsule.Radius(), height, centre)) return;
  m_crouches = crouches;
  m_motor->SetCapsule(capsule.Radius(), height, centre);
  if (MeshRoot) MeshRoot->SetLocalScale({1, crouches ? 0.5f : 1, 1});
}
