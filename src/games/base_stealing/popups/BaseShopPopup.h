#pragma once

#include "engine/interface/ScrollView.h"
#include "gameplay/using/AdUnlockTracker.h"
#include "games/base_stealing/popups/SO_ShopData.h"
#include "ui/buttons/ButtonEffectLogic.h"

class BaseShopPopup;

// One of the things on a page of the shop.
class BaseShopItemButton : public Component, public AdUnlockListener {
 public:
  void Build();

  void Init(BaseShopPopup& page, int index);
  void Show();          // on the page's preview
  void OnBuyClicked();  // puts it on, or asks for an advertisement
  bool Owned() const;
  int Watched() const { return m_watched; }
  int Required() const { return m_required; }

  int Index() const override { return m_index; }
  void UpdateProgress(int current, int required) override;

 protected:
  void Destroyed() override { ReleaseAction.Raise(*this); }

 private:
  Ref<ButtonEffectLogic> buttonItem;
  Ref<Image> iconImage;
  Ref<Object> locked;
  Ref<BaseShopPopup> popup;
  int m_index = 0, m_watched = 0, m_required = 0;
};

// A page of things that the player puts on, one at a time: a large picture, and below it all that there are.
class BaseShopPopup : public Component {
 public:
  void Build();

  virtual int Count() const = 0;
  virtual const PilferixShopItemData& Row(int index) const = 0;
  virtual bool IsOwned(int index) const = 0;
  virtual int GetEquippedIndex() const = 0;
  virtual void EquipItem(int index) = 0;

  void ShowItem(int index);
  void Refresh();  // the button below the picture
  int ShownIndex() const { return m_shown; }
  BaseShopItemButton& Item(int index) const { return *m_items.at(static_cast<std::size_t>(index)); }

 protected:
  void Wake() override;
  void TurnedOn() override;
  virtual void Register(BaseShopItemButton& item) = 0;  // with the counter of its advertisements

 private:
  Ref<ScrollView> _scrollRect;
  Ref<Image> skinImage;
  Ref<Text> m_name;
  Ref<ButtonEffectLogic> buttonBuy;
  std::vector<Ref<BaseShopItemButton>> m_items;
  int m_shown = -1;
};

// The player becomes one of the creatures.
class BrainrotShopPopup : public BaseShopPopup {
 public:
  int Count() const override;
  const PilferixShopItemData& Row(int index) const override;
  bool IsOwned(int index) const override;
  int GetEquippedIndex() const override;
  void EquipItem(int index) override;

 protected:
  void Register(BaseShopItemButton& item) override;
};

// Or rides on one.
class MountShopPopup : public BaseShopPopup {
 public:
  int Count() const override;
  const PilferixShopItemData& Row(int index) const override;
  bool IsOwned(int index) const override;
  int GetEquippedIndex() const override;
  void EquipItem(int index) override;

 protected:
  void Register(BaseShopItemButton& item) override;
};
