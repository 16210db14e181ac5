#pragma once

#include "characters/moving/DeadMovementState.h"
#include "gameplay/creatures/BrainrotCarrier.h"

// Who dies loses what he carries on his head.
class DropBrainrotsOnDeath : public Component {
 public:
  Ref<DeadMovementState> m_death;
  Ref<BrainrotCarrier> m_interactUser;

 protected:
  void Wake() override {
    m_death->OnDeadChanged.Add(*this, [this](bool dead) {
      if (dead && m_interactUser) m_interactUser->UnequipCarrierIfEquipped();
    });
  }
};
