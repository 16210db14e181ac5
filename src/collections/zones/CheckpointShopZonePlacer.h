#pragma once

#include "collections/zones/SkinZoneManager.h"

// Offers go along with the player on a course: some stand at the checkpoints around his own, and those that he has left
// behind come to the next ones.
class CheckpointShopZonePlacer : public Component {
 public:
  std::vector<Ref<Transform>> m_checkpoints;     // in the order of the course; none: there is no room for an offer
  Ref<SkinZoneManager> m_purchasableManager;     // with a zone for each checkpoint in reach
  int m_rangeUp = 2, m_rangeDown = 1;            // the reach, ahead and behind
  Place m_offSetRange{.at = {2.45f, 0, -2.7f}};  // of an offer, seen from its checkpoint

  // Something else that stands opposite the skins, at half of the checkpoints.
  struct Extra {
    std::vector<Ref<Object>> m_offers;
    Place m_place;
    int m_cursor = 0;
  };
  std::vector<Extra> m_extras;

  void OnCheckpointChanged(int checkpoint);

 private:
  void PlaceAt(int checkpoint);
  void Put(Object& offer, int checkpoint, const Place& place) const;

  int m_lastCheckpoint = 0;
  int m_skinCursor = 0;
};
