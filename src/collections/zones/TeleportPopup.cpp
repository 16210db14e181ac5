/*
 * Adds to the map popup a picture of the current map's tower and a line with what each map
 * multiplies.
 */
#include "collections/zones/TeleportPopup.h"

#include "ui/money/MoneyView.h"

void TeleportPopup::Init() {
  MapPopup::Init();
  if (!m_towerImage) return;
  // Set by hand for the map the player is already on; the listener below serves the maps shown
  // later.
  m_towerImage->SetSprite(mapController->Here().m_towerSprite);
  mapController->OnMapShown.Add(
      *m_towerImage, [image = m_towerImage](const TeleportLocation& map) { image->SetSprite(map.m_towerSprite); });
}

std::string TeleportPopup::About(int map) const {
  const TeleportLocation& location = mapController->m_maps.at(static_cast<std::size_t>(map));
  const auto times = [](const char* icon, double factor) {
    return fmt::format("<icon={}> x{}", icon, MoneyView::ToShortNumberText(factor, true));
  };
  std::string about = times("speed", location.m_climbMultiplier);
  // A money factor of 1 is left out, while the climb factor is written even then.
  if (location.m_moneyMultiplier != 1) about += "  " + times("coin", location.m_moneyMultiplier);
  return about;
}
