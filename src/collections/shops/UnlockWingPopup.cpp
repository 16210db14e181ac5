/*
 * Sells wings for gems only, so Build hides the advertisement button. SetZone keeps the index that
 * Buy later pays for and completes.
 */
#include "collections/shops/UnlockWingPopup.h"

#include "collections/CollectionDataManager.h"
#include "ui/money/ShortNumber.h"

namespace {

constexpr int kFirstThatMoves = 16;  // its name: the best stand at the end of the list

const WingDisplayData& Data(int wings) {
  return CollectionDataManager::PlinthSkinController().m_wingData->at(static_cast<std::size_t>(wings));
}

}  // namespace

void UnlockWingPopup::Build() {
  AddOffer("New wings", Colours::Teal);
  m_watchButton->object().SetActive(false);
}

void UnlockWingPopup::SetZone(const AdUnlockListener& zone) {
  m_wings = zone.Index();
  ShowOffer(Data(m_wings), m_wings >= kFirstThatMoves);
  ShowPrice(Data(m_wings).m_gemPrice, m_gemMoneyController);
  // An empty m_gives hides the line and is never used as a format.
  m_gain->object().SetActive(!m_gives.empty());
  if (!m_gives.empty()) m_gain->Format(m_gives, ShortNumber(Data(m_wings).m_climbSpeed));
}

void UnlockWingPopup::Buy() {
  SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  // Ownership is tested before TrySpend, so wings that he has cost no gems again. Without enough
  // gems the popup stays open.
  if (shop.IsWingOwned(m_wings) || !m_gemMoneyController->TrySpend(Data(m_wings).m_gemPrice)) return;
  shop.m_wings->CompleteCounter(m_wings);
  Hide();
}
