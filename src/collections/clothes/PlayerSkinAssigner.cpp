/*
 * Puts the selected skin on the player's figure and his pictures, at the start and again whenever
 * another is selected. Only the first one alive stays; a later one removes itself as it wakes.
 */
#include "collections/clothes/PlayerSkinAssigner.h"

#include "gameplay/screen/PlayerAvatar.h"

void PlayerSkinAssigner::Wake() {
  if (Instance) return Remove();
  Instance = *this;
  if (!m_playerMesh) m_playerMesh = object().FindBelow<Figure>(Search::All);
}

void PlayerSkinAssigner::Begin() {
  // Without a shop state, or with m_assignAtStart off, it doesn't listen for selections either;
  // ApplySkin is then up to others.
  if (!ShopState || !m_assignAtStart) return;
  ApplySkin(ShopState->SelectedSkin());
  ShopState->m_skins->m_items.OnSelected.Add(*this, [this](int) { ApplySkin(ShopState->SelectedSkin()); });
}

void PlayerSkinAssigner::ApplySkin(const SkinShopData& skin) {
  m_playerMesh->Show(skin.Model()).object().SetName(skin.m_itemName);
  PlayerAvatar::Show(skin.m_displayIcon);
  m_onSkinAssigned.Raise();
}
