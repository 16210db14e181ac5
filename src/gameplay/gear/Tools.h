#pragma once

#include "gameplay/gear/GearShopPopup.h"
#include "gameplay/gear/UnlockGearPopup.h"

class UIController;

// All by which a game equips its player: what he wears, the toolbar, a shop, and tools to be had for advertisements.
//
//   const Tools tools = AddTools(popups, {.character = player.character, .gears = kGears, .money = wallet.coins});
//   stall.With<EventInteract>();
//   stall.With<GearShopOpener>();
struct Tools {
  struct Settings {
    Object& character;
    Asset<GearDataManager_SO> gears;        // that the shop sells
    std::vector<GearToolData> forAds = {};  // unlocked by a GearWorldPickup, for one visit
    Ref<MoneyController> money;             // none: nothing is for sale
    float trialSeconds = 0;  // see PlinthToolBar
  };

  Ref<GearController> gears;
  Ref<PlinthToolBar> toolbar;
  Ref<GearShopPopup> shop;
};
Tools AddTools(UIController& popups, const Tools::Settings& settings);
