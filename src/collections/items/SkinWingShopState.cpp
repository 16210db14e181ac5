/*
 * Joins the lists of skins and wings to what the saved game knows about them. On waking, a shop
 * makes a shelf for its skins and either makes one for the wings or borrows that of the whole
 * game; its other methods then ask these shelves. The binders pass a shop on to the holders on and
 * below their object.
 */
#include "collections/items/SkinWingShopState.h"

#include "collections/CollectionDataManager.h"
#include "core/GlobalGameSettings.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr OwnedItems::Place kSkinPlace{MiniGamePrefs::GetOwnedSkinFlags, MiniGamePrefs::SetOwnedSkinFlags,
                                       MiniGamePrefs::GetSelectedSkin, MiniGamePrefs::SetSelectedSkin};
constexpr OwnedItems::Place kWingPlace{MiniGamePrefs::GetOwnedWingFlags, MiniGamePrefs::SetOwnedWingFlags,
                                       MiniGamePrefs::GetSelectedWing, MiniGamePrefs::SetSelectedWing};

// A saved game may know more items than the list.
template <class Item>
const Item* ItemAt(const std::vector<Item>& items, int place) {
  return place >= 0 && place < static_cast<int>(items.size()) ? &items[static_cast<std::size_t>(place)] : nullptr;
}

template <class Items>
ItemShelf& AddShelf(const Component& shop, const Items& items, const OwnedItems& owned) {
  // One counter for each item, in the order of the list, because OnUnlocked takes its number as
  // the item's place.
  auto& shelf = shop.With<ItemShelf>();
  shelf.m_items = owned;
  for (const ShopItem& item : items) shelf.AddCounter({.m_required = item.m_itemAdAmount});
  return shelf;
}

void HandOver(Object& root, SkinWingShopState& shop) {
  for (ShopStateHolder* holder : root.FindAllBelow<ShopStateHolder>(Search::All)) holder->ShopState = shop;
}

}  // namespace

// The whole game's shop must keep a scope below 0: with any other it would ask for its own wings
// while still waking.
void SkinWingShopState::Wake() {
  m_skins = AddShelf(*this, *m_skinData, OwnedItems(kSkinPlace, m_skinScope));
  // There is one for the whole game: whoever buys wings anywhere has them on everywhere.
  m_wings = m_skinScope < 0 ? AddShelf(*this, *m_wingData, OwnedItems(kWingPlace))
                            : *GlobalGameSettings::PlinthSkinController().m_wings;
  m_skins->m_items.Add(0);  // nobody is without any
}

const SkinShopData& SkinWingShopState::SelectedSkin() const {
  // A choice outside the list, such as -1, falls back to the first skin, so the list must not be
  // empty.
  const SkinShopData* skin = ItemAt(*m_skinData, m_skins->m_items.Selected());
  return skin ? *skin : m_skinData->front();
}

const WingDisplayData* SkinWingShopState::SelectedWing() const {
  return ItemAt(*m_wingData, m_wings->m_items.Selected());
}

std::vector<int> SkinWingShopState::UnownedSkins() const {
  std::vector<int> unowned;
  for (int skin = 0; skin < static_cast<int>(m_skinData->size()); ++skin)
    if (!IsSkinOwned(skin)) unowned.push_back(skin);
  return unowned;
}

void CollectionShopStateBinder::Wake() { HandOver(object(), CollectionDataManager::PlinthSkinController()); }
void GlobalShopStateBinder::Wake() { HandOver(object(), GlobalGameSettings::PlinthSkinController()); }

// It lives as long as the settings do, and so do the counts of watched advertisements.
SkinWingShopState& GlobalGameSettings::PlinthSkinController() {
  // The first call may come before any settings exist, and then makes them.
  const GlobalGameSettings& settings = Instance ? *Instance : Add<GlobalGameSettings>("Player settings");
  return settings.object().GetOrAdd<SkinWingShopState>();
}
