/*
 * Keeps which trails are owned and which one is selected, with OwnedItems reading and writing the
 * saved game. Load comes before the other calls, as it binds m_items to the shop's id.
 */
#include "collections/trails/TrailController.h"

#include "core/ParticleManager.h"
#include "core/saves/MiniGamePrefs.h"
#include "core/sound/AudioManager.h"

void TrailController::Load() {
  m_items = OwnedItems({.flags = MiniGamePrefs::GetOwnedTrailFlags,
                        .setFlags = MiniGamePrefs::SetOwnedTrailFlags,
                        .selected = MiniGamePrefs::GetSelectedTrail,
                        .select = MiniGamePrefs::SetSelectedTrail},
                       m_id);
  if (!UnlockFirst) return;
  m_items.Add(0);
  // Only without a valid choice, so the player's own survives a restart. A saved 5 in a list of 4
  // counts as none and becomes 0.
  if (SelectedIndex() < 0) m_items.Select(0);
}

// A saved game may know more trails than the list.
int TrailController::SelectedIndex() const {
  const int trail = m_items.Selected();
  return trail < static_cast<int>(m_trailData->size()) ? trail : -1;
}

std::vector<int> TrailController::LockedItems() const {
  std::vector<int> locked;
  for (int trail = 0; trail < static_cast<int>(m_trailData->size()); ++trail)
    if (!IsTrailUnlocked(trail)) locked.push_back(trail);
  return locked;
}

int TrailController::FirstLocked() const {
  const std::vector<int> locked = LockedItems();
  return locked.empty() ? -1 : locked.front();
}

void TrailController::Unlock(int trail) {
  if (IsTrailUnlocked(trail)) return;
  ParticleManager::PlayConfetti();
  AudioManager::PlayCongratsSound();
  m_items.Add(trail);
  m_items.Select(trail);
  // Raised last, so listeners find the trail already owned and selected.
  OnTrailUnlocked.Raise(trail);
}
