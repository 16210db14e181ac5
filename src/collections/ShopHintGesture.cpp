/*
 * Fills the rows of the hint once at the start, in order of preference: rebirth, boosts, trails. A
 * row pairs a test with the button to point at.
 */
#include "collections/ShopHintGesture.h"

void ShopHintGesture::Begin() {
  const auto tab = [this](std::size_t index) {
    return index < m_shopTabButtons.size() ? m_shopTabButtons[index] : Ref<Transform>();
  };
  if (m_rebirthScript) {
    const auto canRebirth = [rebirth = m_rebirthScript] {
      rebirth->RefreshCondition();
      return rebirth->CanRebirth();
    };
    m_rows.push_back({canRebirth, m_rebirthButton});
  }
  if (m_stockShopPopup)
    m_rows.push_back({[shop = m_stockShopPopup] { return shop->CanAffordNext(); }, m_shopButton, tab(0)});
  // Tab 0 stays with the boosts, so the first trail shop has tab 1.
  for (std::size_t i = 0; i < m_shopPopups.size(); ++i)
    m_rows.push_back({[shop = m_shopPopups[i]] { return shop->CanAffordNext(); }, m_shopButton, tab(i + 1)});
}
