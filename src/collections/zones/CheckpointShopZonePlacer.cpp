/*
 * Moves a limited set of offers along a course as the player's checkpoint changes.
 * OnCheckpointChanged finds the places that are newly in reach, and PlaceAt brings the next skin
 * zone there, and perhaps extras; cursors go round, so the offer placed longest ago is the next to
 * move.
 */
#include "collections/zones/CheckpointShopZonePlacer.h"

#include "engine/maths/Random.h"

// Only checkpoints that have just come into reach get offers; the course's start never does.
void CheckpointShopZonePlacer::OnCheckpointChanged(int checkpoint) {
  const int before = std::exchange(m_lastCheckpoint, checkpoint);
  // With 2 up and 1 down, going from checkpoint 3 to 4 changes the reach from 2..5 to 3..6, so
  // only 6 is filled.
  const auto inReach = [this](int place, int of) { return place >= of - m_rangeDown && place <= of + m_rangeUp; };
  for (int place = 1; place < static_cast<int>(m_checkpoints.size()); ++place)
    if (m_checkpoints[static_cast<std::size_t>(place)] && inReach(place, checkpoint) && !inReach(place, before))
      PlaceAt(place);
}

void CheckpointShopZonePlacer::PlaceAt(int checkpoint) {
  // The default reach covers 2 + 1 + 1 = 4 places, so at most four zones take turns, even if the
  // manager has more.
  const int zones = std::min(m_rangeUp + m_rangeDown + 1, static_cast<int>(m_purchasableManager->m_zones.size()));
  Put(m_purchasableManager->m_zones[static_cast<std::size_t>(m_skinCursor)]->object(), checkpoint, m_offSetRange);
  m_purchasableManager->AssignRandomSkin(m_skinCursor);
  m_skinCursor = (m_skinCursor + 1) % zones;
  for (Extra& extra : m_extras) {
    if (extra.m_offers.empty() || !Random::Chance(0.5f)) continue;
    Object& offer = *extra.m_offers[static_cast<std::size_t>(extra.m_cursor)];
    extra.m_cursor = (extra.m_cursor + 1) % static_cast<int>(extra.m_offers.size());
    Put(offer, checkpoint, extra.m_place);
    offer.SetActive(true);
  }
}

void CheckpointShopZonePlacer::Put(Object& offer, int checkpoint, const Place& place) const {
  const Transform& there = *m_checkpoints[static_cast<std::size_t>(checkpoint)];
  offer.transform().SetPosition(there.ToWorld(place.at));
  offer.transform().SetRotation(there.Rotation() * Euler(place.turn));
}
