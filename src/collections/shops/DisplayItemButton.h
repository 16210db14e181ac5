#pragma once

#include "collections/items/ShopItem.h"
#include "ui/buttons/ButtonEffectLogic.h"

// A card of a list: the picture of an item.
class DisplayItemButton : public Component {
 public:
  struct Settings {
    Vec2 size{112, 112};
  };
  void Build(const Settings& settings);

  Ref<ButtonEffectLogic> m_selectButton;
  Ref<Image> m_displayImage;
  Event<const DisplayItem*> OnClickAction;

  virtual void Init(const DisplayItem* item);  // once
  virtual void Show(const DisplayItem* item);  // none: an empty card
  const DisplayItem* Item() const { return m_displayItemData; }

 private:
  const DisplayItem* m_displayItemData = nullptr;
};
