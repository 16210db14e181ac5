/*
 * Keeps two things apart: m_count holds the places reserved through TryEnter and Exit, while
 * colliders that come and go only tell their SafeZoneOccupant whether it is inside.
 */
#include "games/tower_climb/TowerSafeZone.h"

#include "games/tower_climb/SafeZoneOccupant.h"

bool TowerSafeZone::TryEnter() {
  if (IsFull()) return false;
  ++m_count;
  Refresh();
  return true;
}

void TowerSafeZone::Exit() {
  // An Exit too many leaves the count at 0, or more than MaxCapacity would get in later.
  m_count = std::max(0, m_count - 1);
  Refresh();
}

void TowerSafeZone::Mark(const Collider& who, bool inside) {
  if (auto* occupant = who.object().FindInParents<SafeZoneOccupant>()) occupant->SetInSafeZone(inside);
}

void TowerSafeZone::Refresh() {
  if (Visual) Visual->SetMaterial(IsFull() ? FullMaterial : NormalMaterial);
  if (limit) limit->SetActive(IsFull());
}
