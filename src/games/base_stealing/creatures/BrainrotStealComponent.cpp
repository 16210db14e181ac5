/*
 * Hangs a stolen creature on its thief and slows and disarms him until the theft ends. The home
 * base's OnStealingBrainrot starts it; coming near home completes it, and a hit or death sends the
 * loot back. Each ending goes through ClearCarry, which undoes the burden once.
 */
#include "games/base_stealing/creatures/BrainrotStealComponent.h"

#include "games/base_stealing/BaseRespawn.h"
#include "games/base_stealing/CharacterInfoHolder.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/weapons/BaseWeapon.h"

namespace {
constexpr float kBurden = 0.35f;  // of the speed
constexpr float kHome = 4;        // metres from where it belongs
}  // namespace

void BrainrotStealComponent::Begin() {
  // The base must be assigned before this runs, or no theft will reach BeginCarry.
  if (const auto& home = Get<CharacterStatus>().m_base)
    home->OnStealingBrainrot.Add(*this, &BrainrotStealComponent::BeginCarry);
  if (auto* respawn = Find<BaseRespawn>())
    respawn->m_characterDeathEvent.Add(*this, [this](BaseRespawn&) { DropStolen(); });
}

void BrainrotStealComponent::BeginCarry(BaseBrainrot& brainrot) {
  // A second creature is ignored, which also keeps the burden from being added twice.
  if (m_carried) return;
  m_carried = brainrot;
  // A rebirth of its owner takes it out of the world.
  brainrot.OnBrainrotCheckList.Add(*this, &BrainrotStealComponent::ClearCarry);
  brainrot.object().SetParent(&m_stealTransform->object(), Keep::LocalPlace);
  brainrot.transform().SetLocalPosition(kZero);
  brainrot.transform().SetLocalRotation(kNoRotation);
  SetBurdened(true);
}

void BrainrotStealComponent::Frame() {
  const BaseManager* home = m_carried ? Get<CharacterStatus>().m_base.Get() : nullptr;
  if (!home || Distance(Position(), home->CollectPosition()) >= kHome) return;
  BaseBrainrot& loot = *m_carried;
  // The reference outlives m_carried, which ClearCarry empties. Letting go first means the carrier
  // is free before the creature is placed at home.
  ClearCarry(loot);
  loot.CompleteSteal();
}

void BrainrotStealComponent::DropStolen() {
  if (!m_carried) return;
  BaseBrainrot& loot = *m_carried;
  ClearCarry(loot);
  loot.ReturnToSlot();
}

void BrainrotStealComponent::ClearCarry(BaseBrainrot& brainrot) {
  brainrot.OnBrainrotCheckList.Remove(*this);
  m_carried = nullptr;
  SetBurdened(false);
}

void BrainrotStealComponent::SetBurdened(bool burdened) {
  auto& holder = Get<CharacterInfoHolder>();
  // The multiplier is a sum, so each call with true needs exactly one with false: -0.35 and later
  // +0.35.
  holder.AddSpeedMultiplier(burdened ? -kBurden : kBurden);
  holder.SetLayer3Active(burdened);
  auto& weapons = Get<WeaponController>();
  if (burdened) {
    // The name is noted before the hands are emptied; afterwards it would be lost.
    m_weaponBefore = weapons.CurrentWeapon() ? weapons.CurrentWeapon()->m_weaponName : "";
    weapons.Equip(nullptr);
  }
  weapons.SetSwitchLock(!burdened);
  if (!burdened) weapons.Equip(weapons.FindWeapon(m_weaponBefore));
  weapons.m_canUse = !burdened;
  Get<CharacterStatus>().SetPlayerState(burdened ? PlayerState::STEALING : PlayerState::NORMAL);
}
