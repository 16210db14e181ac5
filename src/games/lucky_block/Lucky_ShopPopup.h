#pragma once

#include "engine/interface/ScrollView.h"
#include "gameplay/gear/GearShopItemUI.h"
#include "gameplay/screen/MRecPopup.h"
#include "gameplay/using/EventInteract.h"
#include "ui/money/MoneyController.h"

// Sells pickaxes, for money or advertisements. What is bought is in use at once.
class Lucky_ShopPopup : public MRecPopup {
 public:
  Ref<MoneyController> m_money;

  static int AdsFor(int pickaxe);

  void Build();
  void Init() override;
  void Show() override;
  GearShopItemUI& Row(int pickaxe) const { return *m_items[static_cast<std::size_t>(pickaxe)]; }

 private:
  void Describe(int pickaxe);
  void OnBuy(int pickaxe);
  void Buy(int pickaxe);
  void Use(int pickaxe);

  Ref<ScrollView> scrollRect;
  Ref<GearShopItemUI> shopItemTemplate;
  std::vector<Ref<GearShopItemUI>> m_items;  // by pickaxe
};

// A stall in the quarry that opens it.
class Lucky_ShopPickaxe : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;  // its front
  };
  void Build(const Settings& settings);

 protected:
  void Wake() override;
};
