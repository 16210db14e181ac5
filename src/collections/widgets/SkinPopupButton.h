#pragma once

#include "core/home/HomeUIController.h"
#include "engine/interface/Button.h"
#include "ui/popups/BasePopup.h"

// On a button: it opens the shop for skins.
class SkinPopupButton : public Component {
 protected:
  void Wake() override {
    Get<Button>().OnClick.Add(*this, [] {
      const auto home = HomeUIController::Instance;
      if (home && home->skinPopup) home->skinPopup->Show();
    });
  }
};
