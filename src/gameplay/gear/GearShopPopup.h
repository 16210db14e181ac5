#pragma once

#include "gameplay/gear/GearShopItemUI.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/screen/MRecPopup.h"
#include "gameplay/using/EventInteract.h"
#include "ui/money/MoneyController.h"

// Sells the gears of a mode that aren't the player's from the start. What he buys joins the toolbar.
class GearShopPopup : public MRecPopup {
 public:
  Ref<MoneyController> m_moneyController;
  Ref<PlinthToolBar> m_toolbar;
  Ref<GearDataManager> m_gearDataController;

  void Build();
  void Init() override;
  void Show() override;
  void OnBuy(GearShopItemUI& row);

 private:
  Ref<Object> contentParent;
  Ref<GearShopItemUI> templateShopItem;
};

// Beside something to use: it opens the shop.
class GearShopOpener : public Component {
 protected:
  void Wake() override;
};
