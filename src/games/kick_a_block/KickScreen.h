#pragma once

#include "collections/Wallet.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "games/kick_a_block/KickBlock_BrainrotDataController.h"
#include "games/kick_a_block/KickBlock_StrengthPanel.h"
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"
#include "ui/UIController.h"

// All that lies over the lawn.
struct KickScreen {
  Ref<Wallet> wallet;
  Ref<MoneyController> strength;
  Ref<KickBlock_StrengthPanel> training;
  Ref<KickBlock_KickButtonUI> kick;
  Ref<PlinthToolBar> toolbar;
  Ref<KickBlock_ZoneProgressBar> progress;
  Ref<KickPopup> kickPopup;
  Ref<UpgradableGear_ShopPopup> barbells;
  Ref<TB_UIShopSpeed> speed;
  Ref<UpgradeSlotUI> slots;
  Ref<RebirthScript> rebirth;
  Ref<RebirthMoneyPreview> rebirthMoney;
  Ref<SpeedLimiter> limiter;
  std::vector<Ref<Object>> awayDuringRuns;
};
KickScreen AddKickScreen(GearController& gears, Training_Gear& barbell);
