#include "collections/shops/ClothesShops.h"

#include "core/GameConstants.h"
#include "core/home/HomeUIController.h"

void ClothesShopPopup::Setup() {
  ShopListDisplayPopup::Setup();
  Shelf().m_items.OnSelected.Add(*this, [this](int) { Refresh(); });  // also when a map has sold it
}

std::string SkinShopListDisplayPopup::PurchaseEvent() const { return GameConstants::RewardedBuySkinInShopEventName(); }
std::string WingShopListDisplayPopup::PurchaseEvent() const { return GameConstants::RewardedBuyWingInShopEventName(); }

// Both are there in every scene, beside the settings.
static const auto g_atHome = HomeUIController::OnBuilt.Add([](HomeUIController& home) {
  home.skinPopup = Add<SkinShopListDisplayPopup>("Skin shop");
  home.wingPopup = Add<WingShopListDisplayPopup>("Wing shop");
  home.With<GlobalShopStateBinder>();
});
