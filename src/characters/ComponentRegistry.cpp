/*
 * Keeps one list of slappables for the scene, with one entry to a collider, and finds them by it.
 * Wake adds those that were listed by hand. Entries are weak: their target may be gone, so each is
 * tested before use.
 */
#include "characters/ComponentRegistry.h"

#include "characters/Character.h"

void ComponentRegistry::Wake() {
  for (const Ref<Slappable>& slappable : m_initList)
    if (slappable) slappable->Register();
}

void ComponentRegistry::Register(Slappable& slappable) {
  // Without a collider it could never be found. The second test also makes a repeated call do
  // nothing.
  if (!slappable.m_collider || FindSlappable(*slappable.m_collider)) return;
  // A player goes to the front even if bots came first.
  s_all->insert(slappable.HasTag(kPlayerTag) ? s_all->begin() : s_all->end(), slappable);
}

void ComponentRegistry::Unregister(const Slappable& slappable) {
  // Sweeps out entries whose target is gone as well.
  std::erase_if(*s_all, [&](const Ref<Slappable>& one) { return !one || one == &slappable; });
}

Slappable* ComponentRegistry::FindSlappable(const Collider& collider) {
  const auto found =
      std::ranges::find_if(*s_all, [&](const Ref<Slappable>& one) { return one && one->m_collider == &collider; });
  return found == s_all->end() ? nullptr : found->Get();
}
