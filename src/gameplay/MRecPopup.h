#pragma once

#include "core/AdsManager.h"
#include "ui/BasePopup.h"

// A popup with an advertisement below it for as long as it is open.
class MRecPopup : public BasePopup {
 public:
  void Show() override {
    BasePopup::Show();
    AdsManager::ShowMRec();
  }
  void Hide() override {
    BasePopup::Hide();
    AdsManager::HideMRec(true);
  }
};
