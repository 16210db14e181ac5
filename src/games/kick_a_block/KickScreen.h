/*
 * Hands the parts of the kicking game's interface to the code that runs it, on top of what every
 * GameScreen has. AddKickScreen fills the handles and returns them by value; they refer to objects
 * in the scene, so a copy leads to the same ones.
 */
#pragma once

#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "games/kick_a_block/KickBlock_BrainrotDataController.h"
#include "games/kick_a_block/KickBlock_StrengthPanel.h"
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"
#include "props/GameScreen.h"

// All that lies over the lawn.
struct KickScreen : GameScreen {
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
