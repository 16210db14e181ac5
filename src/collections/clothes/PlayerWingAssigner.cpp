/*
 * Passes the selected wings to the WingHolder, at the start and after each selection. Only the
 * first one alive stays.
 */
#include "collections/clothes/PlayerWingAssigner.h"

void PlayerWingAssigner::Wake() {
  if (Instance) return Remove();
  Instance = *this;
  if (!m_playerWings) m_playerWings = Get<WingHolder>();
}

void PlayerWingAssigner::Begin() {
  if (!ShopState) return;
  ShowSelectedWings();
  // Listens to the skins too, because the skin decides whether the wings can be seen.
  for (const Ref<ItemShelf>& shelf : {ShopState->m_skins, ShopState->m_wings})
    shelf->m_items.OnSelected.Add(*this, [this](int) { ShowSelectedWings(); });
}

void PlayerWingAssigner::ShowSelectedWings() {
  m_playerWings->Wear(ShopState->SelectedWing(), !ShopState->SelectedSkin().m_wingAvailable);
}
