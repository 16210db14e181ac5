/*
 * Makes an unlocked item the player's, then chooses it, and lastly tells the tracker.
 */
#include "collections/items/ItemShelf.h"

#include "core/ParticleManager.h"

void ItemShelf::OnUnlocked(int item, AdUnlockListener* by) {
  m_items.Add(item);
  m_items.Select(item);
  ParticleManager::PlayConfetti();
  AdUnlockTracker::OnUnlocked(item, by);
}
