/*
 * Enters its object in the ComponentRegistry, until it is destroyed, and passes slaps on to those
 * who listen.
 */
#include "characters/Slappable.h"

#include "characters/Character.h"
#include "characters/ComponentRegistry.h"
#include "characters/ShieldComponent.h"
#include "core/sound/AudioManager.h"

void Slappable::Wake() {
  if (!m_collider) m_collider = Find<Collider>();
  if (RegisterOnAwake) Register();
}

void Slappable::Destroyed() { ComponentRegistry::Unregister(*this); }

void Slappable::Register() { ComponentRegistry::Register(*this); }

void Slappable::TrySlap(Vec3 force) {
  // The shield flag is static and belongs to no single object, so the tag keeps it from covering
  // everybody else.
  if (ShieldComponent::isShield && HasTag(kPlayerTag)) return;
  OnAttemptSlapped.Raise(force);
  if (AudioManager::HearsFrom(Position())) AudioManager::PlayRandomPunchSound();
}
