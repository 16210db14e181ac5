/*
 * Fills the offers below its object with random trails that the player doesn't have. Change does
 * so at the start and then in rounds, and RefreshAll as soon as an offered trail is unlocked. When
 * no shop has a locked trail left, the whole object is switched off.
 */
#include "collections/trails/TrailOfferManager.h"

#include "engine/maths/Random.h"

namespace {
constexpr float kChangeSeconds = 180;
}

void TrailOfferManager::Begin() {
  for (WorldShopItem* offer : object().FindAllBelow<WorldShopItem>()) m_lists.emplace_back(*offer);
  for (const auto& shop : m_shopPopups)
    shop->m_trailController.OnTrailUnlocked.Add(
        *this, [this, shop](int trail) { RefreshAll(shop->m_trailController, trail); });
  Start(Change());
}

// Also when it was bought in the shop: nobody watches an advertisement for what he has.
void TrailOfferManager::RefreshAll(const TrailController& trails, int trail) {
  for (const auto& offer : m_lists)
    if (offer->Controller() == &trails && offer->Trail() == trail) RefreshOffer(*offer);
}

Routine TrailOfferManager::Change() {
  co_await Frames(1);
  for (const auto& offer : m_lists) RefreshOffer(*offer);
  while (true) {
    // Offers then change one second apart: with 5 of them a round takes 180 + 5 = 185 seconds.
    co_await Seconds(kChangeSeconds);
    for (const auto& offer : m_lists) {
      co_await Seconds(1);
      RefreshOffer(*offer);
    }
  }
}

void TrailOfferManager::RefreshOffer(WorldShopItem& offer) {
  if (offer.Refreshed) return;
  // Shops that are sold out leave the list for good, so the one picked below has at least one
  // locked trail.
  std::erase_if(m_shopPopups, [](const auto& shop) { return shop->m_trailController.FirstLocked() < 0; });
  const auto* shop = Random::Pick(m_shopPopups);
  if (!shop) return object().SetActive(false);
  TrailController& trails = (*shop)->m_trailController;
  std::vector<int> locked = trails.LockedItems();
  offer.SetController(trails);
  offer.SetTrail(*Random::Pick(locked));
}
