#include "characters/HitboxTrigger.h"

#include "characters/ComponentRegistry.h"

void HitboxTrigger::Wake() {
  if (!Hitbox) Hitbox = Find<Collider>();
}

void HitboxTrigger::TriggerEntered(Collider& other) {
  if (Owner == &other || !Owner) return;
  constexpr float kUpwards = 0.2f;
  if (auto* slappable = ComponentRegistry::FindSlappable(other))
    slappable->TrySlap(Normalized(Owner->transform().Forward() + kUp * kUpwards) * m_hitStrength);
}
