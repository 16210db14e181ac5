/*
 * Checks each frame whether the player is in this zone's box and keeps a count for the whole
 * scene. The bridge goes on with the first zone entered and off with the last one left.
 */
#include "games/colour_bridge/Bridge_PresenceZone.h"

#include "games/colour_bridge/BridgeGameUI.h"
#include "games/colour_bridge/Bridge_GameManager.h"
#include "ui/GameUtils.h"

void Bridge_PresenceZone::Frame() {
  const auto& manager = Bridge_GameManager::Instance;
  if (manager && manager->m_playerTransform)
    SetInside(GameUtils::IsPointInBox(Get<BoxCollider>(), manager->m_playerTransform->Position()));
}

void Bridge_PresenceZone::SetInside(bool inside) {
  if (std::exchange(m_isInside, inside) == inside) return;
  *s_count += inside ? 1 : -1;
  // Walking through two zones that overlap, the count goes 1, 2, 1 and nothing is switched.
  const bool on = *s_count > 0;
  if (std::exchange(*s_hasSwitchedOn, on) == on) return;
  if (!on && BridgeGameUI::Instance) BridgeGameUI::Instance->SetInfoVisible(false);
  if (Bridge_GameManager::Instance) Bridge_GameManager::Instance->SetBridgeActive(on);
}
