#pragma once

#include "ui/popups/BasePopup.h"

// Lets rarer creatures come on the belt, until the program ends.
class ServerLuckyPopup : public BasePopup {
 public:
  void Build();

 protected:
  void OnPopupShown() override { RefreshTexts(); }

 private:
  void OnClaimClicked();
  void OnClaimRewarded();
  void RefreshTexts();

  Ref<Text> luckyServerText;
};
