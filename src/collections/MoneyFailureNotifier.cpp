/*
 * Answers a failed purchase with a notice for that currency and, where reward buttons are switched
 * on, with an offer in the popup.
 */
#include "collections/MoneyFailureNotifier.h"

#include "core/UINotify.h"
#include "core/Utils_UIController.h"

void MoneyFailureNotifier::Wake() {
  const auto answer = [this](const Ref<MoneyController>& money, const char* text, int offer) {
    if (!money) return;
    money->OnPurchaseFailure.Add(*this, [this, text, offer] {
      if (UINotify::Instance) UINotify::Instance->ShowNotice(text, true);
      // Cups pass -1, as there is no offer for them, and end with the notice.
      if (!m_freePopup || offer < 0 || !Utils_UIController::on_off_reward_button()) return;
      m_freePopup->SetupOpen(offer);
      m_freePopup->ShowWithMRecOption(true);
    });
  };
  answer(m_coin, UINotify::NOT_ENOUGH_MONEY, FreePopup::kCoins);
  answer(m_gem, UINotify::NOT_ENOUGH_GEM, FreePopup::kGems);
  answer(m_cup, UINotify::NOT_ENOUGH_CUP, -1);
}
