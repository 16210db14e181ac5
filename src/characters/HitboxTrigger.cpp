/*
 * Hangs a trigger in front of a character and passes on a slap to whoever enters it. The registry
 * says whether a collider belongs to somebody who can be slapped; others are ignored.
 */
#include "characters/HitboxTrigger.h"

#include "characters/ComponentRegistry.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scene.h"

HitboxTrigger& HitboxTrigger::AddTo(Object& character, float hitStrength) {
  const Building building;
  const Inside inside(character);
  // With the size below it reaches from 0.1 to 1.7 m ahead and from 0.1 to 1.5 m up.
  auto& area = Add<BoxCollider>("Slap area", {.at = {0, 0.8f, 0.9f}});
  area.SetSize({1.5f, 1.4f, 1.6f});
  area.SetTrigger();
  area.Enable(false);
  auto& trigger = area.With<HitboxTrigger>();
  trigger.Owner = character.Find<Collider>();
  trigger.Hitbox = area;
  trigger.m_hitStrength = hitStrength;
  return trigger;
}

void HitboxTrigger::Wake() {
  if (!Hitbox) Hitbox = Find<Collider>();
}

void HitboxTrigger::TriggerEntered(Collider& other) {
  // Without an owner there is no direction to throw in.
  if (Owner == &other || !Owner) return;
  // Lifts the throw by about 11 degrees; after normalizing, its length is the hit strength alone.
  constexpr float kUpwards = 0.2f;
  if (auto* slappable = ComponentRegistry::FindSlappable(other))
    slappable->TrySlap(Normalized(Owner->transform().Forward() + kUp * kUpwards) * m_hitStrength);
}
