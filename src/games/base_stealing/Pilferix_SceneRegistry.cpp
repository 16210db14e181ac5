/*
 * Keeps the first registry that wakes, and searches the houses of others in list order for a cheap
 * filled slot.
 */
#include "games/base_stealing/Pilferix_SceneRegistry.h"

void Pilferix_SceneRegistry::Wake() {
  if (Instance)
    object().Destroy();
  else
    Instance = *this;
}

Transform* Pilferix_SceneRegistry::FirstEnemyCheapSlot() const {
  for (const auto& base : m_bases)
    if (Transform* slot = base->IsPlayer ? nullptr : base->FirstCheapFilledSlot()) return slot;
  return nullptr;
}
