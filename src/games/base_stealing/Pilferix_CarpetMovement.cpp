/*
 * Fits the general carpet flight to the yard: it counts as a user of the upper body layer while
 * the state lasts, chooses what the carpet turns towards, and limits the height.
 */
#include "games/base_stealing/Pilferix_CarpetMovement.h"

void Pilferix_CarpetMovement::OnEnter() {
  CarpetMovement::OnEnter();
  m_infoHolder = Find<CharacterInfoHolder>();
  if (m_infoHolder) m_infoHolder->AddUpperBodyLayerUse(1);
}

void Pilferix_CarpetMovement::OnExit() {
  CarpetMovement::OnExit();
  // Uses are counted, so this must undo exactly the 1 added in OnEnter.
  if (m_infoHolder) m_infoHolder->AddUpperBodyLayerUse(-1);
}

void Pilferix_CarpetMovement::UpdateRotation(Quat& rotation, float dt) {
  if (Get<PlinthBrain>().m_externalRotationReference)
    CarpetMovement::UpdateRotation(rotation, dt);
  else
    TurnTowards(MoveInput(), RotationSharpness, rotation, dt);
}

// Over the houses, but not over what ends the yard.
void Pilferix_CarpetMovement::UpdateVelocity(Vec3& velocity, float dt) {
  constexpr float kHighest = 14;
  CarpetMovement::UpdateVelocity(velocity, dt);
  // Only the climb is cut: above 14, a speed of 3 becomes 0 but -2 stays, so he can still sink.
  if (m_motor->Position().y > kHighest) velocity.y = std::min(velocity.y, 0.0f);
}
