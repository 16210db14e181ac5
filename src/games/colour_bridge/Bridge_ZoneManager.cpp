/*
 * Switches key groups by the zone the player is in. A room trigger leads to EnterZone, which goes
 * through the groups of the listed zones, keeps those the entered zone names and turns the rest
 * off. The bridge's renderer and game run in zone 0 alone.
 */
#include "games/colour_bridge/Bridge_ZoneManager.h"

#include "games/colour_bridge/Bridge_GameManager.h"

void Bridge_ZoneManager::Wake() {
  Instance = *this;
  KB_RoomTrigger::OnTriggerEnterAction->Add(*this, &Bridge_ZoneManager::OnRoomEntered);
}

const Bridge_Zone* Bridge_ZoneManager::FindZone(int id) const {
  const auto found = std::ranges::find_if(m_zones, [id](const auto& zone) { return zone->m_zoneId == id; });
  return found == m_zones.end() ? nullptr : found->Get();
}

void Bridge_ZoneManager::EnterZone(int id) {
  const Bridge_Zone* entered = FindZone(id);
  const auto isSeen = [entered](const auto& keys) {
    return entered && std::ranges::find(entered->m_keyboardGroups, keys) != entered->m_keyboardGroups.end();
  };
  // A group listed by two zones gets the same answer both times, because the test asks the entered
  // zone's list and not the zone being walked.
  for (const auto& zone : m_zones)
    for (const auto& keys : zone->m_keyboardGroups)
      if (keys) keys->Enable(isSeen(keys));
  if (m_bridgeRenderBatcher) m_bridgeRenderBatcher->Enable(id == 0);
  if (Bridge_GameManager::Instance) Bridge_GameManager::Instance->SetBridgeActive(id == 0);
  m_current = id;
}

void Bridge_ZoneManager::OnRoomEntered(KB_RoomTrigger& trigger) {
  // An id without a zone changes nothing; given to EnterZone directly, it would turn off each
  // listed group.
  if (trigger.m_roomId != m_current && FindZone(trigger.m_roomId)) EnterZone(trigger.m_roomId);
}
