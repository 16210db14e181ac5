/*
 * Sells rebirths: a click pays the price, carries out the rebirth and shows the next price.
 */
#include "collections/rebirth/PaidRebirthPopup.h"

#include "core/AnalyticsTracker.h"
#include "core/ads/AdsManager.h"

void PaidRebirthPopup::Init() {
  dialog->ShowPurse(m_money);
  rebirthButton->OnClick.Add(*this, &PaidRebirthPopup::OnRebirthClicked);
}

void PaidRebirthPopup::Show() {
  ShowNumbers();
  BasePopup::Show();
}

void PaidRebirthPopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

double PaidRebirthPopup::Price() const {
  const int next = RebirthCount() + 1;
  // The first costs (10 + 30) * 1 = 40, the second 50 * 2 = 100, the third 180.
  return (10.0 * next + 30) * next;
}

void PaidRebirthPopup::OnRebirthClicked() {
  // Paid before Rebirth, which may raise the count and with it the price.
  if (!m_money->TrySpend(Price())) return;
  Rebirth();
  ShowNumbers();
}
