/*
 * Turns the burden of carrying on and off, with m_carries as the guard that pairs each slowdown
 * with one equal speed-up.
 */
#include "games/base_stealing/BrainrotStealComponent.h"

#include "games/base_stealing/CharacterInfoHolder.h"
#include "games/base_stealing/CharacterStatus.h"

namespace {
constexpr float kBurden = 0.35f;  // of the speed
}

void BrainrotStealComponent::BeginCarry() {
  if (std::exchange(m_carries, true)) return;
  SetBurdened(true);
}

void BrainrotStealComponent::DropStolen() {
  if (std::exchange(m_carries, false)) SetBurdened(false);
}

void BrainrotStealComponent::SetBurdened(bool burdened) {
  auto& holder = Get<CharacterInfoHolder>();
  // Added to a multiplier of 1, this gives 0.65; without the guard a second BeginCarry would make
  // it 0.3.
  holder.AddSpeedMultiplier(burdened ? -kBurden : kBurden);
  holder.SetLayer3Active(burdened);
  Get<WeaponController>().m_canUse = !burdened;
  Get<CharacterStatus>().SetPlayerState(burdened ? PlayerState::STEALING : PlayerState::NORMAL);
}
