/*
 * Keeps at most one debuff on a character and undoes it when its time is up or he dies.
 */
#include "games/base_stealing/weapons/CharacterDebuff.h"

#include "games/base_stealing/BaseRespawn.h"

// The dead stay where they are, and come back without it.
void CharacterDebuff::Wake() {
  if (auto* respawn = Find<BaseRespawn>())
    respawn->m_characterDeathEvent.Add(*this, [this](BaseRespawn&) { EndDebuff(); });
}

// It runs out also while the character is switched off.
void CharacterDebuff::ApplyDebuff(float duration, DebuffType type) {
  const auto* respawn = Find<BaseRespawn>();
  // A second debuff is dropped: it neither waits in a queue nor lengthens the first.
  if (m_running || (respawn && respawn->IsDead())) return;
  m_running = type;
  SetDebuffActive(true, type);
  After(duration, &CharacterDebuff::EndDebuff);
}

void CharacterDebuff::EndDebuff() {
  // After an early end, the call still pending would otherwise cut short a later debuff.
  CancelCalls(&CharacterDebuff::EndDebuff);
  if (m_running) SetDebuffActive(false, *std::exchange(m_running, std::nullopt));
}

void CharacterDebuff::SetDebuffActive(bool on, DebuffType type) {
  if (type == DebuffType::MEDUSA) {
    Get<CharacterInfoHolder>().SetPetrified(on);
    // When the stone wears off, weapons come back only if his state is NORMAL.
    Get<WeaponController>().m_canUse = !on && Get<CharacterStatus>().State() == PlayerState::NORMAL;
  } else {
    if (m_beeEffect) m_beeEffect->SetActive(on);
    Get<NormalMovement>().m_invert = on ? -1.0f : 1.0f;
  }
}
