#pragma once

#include "characters/Visitors.h"

// On a character: knows in which zones of one kind it is.
template <class Zone>
class ZoneReceiver : public Visitors {
 protected:
  ZoneReceiver() { m_tags.clear(); }

  // Those that work. The one entered last comes last.
  template <class Visit>
  void ForEachZone(const Visit& visit) const {
    for (const Collider* trigger : Inside())
      if (auto* zone = trigger->Find<Zone>(); zone && zone->Running()) visit(*zone);
  }
};
