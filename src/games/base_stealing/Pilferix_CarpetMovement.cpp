#include "games/base_stealing/Pilferix_CarpetMovement.h"

void Pilferix_CarpetMovement::OnEnter() {
  CarpetMovement::OnEnter();
  m_infoHolder = Find<CharacterInfoHolder>();
  if (m_infoHolder) m_infoHolder->AddUpperBodyLayerUse(1);
}

void Pilferix_CarpetMovement::OnExit() {
  CarpetMovement::OnExit();
  if (m_infoHolder) m_infoHolder->AddUpperBodyLayerUse(-1);
}

void Pilferix_CarpetMovement::UpdateRotation(Quat& rotation, float dt) {
  if (Get<PlinthBrain>().m_externalRotationReference)
    CarpetMovement::UpdateRotation(rotation, dt);
  else
    TurnTowards(MoveInput(), RotationSharpness, rotation, dt);
}
