#pragma once

#include "games/base_stealing/popups/BaseShopPopup.h"
#include "games/base_stealing/popups/ShopItemPanel.h"
#include "ui/popups/BasePopup.h"

// The page of weapons.
class WeaponShopPopup : public Component {
 public:
  void Build();

  ShopItemPanel& Panel(const std::string& weapon) const;

 protected:
  void Wake() override;
  void TurnedOn() override { _scrollRect->SetPosition(1); }

 private:
  Ref<ScrollView> _scrollRect;
  std::vector<Ref<ShopItemPanel>> m_panels;
};

// The shop of the yard: weapons, looks and mounts.
class StorePopup : public BasePopup {
 public:
  void Build();

  void Show() override;
  void Hide() override;
  void SetCurrentPopup(int page);

  Ref<WeaponShopPopup> weaponPopup;
  Ref<BrainrotShopPopup> brainrotShopPopup;
  Ref<MountShopPopup> mountShopPopup;

 private:
  struct Page {
    Ref<ButtonEffectLogic> tab;
    Ref<Object> page;
    Ref<Object> notice;  // there is something new; may be missing
  };
  std::vector<Page> m_pages;
  int m_current = 0;
};
