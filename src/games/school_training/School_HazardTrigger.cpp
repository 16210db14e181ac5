#include "games/school_training/School_HazardTrigger.h"

#include "characters/KillingTags.h"
#include "characters/ShieldComponent.h"
#include "games/school_training/School_StateMachineInitializer.h"

void School_HazardTrigger::TriggerEntered(Collider& other) {
  const bool always = !HasTag(kKillingTags.front());
  if (other.HasTag(kPlayerTag)) {
    if (always || !ShieldComponent::isShield) School_StateMachineInitializer::Instance->Dead();
  } else if (always && other.HasTag(kBotTag)) {
    if (auto* bot = other.Find<PlinthPlayerStateSetup>()) bot->MarkDead();
  }
}
