#pragma once

#include "characters/moving/RagdollState.h"
#include "gameplay/creatures/BrainrotCarrier.h"

// Who is knocked down loses what he carries on his head, and takes nothing before he is up again.
class RagdollCarrierLink : public Component {
 public:
  Ref<RagdollState> m_ragdoll;
  Ref<BrainrotCarrier> m_interactUser;

 protected:
  void Wake() override {
    m_ragdoll->OnRagdollChanged.Add(*this, [this](bool limp) {
      if (limp) m_interactUser->UnequipCarrierIfEquipped();
      m_interactUser->SetTakeBlocked(limp);
    });
  }
};
