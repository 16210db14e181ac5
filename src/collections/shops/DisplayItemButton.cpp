/*
 * Builds a card as a button with a picture in it, and passes clicks on together with the item.
 */
#include "collections/shops/DisplayItemButton.h"

#include "engine/scenes/Scene.h"

void DisplayItemButton::Build(const Settings& settings) {
  Rect::Of(*this).Hang({}, settings.size);
  m_selectButton = Add<ButtonEffectLogic>("Choose", {.size = settings.size, .colour = Colours::Cloud});
  const Inside inside(*m_selectButton);
  m_displayImage = Add<Image>("Picture", {.at = {0, 4}, .size = settings.size - Vec2(20)});
}

void DisplayItemButton::Init(const DisplayItem* item) {
  Show(item);
  // The item is read at the click, so a later Show changes what is reported. A second Init would
  // report each click twice.
  m_selectButton->OnClick.Add(*this, [this] { OnClickAction.Raise(m_displayItemData); });
}

void DisplayItemButton::Show(const DisplayItem* item) {
  m_displayItemData = item;
  if (item) m_displayImage->SetSprite(item->m_displayIcon);
  m_displayImage->object().SetActive(item);
}
