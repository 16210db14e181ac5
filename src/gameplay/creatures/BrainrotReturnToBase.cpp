#include "gameplay/creatures/BrainrotReturnToBase.h"

#include "characters/Character.h"
#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "engine/physics/Collider.h"

void BrainrotReturnToBase::ReturnToBase(BrainrotCarrier& carrier, bool /*isPlayer*/) { carrier.DeliverCarried(); }

void BrainrotReturnToBase::TriggerEntered(Collider& other) {
  auto* carrier = other.Find<BrainrotCarrier>();
  if (!carrier) return;
  if (other.HasTag(kPlayerTag) && !carrier->m_stackedCarrierGear->m_brainrots.empty()) {
    ParticleManager::PlayConfetti();
    Vibration::Vibrate(50);
    OnReturnToBase.Raise();
    ReturnToBase(*carrier, true);
  } else if (other.HasTag(kBotTag)) {
    ReturnToBase(*carrier, false);
  }
}
