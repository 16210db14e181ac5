/*
 * Declares the popup that offers two bridges and passes the choice on to G67_World.
 */
#pragma once

#include "games/money_run/screen/BankPopup.h"

// The maps to choose from.
class G67_WorldUI : public BankPopup {
 public:
  Ref<ButtonEffectLogic> _buttonmap1, _buttonmap2;

  void Build();

 protected:
  void OnPopupShown() override;

 private:
  void Choose(int map);
  Ref<Text> m_about1, m_about2;
};
