/*
 * Looks at the target once per reaction time and, when he is near, puts the slap gear in hand and
 * uses it.
 */
#include "gameplay/bots/G67_BotAttackState.h"

void G67_BotAttackState::OnTick(float dt) {
  if ((m_sinceLook += dt) < m_movementReactionTime) return;
  m_sinceLook = 0;
  if (!m_player) return SetMoveDirection(kZero);
  if (IsNear(m_player->Position(), margins, yMargins))
    Attack();
  else
    UpdateJumpInput();
}

void G67_BotAttackState::Attack() {
  attacked = true;
  m_canAttack = false;
  if (!slapGear->IsEquipped()) {
    m_gearController->Unequip(slapGear->EquipSlot);  // whatever tool it has in its hand
    m_gearController->Equip(*slapGear);
  }
  // Asked again, since equipping may not have worked; attacked is set either way.
  if (slapGear->IsEquipped()) slapGear->Use();
}

void G67_BotAttackState::PutAway() {
  if (slapGear && slapGear->IsEquipped()) m_gearController->UnequipAll();
}
