/*
 * Shows the item's icon as the preview, or hides the preview for null.
 */
#include "collections/shops/ListDisplayPopup.h"

void ListDisplayPopup::ShowItem(const DisplayItem* item) {
  if (item) m_previewImage->SetSprite(item->m_displayIcon);
  m_previewImage->object().SetActive(item);
}
