#pragma once

#include "collections/items/ItemShelf.h"
#include "collections/items/SkinShopData.h"
#include "collections/items/WingDisplayData.h"

// The skins and wings of a shop: which the player has, which he wears, and the advertisements that he has watched for
// others. Wings belong to the whole game; skins do, too, or to a game that has its own. There are two:
// GlobalGameSettings::PlinthSkinController() and CollectionDataManager::PlinthSkinController().
class SkinWingShopState : public Component {
 public:
  Asset<SO_ShopData> m_skinData = kSkins;
  Asset<SO_WingShopData> m_wingData = kWings;
  int m_skinScope = -1;  // the mini-game whose skins they are; -1: the whole game's

  Ref<ItemShelf> m_skins, m_wings;  // listen to their events; their items have the places of the lists above

  bool IsSkinOwned(int skin) const { return m_skins->m_items.Has(skin); }
  bool IsWingOwned(int wing) const { return m_wings->m_items.Has(wing); }
  void SetSelectedSkin(int skin) { m_skins->m_items.Select(skin); }  // whoever wears it changes
  void SetSelectedWing(int wing) { m_wings->m_items.Select(wing); }
  const SkinShopData& SelectedSkin() const;
  const WingDisplayData* SelectedWing() const;  // none: he has none on
  std::vector<int> UnownedSkins() const;

 protected:
  void Wake() override;
};

// Something that works on the skins and wings of a shop. It is handed one before it begins.
class ShopStateHolder {
 public:
  virtual ~ShopStateHolder() = default;
  Ref<SkinWingShopState> ShopState;
};

// These hand a shop to all that work on one, on their object and below it: that of the running game, and that of the
// home screen.
class CollectionShopStateBinder : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;

 protected:
  void Wake() override;
};
class GlobalShopStateBinder : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;

 protected:
  void Wake() override;
};
