#pragma once

#include "characters/DeadMovementState.h"
#include "engine/physics/Collider.h"

#include <algorithm>
#include <vector>

// On a character: knows in which zones of one kind it is.
template <class Zone>
class ZoneReceiver : public Component {
 public:
  void ClearZones() { m_zones.clear(); }

 protected:
  void Wake() override {
    // The dead touch nothing, and so don't notice either what they leave.
    if (auto* death = Find<DeadMovementState>()) death->OnDeadChanged.Add(*this, [this](bool) { ClearZones(); });
  }
  void TriggerEntered(Collider& other) override {
    auto* zone = other.Find<Zone>();
    if (zone && std::ranges::find(m_zones, zone) == m_zones.end()) m_zones.push_back(*zone);
  }
  void TriggerLeft(Collider& other) override { std::erase(m_zones, other.Find<Zone>()); }

  // Those that work; one that is switched off says nothing. The one entered last comes last.
  template <class Visit>
  void ForEachZone(const Visit& visit) const {
    for (const Ref<Zone>& zone : m_zones)
      if (zone && zone->Running()) visit(*zone);
  }

 private:
  std::vector<Ref<Zone>> m_zones;
};
