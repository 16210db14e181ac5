/*
 * Fills the nests with the eggs of a map and their prices. SetMapEggs does nothing if the map has
 * the same eggs as before; otherwise it tells its listeners first and then refills the zones.
 */
#include "collections/zones/EggZoneManager.h"

#include "ui/money/MoneyView.h"

void HatchEggZone::Build(const Settings& settings) {
  OfferZone::Build(settings);
  m_text = AddLabel("Price", 1.7f, 56);
}

void HatchEggZone::Show(const EggInfo& egg, Sprite money) {
  ShowModel({egg.m_icon}, 0);
  m_text->Format("<icon={0}> {1}", money.Name(), MoneyView::ToShortNumberText(static_cast<double>(egg.m_price), true));
}

void EggZoneManager::SetMapEggs(const Asset<EggsData>& eggs) {
  if (m_currentMapEggData == eggs) return;
  m_currentMapEggData = eggs;
  OnMapChanged.Raise(*eggs);
  for (std::size_t i = 0; i < m_zones.size(); ++i) {
    const bool there = i < eggs->m_eggs.size();
    // With two eggs and three zones, the last zone gets -1 and is hidden.
    m_zones[i]->SetItem(there ? static_cast<int>(i) : -1);
    if (there) static_cast<HatchEggZone&>(*m_zones[i]).Show(eggs->m_eggs[i], m_money);
  }
}
