#include "gameplay/creatures/BrainrotReturnToBase.h"

#include "characters/Character.h"
#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "engine/physics/Collider.h"
#include "gameplay/gear/PlinthToolBar.h"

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

// At home he sees whom he has brought, out there what he digs and slaps with: a full bag leaves no room for both.
void BrainrotReturnToBase::TriggerLeft(Collider& other) {
  if (!other.HasTag(kPlayerTag)) return;
  if (auto* toolbar = FindInScene<PlinthToolBar>(Search::All)) toolbar->ShowTools();
}
