#pragma once

#include "ui/popups/BasePopup.h"

// Helps out who can't pay: the more his house is worth, the more.
class FreeMoneyPopup : public BasePopup {
 public:
  void Build();

  void Show() override;
  int64_t Offer() const { return m_offer; }

 private:
  void OnRewardClicked();

  Ref<Text> _textReward;
  int64_t m_offer = 0;  // as it was when the popup opened
};
